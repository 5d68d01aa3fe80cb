import { Component, inject, input } from '@angular/core';
import { LiveQueue } from '../live/live-queue';
import type { QueueMessage } from '../queue-message';
import { fewAtOnce } from '../rows/few-at-once';
import { QueueCardComponent } from './queue-card';

/** The others are drawn once these can be read. */
const cardsInSight = 12;

/** One page of the queue as cards, in as many columns as there is room for. */
@Component({
  selector: 'vlm-queue-classic',
  imports: [QueueCardComponent],
  template: `
    <div class="vlm-queue-classic">
      @for (message of rows(); track message.rowKey) {
        <vlm-queue-card [message]="message" />
      }
    </div>
  `,
  styleUrl: './queue-classic.scss',
})
export class QueueClassicComponent {
  readonly messages = input.required<QueueMessage[]>();
  protected readonly rows = fewAtOnce(this.messages, inject(LiveQueue).loads, cardsInSight);
}
