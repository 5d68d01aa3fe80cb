import { inject, Service } from '@angular/core';
import { ComposedText } from '../box/composed-text';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposeSending } from '../sending/compose-sending';
import { DraftMessageService } from './draft-message-service';

/** Keeps the text of one composer as a draft until it is sent. */
@Service({ autoProvided: false })
export class ComposeDraft {
  private readonly draftMessageService = inject(DraftMessageService);
  private readonly schedule = inject(ComposeSchedule);
  private readonly sending = inject(ComposeSending);
  private readonly text = inject(ComposedText);

  readonly sent$ = this.draftMessageService.sent$;

  save(): void {
    const { scheduledDateTime, isRecurring, recurrence } = this.schedule.schedule() ?? {};
    this.draftMessageService.setDraftMessage({
      message: this.text.value(),
      timestamp: scheduledDateTime,
      isRecurring,
      recurrence,
      sent: this.sending.part,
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
}
