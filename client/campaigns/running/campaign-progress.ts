import { Component, input } from '@angular/core';
import type { P2pCampaignDetails } from '../campaign-records';
import { CampaignDonut } from '../completed/campaign-donut';
import { EasternTimePipe } from './eastern-time-pipe';

/** How many of a campaign's recipients have been texted, and since when. */
@Component({
  selector: 'vlm-p2p-campaign-progress',
  imports: [CampaignDonut, EasternTimePipe],
  template: `
    @if (data().beganSending; as time) {
      <p>Began sending at: {{ time | vlmEasternTime }}</p>
    }
    <vlm-p2p-campaign-donut
      caption="Sent"
      [whole]="data().totalRecipients"
      [counted]="data().totalSent"
      [parts]="[
        { name: 'Not sent', value: data().totalNotSent, color: 'var(--color-gray-08)' },
        { name: 'Sent', value: data().totalSent, color: 'var(--color-blue-03)' },
      ]"
    />
  `,
  styles: `
    :host {
      display: grid;
      /* As wide as the charts below it. */
      grid-template-columns: repeat(auto-fill, minmax(240px, 1fr));
      gap: var(--space-3) var(--space-4);
    }

    p {
      grid-column: 1 / -1;
    }
  `,
})
export class P2pCampaignProgressComponent {
  readonly data = input.required<P2pCampaignDetails>();
}
