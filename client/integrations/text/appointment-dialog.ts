/*
 * Edits four appointment texts, the sending dashboard and the reminder's lead time in one form
 * with tabs. All edits gather in a single signal, a copy of the text handed in, so switching tabs
 * loses nothing. Submitting checks the whole copy, works out the changes against the original and
 * passes both to the save callback. The dialog closes with true only once that has succeeded, or
 * after unlinking.
 */
import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import type { AppointmentTexts } from './appointment-texts';
import { DelayChoice } from './delay-choice';
import { FieldText } from './field-text';
import { SendingDashboard } from './sending-dashboard';

export interface AppointmentData extends EditedText<AppointmentTexts> {
  title: string;
  fields: readonly MergeTag[];
  /** Those that are known of an appointment that no longer takes place; without them all. */
  fieldsOfCancelled?: readonly MergeTag[];
  /** The headline of the toast when they can't be saved. */
  failure: string;
}

/**
 * The constant assertion keeps each field name as a literal type, so the texts can be indexed with
 * it. Validation walks this same list, so a tab added here also becomes a required text.
 */
const tabs = [
  { name: 'Reminders', field: 'reminderMessage' },
  { name: 'Created', field: 'eventCreatedMessage' },
  { name: 'Rescheduled', field: 'eventRescheduledMessage' },
  { name: 'Cancelled', field: 'eventCanceledMessage' },
] as const;
type Tab = (typeof tabs)[number];

/** Writes the texts about appointments; answers true when something has changed. */
@Component({
  selector: 'vlm-appointment-dialog',
  imports: [DelayChoice, FieldText, FormsModule, SendingDashboard, UnlinkBadge, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <form #form="ngForm" (ngSubmit)="submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-sending-dashboard
          [locationId]="texts().calendarLocationId"
          (locationIdChange)="change('calendarLocationId', $event)"
        />
        <div class="calendar__tabs" role="group" aria-label="Appointment type">
          @for (each of tabs; track each.field) {
            <button type="button" [attr.aria-pressed]="each === tab()" (click)="tab.set(each)">
              {{ each.name }}
              @if (form.submitted && !texts()[each.field]?.trim()) {
                <i class="fas fa-circle-exclamation" aria-label="Its text is missing"></i>
              }
            </button>
          }
        </div>
        @if (tab().field === 'reminderMessage') {
          <p><b>How long before meetings begin should we send reminders?</b></p>
          <vlm-delay-choice
            [maxHours]="24"
            [delay]="texts().minutesBefore"
            (delayChange)="change('minutesBefore', $event)"
          />
        }
        @for (each of [tab()]; track each.field) {
          <vlm-field-text
            [fields]="fields()"
            [message]="texts()[each.field] ?? ''"
            (messageChange)="change(each.field, $event)"
          />
        }
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="form.submitted && !isValid()"
        [primaryLoading]="saving.busy()"
      />
    </form>
  `,
  styleUrl: './appointment-dialog.scss',
})
export class AppointmentDialogComponent extends DialogBase<AppointmentData, true> {
  protected readonly tabs = tabs;
  /**
   * Holds one of the objects in tabs, since the template marks the pressed button by identity. The
   * template also tracks the text field by this tab's field name, so a switch creates a new one
   * instead of reusing the former tab's.
   */
  protected readonly tab = signal<Tab>(tabs[0]);
  protected readonly fields = computed(() => {
    // The default applies only if fieldsOfCancelled is undefined; an empty list is kept and offers
    // no merge tags.
    const { fields, fieldsOfCancelled = fields } = this.data;
    return this.tab().field === 'eventCanceledMessage' ? fieldsOfCancelled : fields;
  });
  /**
   * A missing lead time becomes 60 minutes, as the delay picker requires a number. A stored 0 is
   * kept, because only null and undefined are replaced.
   */
  protected readonly texts = signal({ ...this.data.text, minutesBefore: this.data.text.minutesBefore ?? 60 });
  /** Also the texts that the form doesn't show now. */
  protected readonly isValid = computed(() => {
    const texts = this.texts();
    // A text of blanks only counts as missing: three spaces trim to an empty string, which fails
    // the check. One such text among the four is enough to make the form invalid.
    return Boolean(texts.calendarLocationId) && tabs.every(({ field }) => texts[field]?.trim());
  });
  protected readonly saving = attempt();

  protected change(field: keyof AppointmentTexts, value: AppointmentTexts[typeof field]): void {
    // Makes a new object at each change, which notifies the signal's readers and leaves data.text
    // as the original to compare with.
    this.texts.update((texts) => ({ ...texts, [field]: value }));
  }

  protected async submit(): Promise<void> {
    // The form already counts as submitted at this point, so a rejected attempt still brings up
    // the icons on the tabs with missing texts and disables the button until all is filled in.
    if (!this.isValid()) return;
    // A reminder may say how long there is still to go.
    const changes = changesOf(this.data.text, this.texts(), ['minutesBefore', 'reminderMessage']);
    // If the save fails, the dialog stays open with everything that was typed, and can be
    // submitted again.
    if (await this.saving.run(this.data.failure, () => this.data.save(this.texts(), changes))) this.answer(true);
  }
}
