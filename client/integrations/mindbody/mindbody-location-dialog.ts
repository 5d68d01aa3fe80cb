/*
 * Edits the class reminders of one MindBody location: the sending dashboard, the time zone, the
 * time ahead and the message. The inputs are signals filled from `data.text`, with defaults where
 * nothing is stored yet, and a snapshot of them is kept when the dialog is built. Submitting
 * compares a fresh snapshot with that one and passes the whole and the changes to `data.save`,
 * which its opener supplies. The same dialog thus serves both a first setup and a later edit.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmMdDropdown } from '../../kit/inputs/dropdowns/vlm-md-dropdown';
import { attempt } from '../../kit/requests/attempt';
import { changesOf } from '../../kit/requests/latest';
import type { EditedText } from '../pattern/feature-settings';
import { UnlinkBadge } from '../pattern/unlink-badge';
import { DelayChoice } from '../text/delay-choice';
import { FieldText } from '../text/field-text';
import { SendingDashboard } from '../text/sending-dashboard';
import type { MindbodyLocationLink } from './mindbody-dto';

/**
 * Adds the heading to what an edited text brings along, because the dialog is opened for
 * differently named locations.
 */
export interface MindbodyLocationData extends EditedText<MindbodyLocationLink> {
  title: string;
}

const fields = [
  { text: 'First', value: '[CLIENT FIRST NAME]' },
  { text: 'Last', value: '[CLIENT LAST NAME]' },
  { text: 'Location', value: '[LOCATION NAME]' },
  { text: 'Class Name', value: '[CLASS NAME]' },
  { text: 'Class Type', value: '[CLASS TYPE]' },
  { text: 'Instructor First', value: '[INSTRUCTOR FIRST NAME]' },
  { text: 'Instructor Last', value: '[INSTRUCTOR LAST NAME]' },
  { text: 'Date', value: '[DATE]' },
  { text: 'Time', value: '[TIME]' },
  { text: 'Month and Day', value: '[MONTH AND DAY]' },
];
/**
 * Gives Windows time zone IDs, such as 'Pacific Standard Time'. The word "Standard" is part of the
 * ID and does not mean that daylight saving is ignored.
 */
const timeZones = ['Mountain', 'Pacific', 'Central', 'Eastern', 'Alaskan', 'Hawaiian'].map(
  (zone) => `${zone} Standard Time`,
);

/** Sets the reminders of a location's classes up; answers true when something has changed. */
@Component({
  selector: 'vlm-mindbody-location-dialog',
  imports: [DelayChoice, FieldText, FormsModule, SendingDashboard, UnlinkBadge, VlmMdDropdown, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.title" />
    <form #form="ngForm" (ngSubmit)="form.valid && submit()">
      <vlm-dialog3-body>
        @if (data.unlink; as unlink) {
          <vlm-unlink-badge [unlink]="unlink" (onUnlinked)="answer(true)" />
        }
        <vlm-sending-dashboard [(locationId)]="locationId" />
        <vlm-md-dropdown
          name="timeZone"
          label="Time zone of the classes"
          required
          [items]="timeZones"
          [(ngModel)]="timeZone"
        />
        <p><b>How long before classes begin should we send reminders?</b></p>
        <vlm-delay-choice [maxHours]="72" [(delay)]="delay" />
        <vlm-field-text [fields]="fields" [(message)]="message" />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="saving.busy()"
      />
    </form>
  `,
  styles: `
    vlm-md-dropdown {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class MindbodyLocationDialogComponent extends DialogBase<MindbodyLocationData, true> {
  protected readonly fields = fields;
  protected readonly timeZones = timeZones;
  protected readonly locationId = signal(this.data.text.velmoraLocationId);
  /**
   * A location without reminders has no zone yet; `required` in the template then keeps the form
   * from being submitted until one is chosen.
   */
  protected readonly timeZone = signal(this.data.text.timeZone);
  /**
   * An hour ahead unless something is stored. A stored 0 stays 0, since `??` replaces only null
   * and undefined.
   */
  protected readonly delay = signal(this.data.text.minutesBeforeClassNotification ?? 60);
  protected readonly message = signal(this.data.text.reminderMessage ?? '');
  /**
   * Has to stay below the four signals, which `shown()` reads at once. The defaults are in it
   * already, so an untouched 60 does not count as a change.
   */
  private readonly opened = this.shown();
  protected readonly saving = attempt();

  protected async submit(): Promise<void> {
    // One snapshot serves for both arguments of `save`, so they agree even if the user goes on
    // typing.
    const shown = this.shown();
    // A reminder may say how long there is still to go.
    const changes = changesOf(this.opened, shown, ['minutesBeforeClassNotification', 'reminderMessage']);
    const isSaved = await this.saving.run('There was error update mindbody location.', () =>
      this.data.save(shown, changes),
    );
    // After a failure the dialog stays as it is, so the user can submit again.
    if (isSaved) this.answer(true);
  }

  /**
   * Uses the field names of `MindbodyLocationLink`, as the result is compared and saved under
   * them. `mindBodyLocationId` is left out because nothing in the form can change it.
   */
  private shown() {
    return {
      velmoraLocationId: this.locationId(),
      reminderMessage: this.message(),
      timeZone: this.timeZone(),
      minutesBeforeClassNotification: this.delay(),
    };
  }
}
