import type { Signal } from '@angular/core';
import { computed, Service, signal } from '@angular/core';
import type { MessageSchedule } from './message-schedule';

/** When the message of one composer goes out. */
@Service({ autoProvided: false })
export class ComposeSchedule {
  private readonly chosen = signal<MessageSchedule | undefined>(undefined);
  /** The time was last compared with this moment. */
  private readonly checkedAt = signal(0);

  /** Where it is chosen, while that is open. */
  readonly panel = signal<{ isUnset: Signal<boolean> } | undefined>(undefined);
  /** The user is about to choose another time: the message must not go out before that is done. */
  readonly isUnset = computed(() => this.panel()?.isUnset() ?? false);
  /** None for a message that goes out at once. */
  readonly schedule = this.chosen.asReadonly();
  readonly scheduledDateTime = computed(() => this.chosen()?.scheduledDateTime);
  readonly isScheduled = computed(() => !!this.chosen());
  readonly isNotValid = computed(() => Number.isNaN(this.scheduledDateTime()?.getTime()));
  readonly isInPast = computed(() => {
    const time = this.scheduledDateTime()?.getTime();
    return time !== undefined && !this.chosen()?.isRecurring && time < this.checkedAt();
  });

  /** Without a time there is nothing to repeat either. */
  set(schedule: MessageSchedule | undefined): void {
    this.chosen.set(schedule?.scheduledDateTime ? schedule : undefined);
  }

  validate(): boolean {
    this.checkedAt.set(Date.now());
    return !this.isNotValid() && !this.isInPast();
  }
}
