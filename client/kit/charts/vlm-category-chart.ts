import { afterNextRender, Component, computed, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { ChartPoint } from '../popups/vlm-chart-popup';
import { PointedChart } from '../popups/vlm-chart-popup';
import { axisTicks } from './chart-axis';
import { walkPoints } from './walk-points';

export interface ChartSeries<T> {
  name: string;
  color: string;
  getValue: (item: T) => number | null;
}

/** The room that a name under the chart needs. */
const labelWidth = 64;

/**
 * Some figures for each of a few categories: as columns side by side, or on top of each other, or as lines. What
 * `vlmChartPopup` shows belongs to the category under the pointer, or to the one that the arrow keys have reached.
 */
@Component({
  selector: 'vlm-category-chart',
  imports: [NumberPipe],
  templateUrl: './vlm-category-chart.html',
  styleUrl: './vlm-category-chart.scss',
  providers: [{ provide: PointedChart, useExisting: VlmCategoryChart }],
})
export class VlmCategoryChart<T> extends PointedChart {
  readonly name = input.required<string>();
  readonly items = input.required<readonly T[]>();
  readonly series = input.required<readonly ChartSeries<T>[]>();
  /** What a category is called, in one line or two. */
  readonly getLabel = input.required<(item: T) => string[]>();
  readonly kind = input<'columns' | 'stack' | 'lines'>('columns');
  /** The end of the axis, where it does not follow from the figures. */
  readonly highest = input<number>();

  readonly point = signal<ChartPoint | undefined>(undefined);
  protected readonly index = signal<number | undefined>(undefined);
  private readonly width = signal(0);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly ticks = computed(() => {
    const values = this.items().map((item) => this.series().map(({ getValue }) => getValue(item) ?? 0));
    const heights = values.map((all) => (this.kind() === 'stack' ? all.reduce((a, b) => a + b, 0) : Math.max(...all)));
    return axisTicks(this.highest() ?? Math.max(0, ...heights));
  });
  /** Each so many categories have their name below them. */
  protected readonly labelStep = computed(() =>
    Math.max(Math.ceil((this.items().length * labelWidth) / (this.width() || 600)), 1),
  );
  protected readonly lines = computed(() =>
    this.kind() === 'lines'
      ? this.series().map(({ name, color, getValue }) => {
          const values = this.items().map(getValue);
          const dots = values.flatMap((value, i) =>
            value === null ? [] : { x: (100 * (i + 0.5)) / values.length, y: this.heightOf(value) },
          );
          const points = dots.map(({ x, y }) => `${x},${100 - y}`).join(' ');
          return { name, color, dots, points };
        })
      : [],
  );

  constructor() {
    super();
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(() => this.width.set(this.element.clientWidth));
      observer.observe(this.element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /** In per cent of the chart. */
  protected heightOf(value: number | null): number {
    return (100 * (value ?? 0)) / (this.ticks().at(-1) ?? 1);
  }

  protected textOf(item: T | undefined): string {
    if (item === undefined) return '';
    const values = this.series().map(({ name, getValue }) => `${name} ${getValue(item) ?? 'none'}`);
    return `${this.getLabel()(item).join(' ')}: ${values.join(', ')}`;
  }

  protected walk(event: KeyboardEvent): void {
    const next = walkPoints(event.key, this.index(), this.items().length - 1);
    if (next === undefined) return;
    event.preventDefault();
    this.pointAt(next);
  }

  pointAt(index: number | undefined): void {
    const group = index === undefined ? undefined : this.element.querySelectorAll('.category-chart__group')[index];
    this.index.set(group && index);
    if (!group || index === undefined) {
      this.point.set(undefined);
      return;
    }
    const { left, top, width } = group.getBoundingClientRect();
    this.point.set({ dataItem: this.items()[index], x: left + width / 2, y: top });
  }
}
