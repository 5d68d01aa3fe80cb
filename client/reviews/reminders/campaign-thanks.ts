import { Component, input, output } from '@angular/core';
import type { ReviewsCampaignThanksMessage } from '../review-records';
import { VlmCampaignMessageState } from './campaign-message-state';
import { VlmOwnText } from './own-text';

/** Whether and how a campaign thanks those who have left a review. */
@Component({
  selector: 'vlm-reviews-campaign-thanks',
  imports: [VlmCampaignMessageState, VlmOwnText],
  template: `
    <vlm-campaign-message-state [state]="thanksMessage().state" (onChange)="onChange.emit({ state: $event })" />
    @switch (thanksMessage().state) {
      @case (1) {
        <p>Recipients will not receive thank you messages. You can still manually send one at any time.</p>
      }
      @case (2) {
        <p>This campaign will use your default thank you message.</p>
        <blockquote>{{ thanksMessage().standard }}</blockquote>
      }
      @case (3) {
        <vlm-own-text
          label="Thank you text"
          [message]="thanksMessage().message"
          (onChange)="onChange.emit({ message: $event })"
        />
      }
    }
  `,
  styleUrl: './campaign-message.scss',
})
export class VlmReviewsCampaignThanks {
  readonly thanksMessage = input.required<ReviewsCampaignThanksMessage>();
  /** The next change can follow before the owner has handed the last one back, so only what has changed is told. */
  readonly onChange = output<Partial<ReviewsCampaignThanksMessage>>();
}
