import type { Signal } from '@angular/core';
import { computed, inject, Service, signal } from '@angular/core';
import type { ComposeValidationResult } from '../bus/compose-records';
import type { ComposeConfig } from '../compose-config';
import { ComposeAttachments } from '../attachments/compose-attachments';
import { ComposeCounter } from './compose-counter';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposedText } from './composed-text';

/** What keeps the message of one composer from being sent. */
@Service({ autoProvided: false })
export class ComposeChecks {
  private readonly text = inject(ComposedText);
  private readonly attachments = inject(ComposeAttachments);
  private readonly counter = inject(ComposeCounter);
  private readonly schedule = inject(ComposeSchedule);

  /** Given by the composer. */
  config: Signal<ComposeConfig> = signal({});
  /** The user has tried to send, and is told what is wrong. */
  readonly isSubmitted = signal(false);
  /** What the last check by the bus objected to. */
  readonly objection = signal<ComposeValidationResult | undefined>(undefined);

  readonly isEmpty = computed(() => {
    const text = this.text.value() ?? '';
    return !(this.config().doNotAllowOnlySpaces ? text.trim() : text) && !this.attachments.medias().length;
  });
  readonly isTooLong = computed(() => {
    const { maxMessageLength = Infinity } = this.config();
    return !!this.counter.hint().fatalError || (this.text.value()?.length ?? 0) > maxMessageLength;
  });
  /** Nothing that a try to send could mend, nor an empty message, which is only told after one. */
  readonly isBlocked = computed(
    () =>
      this.isTooLong() ||
      this.attachments.isUploading() ||
      !!this.attachments.missing() ||
      this.schedule.isNotValid() ||
      this.schedule.isInPast(),
  );
  readonly error = computed(() => this.findError());

  private findError(): string | undefined {
    const { maxMessageLength } = this.config();
    if (this.isTooLong()) {
      return maxMessageLength
        ? `The message can have up to ${maxMessageLength.toLocaleString('en-US')} characters.`
        : 'The message is too long to be sent.';
    }
    const missing = this.attachments.missing();
    if (missing) return `“${missing.filename}” is missing. Please attach it again, or remove it.`;
    if (!this.isSubmitted()) return undefined;
    if (this.attachments.isUploading()) return 'The files are still on their way.';
    if (this.isEmpty()) return 'Please write a message or attach a file.';
    if (this.schedule.isUnset()) return 'Please set the schedule first, or cancel it.';
    if (this.schedule.isNotValid()) return 'Please choose both a date and a time.';
    if (this.schedule.isInPast()) return 'The scheduled time has passed. Please choose another.';
    return this.objection()?.type ? 'Please fill in the marked fields.' : undefined;
  }
}
