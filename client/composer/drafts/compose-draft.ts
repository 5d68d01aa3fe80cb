import { inject, Service } from '@angular/core';
import { DraftMessageService } from './draft-message-service';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposedText } from '../box/composed-text';

/** Keeps the text of one composer as the draft of its conversation. */
@Service({ autoProvided: false })
export class ComposeDraft {
  private readonly draftMessageService = inject(DraftMessageService);
  private readonly schedule = inject(ComposeSchedule);
  private readonly text = inject(ComposedText);
  /** The draft went with a send that has not succeeded, or not yet. */
  private isDue = false;

  save(typedSince?: string): void {
    const { scheduledDateTime, isRecurring, recurrence } = this.schedule.schedule() ?? {};
    this.draftMessageService.setDraftMessage({
      message: this.text.value(),
      timestamp: scheduledDateTime,
      isRecurring,
      recurrence,
      typedSince,
    });
    this.isDue = false;
  }

  /** The message goes out, or has. */
  clear(isSent = false): void {
    this.draftMessageService.clearDraftMessage();
    this.isDue = !isSent;
  }

  /** What is left behind unsent can be taken up again, also when its send fails only then. */
  leave(typedSince?: string): void {
    if (this.text.value() && (typedSince !== undefined || this.isDue)) this.save(typedSince);
    this.draftMessageService.release();
  }

  /** Before a new composer takes its first text. */
  restore(): void {
    this.draftMessageService.release();
    this.draftMessageService.reloadDraftMessage();
  }
}
