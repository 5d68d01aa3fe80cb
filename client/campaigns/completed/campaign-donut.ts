/*
 * Draws a captioned chart from the given parts and writes one percentage in its middle. The parts
 * do not influence that number; it comes from counted and whole alone.
 */
import { Component, computed, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { Share } from '../../kit/charts/vlm-shares';
import { VlmShares } from '../../kit/charts/vlm-shares';
import { share } from './share';

/** One question about a campaign, answered by shares of its recipients. */
@Component({
  selector: 'vlm-p2p-campaign-donut',
  imports: [NumberPipe, VlmShares],
  template: `
    <vlm-shares [caption]="caption()" [parts]="parts()" [whole]="whole()">
      <b>{{ middle() | vlmNumber: '1.0-0' }}%</b>
    </vlm-shares>
  `,
  styles: `
    :host {
      display: grid;
    }

    b {
      font-size: var(--text-xl);
    }
  `,
})
export class CampaignDonut {
  readonly caption = input.required<string>();
  readonly parts = input.required<readonly Share[]>();
  readonly whole = input.required<number>();
  /** What stands in the middle as its share. */
  readonly counted = input.required<number>();

  /**
   * 35 of 100 gives 35. The helper answers 0 for a whole of 0 and caps at 100 when counted exceeds
   * whole.
   */
  protected readonly middle = computed(() => share(this.counted(), this.whole()));
}
