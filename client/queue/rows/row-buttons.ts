import { Component, inject, input } from '@angular/core';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { VlmMessageTagMenu } from '../../messaging';
import { VlmCreatePaymentDisabled } from '../../composer/payments/vlm-create-payment-disabled';
import { VlmPaymentDialog } from '../../composer/payments/vlm-payment-dialog';
import type { QueueMessage } from '../queue-message';
import { QueueRowActions } from './queue-row-actions';

/** The buttons that answer, forward and tag a conversation's latest message, and request a payment. */
@Component({
  selector: 'vlm-row-buttons',
  imports: [VlmCreatePaymentDisabled, VlmMessageTagMenu, VlmPaymentDialog, VlmPopper],
  template: `
    @if (!message().lockConversationInfo) {
      <button
        type="button"
        class="vlm-row-button"
        [title]="'Quick reply to ' + name()"
        (click)="actions.sendQuickReply(message())"
      >
        <i class="fas fa-reply"></i>
      </button>
    } @else {
      <span class="vlm-row-buttons__gap"></span>
    }
    <button
      type="button"
      class="vlm-row-button"
      [title]="'Forward the message of ' + name()"
      (click)="actions.forwardMessage(message())"
    >
      <i class="fas fa-share"></i>
    </button>
    <vlm-message-tag-menu
      [aria-label]="'Message tags of ' + name()"
      [tags]="actions.tagsForCurrentLocation()"
      [message]="message()"
      [locationId]="actions.currentLocation()?.id"
    />
    @if (actions.isFeatureAuthviaEnabled()) {
      @if (actions.currentLocation()?.authViaEnabled) {
        <button
          type="button"
          class="vlm-row-button"
          [title]="'Request a payment from ' + name()"
          [vlmPaymentDialog]="{ phoneNumber: message().phoneNumber, isEnabled: true }"
        >
          <i class="fas fa-credit-card"></i>
        </button>
      } @else {
        <button
          type="button"
          class="vlm-row-button"
          [title]="'Request a payment from ' + name()"
          placement="bottom-end"
          [vlmPopper]="notice"
        >
          <i class="fas fa-credit-card"></i>
        </button>
        <ng-template #notice><vlm-create-payment-disabled /></ng-template>
      }
    }
  `,
  styleUrl: './row-buttons.scss',
})
export class RowButtonsComponent {
  readonly message = input.required<QueueMessage>();
  /** The contact's. */
  readonly name = input.required<string>();
  protected readonly actions = inject(QueueRowActions);
}
