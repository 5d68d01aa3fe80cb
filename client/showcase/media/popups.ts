import { Component, signal } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { ChartPoint } from '../../kit/popups/vlm-chart-popup';
import { PointedChart, VlmChartPopup } from '../../kit/popups/vlm-chart-popup';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmPopperOpen } from '../../kit/popups/vlm-popper-open';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { Sample } from '../sample';

/** Three bars that stand for a chart. */
@Component({
  selector: 'vlm-showcase-chart',
  template: `
    @for (texts of [12, 30, 21]; track texts) {
      <span
        [style.height.px]="texts * 2"
        (mouseenter)="enter($event, texts)"
        (mouseleave)="point.set(undefined)"
      ></span>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-end;
      gap: var(--space-2);
    }

    span {
      width: 32px;
      background: var(--accent);
    }
  `,
  providers: [{ provide: PointedChart, useExisting: SampleChart }],
})
class SampleChart extends PointedChart {
  readonly point = signal<ChartPoint | undefined>(undefined);

  protected enter(event: MouseEvent, texts: number): void {
    const { x, y, width } = (event.target as Element).getBoundingClientRect();
    this.point.set({ dataItem: { texts }, x: x + width / 2, y });
  }
}

@Component({
  selector: 'vlm-showcase-popups',
  imports: [Sample, SampleChart, VlmButton2, VlmChartPopup, VlmPopper, VlmPopperOpen, VlmPopperTooltip],
  template: `
    <vlm-sample name="vlmPopper">
      <vlm-button2 class="vlm-outline" placement="bottom-start" popperId="showcase" [vlmPopper]="panel"
        >Open</vlm-button2
      >
      <div #panel class="vlm-panel">
        <p>Escape and a click elsewhere close it.</p>
        <vlm-button2 class="vlm-outline" placement="right" [vlmPopper]="inner">One in another</vlm-button2>
        <div #inner class="vlm-panel">It closes first.</div>
      </div>
      <vlm-button2 class="vlm-outline" vlmPopperOpen="showcase">Open it from here</vlm-button2>
      <vlm-button2 class="vlm-outline" [vlmPopper]="late" (onPopperShow)="load($event)"
        >Loads after opening</vlm-button2
      >
      <div #late>
        @for (item of items(); track item) {
          <button type="button" class="vlm-menu-item">{{ item }}</button>
        } @empty {
          <div class="vlm-panel"><i class="fal fa-spinner fa-spin"></i></div>
        }
      </div>
    </vlm-sample>
    <vlm-sample name="vlmPopperTooltip">
      @for (side of sides; track side) {
        <vlm-button2 class="vlm-outline" [placement]="side" [vlmPopperTooltip]="'On the ' + side">{{
          side
        }}</vlm-button2>
      }
      <i
        class="fal fa-circle-info"
        tabindex="0"
        role="img"
        aria-label="About texts"
        tooltipCustomClass="vlm-black-tooltip vlm-tooltip300"
        [attachToParent]="false"
        [vlmPopperTooltip]="help"
      ></i>
      <ng-template #help
        >Texts of more than 160 characters are sent in parts. <a href="#help">Learn more.</a></ng-template
      >
    </vlm-sample>
    <vlm-sample name="vlmChartPopup">
      <vlm-showcase-chart [vlmChartPopup]="figures" />
      <ng-template #figures let-item="dataItem">{{ item.texts }} texts</ng-template>
    </vlm-sample>
  `,
  styles: `
    .vlm-panel {
      display: grid;
      gap: var(--space-3);
      min-width: 160px;
      padding: var(--space-4);
    }
  `,
})
export class Popups {
  protected readonly sides = ['top', 'right', 'bottom', 'left'] as const;
  protected readonly items = signal<string[]>([]);

  protected load(isShown: boolean): void {
    this.items.set([]);
    if (isShown) setTimeout(() => this.items.set(['Harbor Dental North', 'Harbor Dental South', 'Harbor Kids']), 700);
  }
}
