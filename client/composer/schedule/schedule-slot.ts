import type { AfterViewInit, OnDestroy } from '@angular/core';
import { Component, inject, input, output, viewChild } from '@angular/core';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ScheduleConfig } from '../compose-config';
import type { MessageSchedule } from './message-schedule';
import { VlmMessageSchedule } from './vlm-message-schedule';
import { ComposeSchedule } from './compose-schedule';

/**
 * The schedule panel as it opens, with the message's schedule. It takes that from a bus, which is its own here: the
 * composer's may still hold the schedule of a message that has been sent.
 */
@Component({
  selector: 'vlm-schedule-slot',
  imports: [VlmMessageSchedule],
  providers: [ComposeMessageService],
  template: `
    <vlm-message-schedule
      [closeElement]="closeElement()"
      [inDialog]="inDialog()"
      [scheduleConfig]="scheduleConfig()"
      [locationTimeZoneId]="locationTimeZoneId()"
      (onApply)="onApply.emit($event)"
      (onCancel)="onCancel.emit()"
      (onUpdatePosition)="onUpdatePosition.emit()"
    />
  `,
})
export class ScheduleSlot implements AfterViewInit, OnDestroy {
  readonly closeElement = input.required<{ close(): void }>();
  readonly inDialog = input(false);
  readonly scheduleConfig = input<ScheduleConfig>();
  readonly locationTimeZoneId = input<string>();
  readonly onApply = output<MessageSchedule>();
  readonly onCancel = output();
  readonly onUpdatePosition = output();

  private readonly schedule = inject(ComposeSchedule);
  private readonly panel = viewChild.required(VlmMessageSchedule);

  constructor() {
    const schedule = this.schedule.schedule();
    inject(ComposeMessageService, { self: true }).setInitialMessage({ message: null, ...schedule });
  }

  ngAfterViewInit(): void {
    this.schedule.panel.set(this.panel());
  }

  ngOnDestroy(): void {
    this.schedule.panel.set(undefined);
  }
}
