import { inject, Service } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { ComposeAttachments } from '../attachments/compose-attachments';
import { ComposedText } from '../box/composed-text';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposeSending } from '../sending/compose-sending';
import { DraftMessageService } from './draft-message-service';

/** Keeps the message of one composer as a draft until it is sent. */
@Service({ autoProvided: false })
export class ComposeDraft {
  private readonly attachments = inject(ComposeAttachments);
  private readonly draftMessageService = inject(DraftMessageService);
  private readonly schedule = inject(ComposeSchedule);
  private readonly sending = inject(ComposeSending);
  private readonly text = inject(ComposedText);

  readonly changed$ = this.draftMessageService.changed$;
  readonly sent$ = this.draftMessageService.sent$;

  save(): void {
    const { scheduledDateTime, isRecurring, recurrence } = this.schedule.schedule() ?? {};
    this.draftMessageService.setDraftMessage({
      message: this.text.written,
      attachments: [...this.attachments.medias(), ...this.attachments.coming()],
      timestamp: scheduledDateTime,
      isRecurring,
      recurrence,
      parts: this.sending.given,
    });
  }

  /** The composer no longer holds it, and it can be taken up again. */
  leave(): void {
    this.draftMessageService.release();
  }

  /** Before a new composer takes its first text. */
  restore(): void {
    this.draftMessageService.release();
    this.draftMessageService.reloadDraftMessage();
  }

  /** A file has arrived after the composer was left. False when nobody waits for it any more. */
  addFile(file: UploadedMedia): boolean {
    return this.draftMessageService.addFile(file);
  }
}
