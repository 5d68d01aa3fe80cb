/*
 * Builds a read-only view of one stored message, handed in as the dialog's data. Everything is
 * worked out once, as fields are initialised: names and excluded numbers become two sentences
 * through the same helper, while text, media and time are read straight from the message by the
 * template. Recipients, left out numbers, media and time each drop out of the view when empty. The
 * dialog returns no decision; its footer only closes it.
 */
import { Component, inject } from '@angular/core';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { DashboardClock } from '../../session/time/dashboard-clock';
import { DashboardLocalDatePipe } from '../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../session/time/dashboard-local-time-pipe';
import { MessageWithFields } from './message-with-fields';
import type { StoredMessage } from './unseen-changes';

/** A group message can go to thousands. */
const longestList = 20;

function listed(names: readonly string[]): string {
  const rest = names.length - longestList;
  const shown = rest > 0 ? [...names.slice(0, longestList), `${rest} more`] : names;
  return new Intl.ListFormat('en-US').format(shown);
}

/** Shows a message as it is now to somebody who was about to replace it. */
@Component({
  selector: 'vlm-changed-message-dialog',
  imports: [DashboardLocalDatePipe, DashboardLocalTimePipe, MessageWithFields, VlmThumbnails, dialogParts],
  template: `
    <vlm-dialog3-header header="Changed Meanwhile" />
    <vlm-dialog3-body>
      <p>It has changed since you opened it. Now it says:</p>
      <blockquote>
        <vlm-message-with-fields [text]="message.text" [locationId]="message.locationId" />
        @if (message.media?.length) {
          <vlm-thumbnails class="vlm-large" [medias]="message.media!" [locationId]="message.locationId" />
        }
      </blockquote>
      @if (recipients) {
        <p>To: {{ recipients }}</p>
      }
      @if (excluded) {
        <p>Left out: {{ excluded }}</p>
      }
      @if (message.time; as time) {
        <p>
          On {{ time | vlmDashboardLocalDate }} at {{ time | vlmDashboardLocalTime }}
          {{ message.recurrence?.getScheduleString(clock.here(time)) }}
        </p>
      }
      <p>What you have written is still there. If you save it now, it takes the place of this.</p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" />
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
    }

    blockquote {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
      margin: var(--space-3) 0;
      padding: var(--space-3);
      border-inline-start: 3px solid var(--accent-soft);
      background: var(--surface-sunken);
    }

    p:last-child {
      margin-top: var(--space-3);
    }
  `,
})
export class ChangedMessageDialogComponent extends DialogBase<StoredMessage> {
  protected readonly clock = inject(DashboardClock);
  private readonly telPipe = inject(TelPipe);
  /**
   * Must stay above the two lists below: field initialisers run in order, and both read it.
   */
  protected readonly message = this.getData();
  protected readonly recipients = listed((this.message.recipients ?? []).map(({ name }) => name));
  /**
   * The numbers are formatted by calling the pipe from code, so telPipe has to be injected in an
   * earlier field.
   */
  protected readonly excluded = listed(
    (this.message.excludedPhoneNumbers ?? []).map((number) => this.telPipe.transform(number)),
  );
}
