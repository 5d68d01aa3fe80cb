import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { LineChart } from 'echarts/charts';
import { GridComponent } from 'echarts/components';
import type { EChartsType } from 'echarts/core';
import { init, setPlatformAPI, use } from 'echarts/core';
import { SVGRenderer } from 'echarts/renderers';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { ChartPoint } from '../popups/vlm-chart-popup';
import { PointedChart } from '../popups/vlm-chart-popup';
import { walkPoints } from './walk-points';

use([GridComponent, LineChart, SVGRenderer]);
// Only tells which labels would overlap. To measure them exactly, the library sets up a canvas and looks for more fonts.
setPlatformAPI({ measureText: (text: string) => ({ width: 7 * text.length }) });

/** One for each width of the line on most screens; more would only take time. */
const mostDrawn = 600;

/** As many places at most are named on the lower axis, if there is room for them. */
const mostLabels = 10;

const labelStyle = { color: 'var(--color-gray-07)', fontFamily: 'Lato, sans-serif', fontSize: 14 };

/**
 * Counts along a line, for which `vlmChartPopup` shows more about the point under the pointer. The arrow keys walk from
 * point to point. Its library is large: a page loads it with `*vlmLate` once it has something to draw.
 */
@Component({
  selector: 'vlm-series-chart',
  template: `
    <h3>{{ name() }}</h3>
    <div class="series-chart__area">
      <div
        #area
        class="series-chart__drawing"
        [style.visibility]="isWarm() ? null : 'hidden'"
        role="slider"
        tabindex="0"
        aria-valuemin="1"
        [attr.aria-label]="name()"
        [attr.aria-valuemax]="items().length"
        [attr.aria-valuenow]="(index() ?? 0) + 1"
        [attr.aria-valuetext]="textOf(index() ?? 0)"
        (pointermove)="follow($event)"
        (pointerdown)="follow($event)"
        (pointercancel)="pointAt(undefined)"
        (pointerleave)="leave($event)"
        (blur)="pointAt(undefined)"
        (keydown)="walk($event)"
      ></div>
      @if (mark(); as place) {
        <span class="series-chart__mark" [style.left.px]="place[0]" [style.top.px]="place[1]"></span>
      }
    </div>
  `,
  styleUrl: './vlm-series-chart.scss',
  providers: [{ provide: PointedChart, useExisting: VlmSeriesChart }],
})
export class VlmSeriesChart<T> extends PointedChart {
  readonly name = input.required<string>();
  /** The records behind the points, evenly spaced on the lower axis. */
  readonly items = input.required<readonly T[]>();
  readonly getValue = input.required<(item: T) => number>();
  /** What a record's place on the axis is called. */
  readonly getLabel = input.required<(item: T) => string>();

  readonly point = signal<ChartPoint | undefined>(undefined);
  protected readonly index = signal<number | undefined>(undefined);
  /** Where in the drawing the point lies. */
  protected readonly mark = signal<number[] | undefined>(undefined);
  private readonly area = viewChild.required<unknown, ElementRef<HTMLElement>>('area', { read: ElementRef });
  private chart?: EChartsType;
  /** Told once it changes. */
  private readonly width = signal(0);
  /**
   * The library is slow at all that it does for the first time. It does so out of sight and a frame each: it starts,
   * measures the place, draws the axes, then a few points.
   */
  private readonly warmUps = signal(0);
  protected readonly isWarm = computed(() => this.warmUps() === 4);

  constructor() {
    super();
    const destroyRef = inject(DestroyRef);
    afterRenderEffect(() => this.draw());
    afterNextRender(() => {
      const { nativeElement } = this.area();
      const observer = new ResizeObserver(() => {
        // Told once at the start as well.
        if (!this.chart || this.chart.getWidth() === nativeElement.clientWidth) return;
        this.chart.resize();
        this.width.set(this.chart.getWidth());
      });
      observer.observe(nativeElement);
      destroyRef.onDestroy(() => {
        observer.disconnect();
        this.chart?.dispose();
      });
    });
  }

  protected textOf(index: number): string {
    const item = this.items()[index];
    return item ? `${this.getLabel()(item)}: ${this.getValue()(item)}` : '';
  }

