/*
 * Shows the state selector and below it what fits the state: a notice for 1, the standard reminder
 * to read for 2, the setup form for 3. Changes go up as partial objects: the selector's number is
 * wrapped as { state }, while the form's partial is passed on as it is. The view follows only once
 * the owner has merged them into the input.
 */
import { Component, computed, input, output } from '@angular/core';
import type { ReviewsCampaignReminder } from '../review-records';
import { VlmCampaignMessageState } from './campaign-message-state';
import { receiverOptions, VlmReviewsReminderSetup } from './reminder-setup';

/** Whether and how a campaign reminds those who have not answered. */
@Component({
  selector: 'vlm-reviews-campaign-reminder',
  imports: [VlmCampaignMessageState, VlmReviewsReminderSetup],
  template: `
    <vlm-campaign-message-state [state]="reminder().state" (onChange)="onChange.emit({ state: $event })" />
    @switch (reminder().state) {
      @case (1) {
        <p>Recipients will not receive reminders. You can still manually send one at any time.</p>
      }
      @case (2) {
        <p>This campaign will use your default automated reminder.</p>
        <blockquote>{{ reminder().standard.message }}</blockquote>
        <p>This will go to:</p>
        <ul>
          <li>{{ receiver() }}</li>
          <li>
            {{ reminder().standard.days }} {{ reminder().standard.days === 1 ? 'day' : 'days' }} after you sent your
            original review request.
          </li>
        </ul>
      }
      @case (3) {
        <vlm-reviews-reminder-setup [reminder]="reminder()" (onChange)="onChange.emit($event)" />
      }
    }
  `,
  styleUrl: './campaign-message.scss',
})
export class VlmReviewsCampaignReminder {
  readonly reminder = input.required<ReviewsCampaignReminder>();
  /** The next change can follow before the owner has handed the last one back, so only what has changed is told. */
  readonly onChange = output<Partial<ReviewsCampaignReminder>>();

  /**
   * Searches the whole list and not the form's filtered one, so a standard receiver of
   * 'notclicked' has a caption too. An unknown id gives undefined.
   */
  protected readonly receiver = computed(
    () => receiverOptions.find(({ id }) => id === this.reminder().standard.receiver)?.caption,
  );
}
