import { Component, inject, input } from '@angular/core';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { LiveQueue } from '../live/live-queue';
import type { QueueMessage } from '../queue-message';
import { ConversationListComponent } from '../rows/conversation-list';
import { oneByOne } from '../rows/one-by-one';
import { QueueCardComponent } from './queue-card';

/** Of the window a card takes about so many square pixels, its share of the frame around the cards included. */
const cardArea = 100_000;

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
  private readonly screenUtilService = inject(ScreenUtilService);
  protected readonly rows = oneByOne(this.messages, inject(LiveQueue).loads, () =>
    this.isWhole() ? Infinity : this.cardsInSight(),
  );

  /** The others are drawn once these can be read. */
  private cardsInSight(): number {
    return Math.ceil((this.screenUtilService.getWidth() * this.screenUtilService.getHeight()) / cardArea);
  }
}
