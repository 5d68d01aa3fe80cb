import { Component, ElementRef, inject, input, output } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { LocalTimePipe } from '../../core/text/pipes/local-time-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmTagChips } from '../../kit/displays/vlm-tag-chips';
import { VlmContactFace } from '../../kit/media/vlm-contact-face';
import type { QueueMessage } from '../queue-message';
import { MessageTextComponent } from '../rows/message-text';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { QueueRowActions } from '../rows/queue-row-actions';
import { ResolveToggleComponent } from '../rows/resolve-toggle';
import { RowButtonsComponent } from '../rows/row-buttons';

/** One conversation in a list: a line where there is room, else its parts one below the other. */
@Component({
  selector: 'vlm-queue-row',
  imports: [
    LocalDatePipe,
    LocalTimePipe,
    MessageTextComponent,
    ResolveToggleComponent,
    RowButtonsComponent,
    TelPipe,
    VlmThumbnails,
    VlmContactFace,
    VlmTagChips,
  ],
  templateUrl: './queue-row.html',
  styleUrl: './queue-row.scss',
})
export class QueueRowComponent {
  readonly message = input.required<QueueMessage>();
  /** Its conversation is shown beside the list. */
  readonly isChosen = input(false);
  /** It offers all that can be done with the conversation. */
  readonly isFull = input(false);
  /** A click on the row, or the Enter key. */
  readonly choose = output<Event>();

  protected readonly actions = inject(QueueRowActions);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  get height(): number {
    return this.element.getBoundingClientRect().height;
  }
}
