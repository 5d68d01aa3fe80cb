/*
 * Edits the text, the receiver and the delay of a reminder. All three controls read the one
 * reminder input and emit a partial with just their own key, so the merged reminder is the owner's
 * to keep. The text arrives when its box hands it over, the receiver with each choice, and the
 * days with each change that rounds to something other than zero.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmSimpleInput } from '../../kit/inputs/text/vlm-simple-input';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import type { ReminderReceiver, ReviewsReminder } from '../review-records';
import { VlmOwnText } from './own-text';

interface ReceiverOption {
  id: ReminderReceiver;
  caption: string;
}

/**
 * Also used to caption the standard reminder of a campaign, so an entry has to stay here even
 * where the form does not offer it. The order is that of the radio buttons.
 */
export const receiverOptions: readonly ReceiverOption[] = [
  { id: 'everyone', caption: 'Everyone sent a review request who hasn’t replied' },
  { id: 'clicked', caption: 'Only contacts who clicked the link but didn’t review' },
  { id: 'notclicked', caption: 'Only contacts who haven’t replied AND haven’t click the link' },
];

/** The text of a reminder, who gets it, and when. */
@Component({
  selector: 'vlm-reviews-reminder-setup',
  imports: [FormsModule, VlmOwnText, VlmRadioButton, VlmSimpleInput],
  template: `
    <vlm-own-text
      label="Reminder text"
      [message]="reminder().message"
      (onChange)="onChange.emit({ message: $event })"
    />
    <fieldset>
      <legend>This will go to:</legend>
      @for (option of options(); track option.id) {
        <vlm-radio-button
          [caption]="option.caption"
          [group]="group"
          [value]="option.id"
          [ngModel]="reminder().receiver"
          (ngModelChange)="onChange.emit({ receiver: $event })"
        />
      }
    </fieldset>
    <div class="reminder__days">
      It goes out
      <vlm-simple-input
        type="number"
        min="1"
        max="365"
        [label]="reminder().days === 1 ? 'day' : 'days'"
        [ngModel]="reminder().days || null"
        (ngModelChange)="changeDays($event)"
      />
      after the review request.
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    fieldset {
      display: grid;
      justify-items: start;
      margin: 0;
      padding: 0;
      border: 0;
    }

    .reminder__days {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export class VlmReviewsReminderSetup {
  /**
   * Days of 0 are shown as an empty field, and exactly 1 turns the unit into 'day'.
   */
  readonly reminder = input.required<ReviewsReminder>();
  /** The next change can follow before the owner has handed the last one back, so only what has changed is told. */
  readonly onChange = output<Partial<ReviewsReminder>>();

  /**
   * Taken once for each form, so that its receiver buttons share one group.
   */
  protected readonly group = inject(VlmPopperService).createRandomId('reminderReceiver');
  /** The last one is offered only where it has been chosen before. */
  protected readonly options = computed(() =>
    receiverOptions.filter(({ id }) => id !== 'notclicked' || this.reminder().receiver === id),
  );

  /**
   * A null or a number that rounds to 0 emits nothing, and the reminder keeps the days it had. So
   * 2.6 is emitted as 3, while 0.4 becomes 0 and is dropped.
   */
  protected changeDays(days: number | null): void {
    const whole = Math.round(days ?? 0);
    if (whole) this.onChange.emit({ days: whole });
  }
}
