/*
 * Edits the four texts about Zoho calendar appointments, the dashboard that sends them and how
 * long before a meeting the reminder goes out. The texts live together in one signal and the tabs
 * only choose which is shown, so switching tabs loses nothing. Missing texts are marked from the
 * first submit on, and nothing is sent until the sender and all four texts are valid. Both a save
 * and an unlink answer true.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { DialogLocalService } from '../../kit/dialogs/dialog-local-service';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmUpdownInput } from '../../kit/inputs/pickers/amounts/vlm-updown-input';
import { attempt } from '../../kit/requests/attempt';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { FieldText } from '../text/field-text';
import { SendingDashboard } from '../text/sending-dashboard';
import { ZohoApiService } from './zoho-api-service';
import type { ZohoCalendar } from './zoho-dto';

export interface ZohoCalendarData {
  calendar: ZohoCalendar;
  /**
   * Without it the dialog shows no unlink badge.
   */
  unlink?: () => Promise<boolean>;
}

/**
 * Each `field` is also a key of the texts signal. Being literal types, they let isMissing and
 * write index that signal without a cast, and a tab with an unknown field would not compile.
 */
const tabs = [
  { name: 'Reminders', field: 'reminderMessage' },
  { name: 'Created', field: 'eventCreatedMessage' },
  { name: 'Rescheduled', field: 'eventRescheduledMessage' },
  { name: 'Cancelled', field: 'eventCanceledMessage' },
] as const;
type Tab = (typeof tabs)[number];

/**
 * The filter below goes by `text`: it keeps First Name, Last Name, Full Name and Title. Renaming
 * an entry can therefore change what is offered for cancelled appointments.
 */
const fields = [
  { text: 'First Name', value: '[CUSTOMER FIRST NAME]' },
  { text: 'Last Name', value: '[CUSTOMER LAST NAME]' },
  { text: 'Full Name', value: '[CUSTOMER FULL NAME]' },
  { text: 'Start Time', value: '[START TIME]' },
  { text: 'Description', value: '[DESCRIPTION]' },
  { text: 'Title', value: '[TITLE]' },
  { text: 'End Time', value: '[END TIME]' },
  { text: 'Venue', value: '[VENUE]' },
];
/** Of an appointment that no longer takes place, Zoho tells no more than these. */
const fieldsOfCancelled = fields.filter(({ text }) => /Name|Title/.test(text));

/** Writes the texts about the appointments in Zoho's calendar; answers true when something has changed. */
@Component({
  selector: 'vlm-zoho-calendar-dialog',
  imports: [
    FieldText,
    FormsModule,
    SendingDashboard,
    UnlinkBadge,
    VlmDialog3Body,
    VlmDialog3Footer,
    VlmDialog3Header,
    VlmUpdownInput,
  ],
  template: `
    <vlm-dialog3-header header="Zoho CRM: Calendar Notifications" />
    <vlm-dialog3-body>
      @if (data.unlink; as unlink) {
        <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
      }
      <vlm-sending-dashboard [isSubmitted]="isSubmitted()" [(locationId)]="locationId" />
      <div class="calendar__tabs" role="group" aria-label="Appointment type">
        @for (each of tabs; track each.field) {
          <button type="button" [attr.aria-pressed]="each === tab()" (click)="tab.set(each)">
            {{ each.name }}
            @if (isMissing(each)) {
              <i class="fas fa-circle-exclamation" aria-label="Its text is missing"></i>
            }
          </button>
        }
      </div>
      @if (tab().field === 'reminderMessage') {
        <p><b>How long before meetings begin should we send reminders?</b></p>
        <div class="calendar__delay">
          <vlm-updown-input aria-label="Hours" postfix=" h" [min]="0" [max]="24" [(ngModel)]="hours" />
          <vlm-updown-input aria-label="Minutes" postfix=" min" [min]="0" [max]="59" [(ngModel)]="minutes" />
        </div>
      }
      @for (each of [tab()]; track each.field) {
        <vlm-field-text
          [fields]="fields()"
          [isSubmitted]="isSubmitted()"
          [message]="texts()[each.field]"
          (messageChange)="write(each, $event)"
        />
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save"
      [primaryDisabled]="isSubmitted() && !isValid()"
      [primaryLoading]="saving.busy()"
      (onSumbit)="submit()"
    />
  `,
  styleUrl: './zoho-calendar-dialog.scss',
  providers: [DialogLocalService],
})
export class ZohoCalendarDialogComponent extends DialogBase<ZohoCalendarData, true> {
  static readonly modalIdentifier = 'ZohoCalendarDialogComponent_MODAL';

  private readonly api = inject(ZohoApiService);
  protected readonly data = this.getData();
  private readonly calendar = this.data.calendar;
  /**
   * Reading a required child before the view has created it throws. isValid reads it, and the
   * template asks for isValid only once isSubmitted() is true.
   */
  private readonly sender = viewChild.required(SendingDashboard);

  protected readonly tabs = tabs;
  protected readonly tab = signal<Tab>(tabs[0]);
  protected readonly fields = computed(() =>
    this.tab().field === 'eventCanceledMessage' ? fieldsOfCancelled : fields,
  );
  protected readonly locationId = signal(this.calendar.calendarLocationId);
  /**
   * Only a missing value becomes 60; a stored 0 stays 0.
   */
  private readonly minutesBefore = this.calendar.minutesBefore ?? 60;
  /**
   * Splits the minutes for the two inputs: 90 gives 1 hour here and 30 minutes below. submit puts
   * them together again.
   */
  protected readonly hours = signal(Math.floor(this.minutesBefore / 60));
  protected readonly minutes = signal(this.minutesBefore % 60);
  /**
   * Missing texts become empty strings, so that trim can be called on each of them.
   */
  protected readonly texts = signal({
    reminderMessage: this.calendar.reminderMessage ?? '',
    eventCreatedMessage: this.calendar.eventCreatedMessage ?? '',
    eventRescheduledMessage: this.calendar.eventRescheduledMessage ?? '',
    eventCanceledMessage: this.calendar.eventCanceledMessage ?? '',
  });
  protected readonly isSubmitted = signal(false);
  /**
   * Looks at all four texts, not just the one on show, and a text of nothing but spaces counts as
   * missing.
   */
  protected readonly isValid = computed(
    () => this.sender().isValid() && tabs.every(({ field }) => this.texts()[field].trim()),
  );
  protected readonly saving = attempt();

  /**
   * Marks the tab of a missing text, since the text itself may be out of sight in a tab that is
   * not open.
   */
  protected isMissing({ field }: Tab): boolean {
    return this.isSubmitted() && !this.texts()[field].trim();
  }

  protected write({ field }: Tab, message: string): void {
    // Makes a new object, because a signal that is given the same object again does not notify its
    // readers.
    this.texts.update((texts) => ({ ...texts, [field]: message }));
  }

  protected async submit(): Promise<void> {
    // Set before the check, so that a refused submit shows what is missing.
    this.isSubmitted.set(true);
    if (!this.isValid()) return;
    // The texts go out as they were typed, untrimmed. The time is one number again: 1 hour and 30
    // minutes give 60 + 30 = 90.
    const calendar = {
      ...this.texts(),
      calendarLocationId: this.locationId(),
      minutesBefore: this.hours() * 60 + this.minutes(),
    };
    const isSaved = await this.saving.run('There was error update notifications settings', () =>
      this.api.updateCalendar(calendar),
    );
    // After a failure the dialog gives no answer, so the entered texts are still there for another
    // try.
    if (isSaved) this.answer(true);
  }
}
