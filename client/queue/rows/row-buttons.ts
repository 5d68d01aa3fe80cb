import { Component, inject, input } from '@angular/core';
import { VlmMessageTagMenu } from '../../messaging';
import type { QueueMessage } from '../queue-message';
import { QueueRowActions } from './queue-row-actions';

/** The buttons that answer, forward and tag a conversation's latest message, and request a payment. */
@Component({
  selector: 'vlm-row-buttons',
  imports: [VlmMessageTagMenu],
  template: `
    @if (!message().lockConversationInfo) {
      <button type="button" class="vlm-row-button" title="Quick reply" (click)="actions.sendQuickReply(message())">
        <i class="fas fa-reply"></i>
      </button>
    }
    <button type="button" class="vlm-row-button" title="Forward" (click)="actions.forwardMessage(message())">
      <i class="fas fa-share"></i>
    </button>
    <vlm-message-tag-menu
      [tags]="actions.tagsForCurrentLocation()"
      [message]="message()"
      [locationId]="actions.currentLocation()?.id"
    />
  `,
  styleUrl: './row-buttons.scss',
})
export class RowButtonsComponent {
  readonly message = input.required<QueueMessage>();
  protected readonly actions = inject(QueueRowActions);
}
