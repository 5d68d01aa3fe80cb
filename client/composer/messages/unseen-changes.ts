import { inject, Service } from '@angular/core';
import { format } from 'date-fns';
import type { MediaItem } from '../../business/media/media-item';
import type { MessageRecurrence } from '../../business/messages/message-recurrence';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { refusal } from '../../kit/requests/latest';

/** What a stored message says, to whom and when. */
export interface StoredMessage {
  locationId: LocationId;
  text: string;
  signatureId?: number | null;
  media?: readonly MediaItem[];
  /** By what they are known, and how they are shown. */
  recipients?: readonly { key: number | string; name: string }[];
  /** Left out, although they belong to a group. */
  excludedPhoneNumbers?: readonly string[];
  time?: Date | null;
  recurrence?: MessageRecurrence | null;
}

/** The same for a message that nobody has changed: files are signed anew each hour, and what repeats moves to its next day. */
export function contentOf(message: StoredMessage): string {
  const { text, signatureId, media = [], recipients = [], excludedPhoneNumbers = [], time, recurrence } = message;
  return JSON.stringify([
    text,
    signatureId || 0,
    media.map(({ url = '' }) => url.split('?')[0]),
    recipients.map(({ key }) => key).sort(),
    excludedPhoneNumbers.toSorted(),
    recurrence && time ? [recurrence, format(time, 'HH:mm')] : time,
  ]);
}

/** Keeps messages from being replaced by somebody who has not seen what others have made of them. */
@Service()
export class UnseenChanges {
  private readonly dialogService = inject(DialogService);

  /**
   * Fails, and shows the message as it is now, unless that is what its user has seen. After a lost answer it can also be
   * what the user has written.
   */
  refuse(seen: StoredMessage, latest: StoredMessage, written: StoredMessage): void {
    if ([seen, written].map(contentOf).includes(contentOf(latest))) return;
    const load = async () => (await import('./changed-message-dialog')).ChangedMessageDialogComponent;
    void this.dialogService.ask(load, latest);
    throw refusal(HttpStatusCode.conflict, 'It has changed since you opened it, so yours was not saved.');
  }
}
