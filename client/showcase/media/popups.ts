import { Component, signal } from '@angular/core';
import { VlmSeriesChart } from '../../kit/charts/vlm-series-chart';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmChartPopup } from '../../kit/popups/vlm-chart-popup';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmPopperOpen } from '../../kit/popups/vlm-popper-open';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-popups',
  imports: [Sample, VlmButton2, VlmChartPopup, VlmPopper, VlmPopperOpen, VlmPopperTooltip, VlmSeriesChart],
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
      <vlm-series-chart
        name="Texts"
        [getLabel]="getLabel"
        [getValue]="getValue"
        [items]="days"
        [vlmChartPopup]="figures"
      />
      <ng-template #figures let-item="dataItem">{{ item.texts }} texts</ng-template>
    </vlm-sample>
  `,
  styles: `
    vlm-series-chart {
      width: 480px;
      max-width: 100%;
    }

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

  protected readonly days = [
    { name: 'Monday', texts: 12 },
    { name: 'Tuesday', texts: 30 },
    { name: 'Wednesday', texts: 21 },
  ];
  protected readonly getLabel = ({ name }: { name: string }) => name;
  protected readonly getValue = ({ texts }: { texts: number }) => texts;

  protected load(isShown: boolean): void {
    this.items.set([]);
    if (isShown) setTimeout(() => this.items.set(['Harbor Dental North', 'Harbor Dental South', 'Harbor Kids']), 700);
  }
}