  protected follow({ clientX, clientY }: PointerEvent): void {
    const { left, top } = this.area().nativeElement.getBoundingClientRect();
    const place = [clientX - left, clientY - top];
    const isInside = this.chart?.containPixel({ gridIndex: 0 }, place);
    const [index = 0] = (isInside && this.chart?.convertFromPixel({ seriesIndex: 0 }, place)) || [];
    this.pointAt(isInside ? Math.round(index) : undefined);
  }

  protected walk(event: KeyboardEvent): void {
    const next = walkPoints(event.key, this.index(), this.items().length - 1);
    if (next === undefined) return;
    event.preventDefault();
    this.pointAt(next);
  }

  pointAt(index: number | undefined): void {
    const item = index === undefined ? undefined : this.items()[index];
    if (index === undefined || item === undefined || !this.chart) {
      this.index.set(undefined);
      this.mark.set(undefined);
      this.point.set(undefined);
      return;
    }
    if (index === this.index()) return;
    this.index.set(index);
    const [x = 0, y = 0] = this.chart.convertToPixel({ seriesIndex: 0 }, [index, this.getValue()(item)]);
    this.mark.set([x, y]);
    const { left, top } = this.area().nativeElement.getBoundingClientRect();
    this.point.set({ dataItem: item, x: left + x, y: top + y });
  }

  private createChart(): EChartsType {
    const chart = init(this.area().nativeElement, null, { renderer: 'svg' });
    chart.on('finished', () => this.warmUps.update((done) => Math.min(done + 1, 4)));
    return chart;
  }

  private draw(): void {
    const warmUps = this.warmUps();
    if (!this.chart) {
      this.chart = this.createChart();
      return;
    }
    const items = this.isWarm() ? this.items() : this.items().slice(0, 20);
    const getLabel = this.getLabel();
    const points = this.highest(items.map(this.getValue()));
    const highest = Math.max(1, ...points.map(([, value]) => value));
    // With a gap that is still there beside the first label, which begins at its place instead of lying around it.
    const labelWidth = 7 * (items[0] ? getLabel(items[0]).length : 0) + 34;
    const divisions = Math.min(mostLabels, Math.floor((this.width() || this.chart.getWidth()) / labelWidth));
    const digits = new NumberPipe().transform(Math.ceil(highest * 1.2)).length;
    const option = {
      animation: false,
      // Left to itself, the library measures each label several times to find the room that they need.
      grid: { left: 12 + 9 * digits, right: 16, top: 12, bottom: 32, outerBoundsMode: 'none' },
      xAxis: {
        type: 'value',
        show: warmUps > 1,
        min: 0,
        max: Math.max(items.length - 1, 1),
        interval: Math.ceil(items.length / Math.max(divisions, 1)),
        axisLabel: {
          ...labelStyle,
          alignMinLabel: 'left',
          hideOverlap: true,
          margin: 12,
          showMaxLabel: false,
          formatter: (index: number) => (items[index] === undefined ? '' : getLabel(items[index])),
        },
        axisLine: { lineStyle: { color: 'var(--line-strong)' } },
        axisTick: { show: false },
        splitLine: { show: false },
      },
      yAxis: {
        type: 'value',
        show: warmUps > 1,
        minInterval: 1,
        axisLabel: labelStyle,
        axisLine: { show: false },
        axisTick: { show: false },
        splitLine: { lineStyle: { color: 'var(--line)' } },
      },
      series: {
        type: 'line',
        data: warmUps > 2 ? points : [],
        silent: true,
        showSymbol: items.length === 1,
        lineStyle: { color: 'var(--accent)', width: 2 },
        itemStyle: { color: 'var(--accent)' },
        areaStyle: { color: 'var(--accent)', opacity: 0.08 },
      },
    };
    // Drawn with the next frame, so that this one is not held up.
    this.chart.setOption(option, { lazyUpdate: true });
    this.pointAt(undefined);
  }

  /** The place and the height of each point, or of the highest among neighbours where there are too many to draw. */
  private highest(values: number[]): [index: number, value: number][] {
    const step = Math.ceil(values.length / mostDrawn);
    const result: [number, number][] = [];
    for (let start = 0; start < values.length; start += step) {
      const value = Math.max(...values.slice(start, start + step));
      result.push([values.indexOf(value, start), value]);
    }
    return result;
  }
}
