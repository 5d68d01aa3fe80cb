import { Component, input, output } from '@angular/core';
import type { ScheduleConfig } from '../compose-config';
import type { MessageSchedule } from './message-schedule';

/** Where the user chooses when a message goes out, and how it repeats. */
@Component({ selector: 'vlm-message-schedule', template: '' })
export class VlmMessageSchedule {
  /** The panel that this stands in. */
  readonly closeElement = input<{ close(): void }>();
  readonly inDialog = input(false);
  readonly allowReccuring = input(true);
  readonly scheduleConfig = input<ScheduleConfig>();
  readonly locationTimeZoneId = input<string>();
  /** Without it the controls always show; with it, while this feature is on. */
  readonly scheduleMessagesFeature = input<string>();

  readonly onApply = output<MessageSchedule>();
  readonly onCancel = output();
  readonly onUpdatePosition = output();
}
