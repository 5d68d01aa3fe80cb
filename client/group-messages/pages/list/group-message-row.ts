/*
 * Turns one group message into what its row displays: a label with a tone, a time and the sender's
 * name. Everything is computed from the message input, so a replaced message, as after a server
 * event, updates the row without further calls. The raw status also becomes the host element's CSS
 * class.
 */
import { Component, computed, input } from '@angular/core';
import { VlmComposeGroupMessageDialog } from '../../../composer/group-messages/group-message-dialog-directives';
import { MessageWithFields } from '../../../composer/messages/message-with-fields';
import { VlmGroupMessageNav } from '../../../core/navigation/directives/record-nav-directives';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import type { StatusTone } from '../../../kit/displays/vlm-status';
import { VlmStatus } from '../../../kit/displays/vlm-status';
import { VlmProgressbar } from '../../../kit/displays/vlm-progressbar';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import type { GroupMessage } from '../../../session/events/server-event-records';

/**
 * The Record type asks for an entry for each status, so a new status fails to compile until it has
 * a text and a tone here.
 */
const states: Record<GroupMessage['status'], { text: string; tone: StatusTone }> = {
  queueing: { text: 'Queueing...', tone: 'warning' },
  sending: { text: 'Sending...', tone: 'info' },
  completed: { text: 'Completed', tone: 'success' },
  cancelled: { text: 'Cancelled', tone: 'danger' },
};

/** One group message of the list, with how far it has come. */
@Component({
  selector: 'vlm-group-message-row',
  imports: [
    LocalDatePipe,
    MessageWithFields,
    NumberPipe,
    VlmComposeGroupMessageDialog,
    VlmGroupMessageNav,
    VlmPopperTooltip,
    VlmProgressbar,
    VlmStatus,
  ],
  templateUrl: './group-message-row.html',
  styleUrl: './group-message-row.scss',
  host: { '[class]': 'message().status' },
})
export class GroupMessageRow {
  /**
   * The host binding reads this too, so the stylesheet depends on the status strings: renaming one
   * would detach its styles.
   */
  readonly message = input.required<GroupMessage>();

  protected readonly state = computed(() => states[this.message().status]);
  /** One that is still queueing has sent nothing yet. */
  protected readonly time = computed(() => this.message().firstMessageSentDate ?? this.message().sentFromUI);
  /**
   * Empty or null names are filtered out before joining, so a sender with just a first name gets
   * no trailing space, and one with neither gives an empty string. The joining character is a
   * no-break space, which keeps 'Ann' and 'Lee' on one line.
   */
  protected readonly sender = computed(() =>
    [this.message().senderFirstName, this.message().senderLastName].filter(Boolean).join('\u00a0'),
  );
}
