import { Component, inject, input } from '@angular/core';
import { LiveQueue } from '../live/live-queue';
import type { QueueMessage } from '../queue-message';
import { ConversationListComponent } from '../rows/conversation-list';
import { fewAtOnce } from '../rows/few-at-once';
import { QueueCardComponent } from './queue-card';

/** The others are drawn once these can be read. */
const cardsInSight = 12;

/** One page of the queue as cards, in as many columns as there is room for. */
@Component({
  selector: 'vlm-queue-classic',
  imports: [ConversationListComponent, QueueCardComponent],
  template: `
    <vlm-conversation-list>
      <div class="vlm-queue-classic">
        @for (message of rows(); track message.rowKey) {
          <vlm-queue-card [message]="message" />
        }
      </div>
    </vlm-conversation-list>
  `,
  styleUrl: './queue-classic.scss',
})
export class QueueClassicComponent {
  readonly messages = input.required<QueueMessage[]>();
  /** All cards are wanted at once. */
  readonly isWhole = input(false);
  protected readonly rows = fewAtOnce(this.messages, inject(LiveQueue).loads, () =>
    this.isWhole() ? Infinity : cardsInSight,
  );
}
