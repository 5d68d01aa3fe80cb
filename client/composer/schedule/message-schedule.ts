import type { MessageRecurrence } from '../../business/messages/message-recurrence';

/** When a message is to go out. */
export interface MessageSchedule {
  /** Without it the message is not scheduled. */
  scheduledDateTime?: Date;
  isRecurring: boolean;
  recurrence: MessageRecurrence;
}
