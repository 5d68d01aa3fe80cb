/*
 * Shows a single conversation in the card layout, with its markup and styles in files of their
 * own. It keeps no state: the classic view makes one card per message, tracks it by its row key
 * and hands the message in, while the injected row actions serve what the user does with it.
 */
import { Component, inject, input } from '@angular/core';
import { VlmGeolocationOpen } from '../../core/platform/directives/vlm-geolocation-open';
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

/** One conversation as a card. */
@Component({
  selector: 'vlm-queue-card',
  imports: [
    LocalDatePipe,
    LocalTimePipe,
    MessageTextComponent,
    ResolveToggleComponent,
    RowButtonsComponent,
    TelPipe,
    VlmThumbnails,
    VlmContactFace,
    VlmGeolocationOpen,
    VlmTagChips,
  ],
  templateUrl: './queue-card.html',
  styleUrl: './queue-card.scss',
})
export class QueueCardComponent {
  /**
   * Required, so reading it before the parent has bound it, for instance in a field initializer,
   * throws.
   */
  readonly message = input.required<QueueMessage>();
  /**
   * Protected rather than private, as a template cannot reach private members.
   */
  protected readonly actions = inject(QueueRowActions);
}
