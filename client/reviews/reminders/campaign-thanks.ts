import { Component, input, linkedSignal, output } from '@angular/core';
import type { ReviewsCampaignThanksMessage } from '../review-records';
import { VlmCampaignMessageState } from './campaign-message-state';
import { VlmOwnText } from './own-text';

/** Whether and how a campaign thanks those who have left a review. */
@Component({
  selector: 'vlm-reviews-campaign-thanks',
  imports: [VlmCampaignMessageState, VlmOwnText],
  template: `
    <vlm-campaign-message-state [state]="thanksMessage().state" (onChange)="change({ state: $event })" />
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
          (onChange)="change({ message: $event })"
        />
      }
    }
  `,
  styleUrl: './campaign-message.scss',
})
export class VlmReviewsCampaignThanks {
  readonly thanksMessage = input.required<ReviewsCampaignThanksMessage>();
  /** With each change, the whole of it. */
  readonly onChange = output<ReviewsCampaignThanksMessage>();

  /** The next change can follow before the owner has handed the last one back. */
  private readonly latest = linkedSignal(this.thanksMessage);

  protected change(change: Partial<ReviewsCampaignThanksMessage>): void {
    this.latest.update((latest) => ({ ...latest, ...change }));
    this.onChange.emit(this.latest());
  }
}
