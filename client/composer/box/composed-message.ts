import { inject, Service } from '@angular/core';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { ComposeAttachments } from '../attachments/compose-attachments';
import type { ComposeInitialMessage, ComposeMessage, ComposeMessageChange } from '../bus/compose-records';
import { locationTag } from '../fields/location-tag';
import { ComposeSchedule } from '../schedule/compose-schedule';
import type { MessagePart, SentPart } from '../sending/sent-part';
import { fileAt, restOf } from '../sending/sent-part';
import { ComposeSignatures } from '../signatures/compose-signatures';
import { ComposedText } from './composed-text';

/** All that the message in one composer consists of. */
@Service({ autoProvided: false })
export class ComposedMessage {
  private readonly attachments = inject(ComposeAttachments);
  private readonly schedule = inject(ComposeSchedule);
  private readonly signatures = inject(ComposeSignatures);
  private readonly text = inject(ComposedText);

  /** Puts another message in the place of the present one. Its signature stays. */
  show({ message, mmsAttachments, scheduledDateTime, isRecurring, recurrence }: ComposeInitialMessage): void {
    this.schedule.set({
      scheduledDateTime: scheduledDateTime ?? undefined,
      isRecurring: !!isRecurring,
      recurrence: recurrence ?? new MessageRecurrence(),
    });
    this.attachments.set(mmsAttachments ?? []);
    // The same text keeps its caret.
    if ((message ?? '') !== this.text.written) this.text.show(message);
  }

  /** Leaves what was written and attached since a part of it was sent, or else nothing. */
  clear(sent?: SentPart): void {
    if (!sent || sent.isScheduled) this.schedule.set(undefined);
    this.text.show(sent ? restOf(this.text.written, sent) : '');
    if (sent) this.attachments.set(this.attachments.medias().filter((media) => !sent.files.includes(fileAt(media))));
    else this.attachments.clear();
  }

  /** As it is now, for those who follow its changes. */
  get state(): ComposeMessageChange {
    return {
      message: this.text.value(),
      medaChanges: this.attachments.changes,
      autosignatureId: this.signatures.selected()?.id,
      scheduledTime: this.schedule.scheduledDateTime(),
      schedule: this.schedule.schedule(),
      isGeolocationRequested: this.text.hasLocationRequest(),
    };
  }

  /** One part of it as it is to be sent. */
  toSend({ text, files, isFollowing }: MessagePart, offersLocation: boolean, isScheduleTaken: boolean): ComposeMessage {
    const schedule = isFollowing && isScheduleTaken ? undefined : this.schedule.schedule();
    const signature = isFollowing ? this.signatures.next : this.signatures.selected();
    return {
      MessageToSend: this.text.filled(text) ?? '',
      autosignatureId: signature?.id ?? 0,
      mmsMedias: this.attachments.medias().filter((media) => files.includes(fileAt(media))),
      scheduledTime: schedule?.scheduledDateTime ?? null,
      schedule,
      isGeolocationRequested: offersLocation && text.includes(locationTag.value),
    };
  }
}
