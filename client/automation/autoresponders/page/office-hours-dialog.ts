/*
 * Edits the office hours in a dialog: the schedule editor reports its changes, and saving hands
 * the last one to the callback in the data, then closes with it once that answers true.
 */
import { Component, signal } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { ScheduleEditComponent } from '../../schedule/schedule-edit';
import type { ScheduleChange, SchedulePeriod } from '../../schedule/schedule-period';

export interface OfficeHoursData {
  officeHours: readonly SchedulePeriod[];
  /** Answers whether the hours are stored; the dialog stays until they are. */
  save: (change: ScheduleChange) => Promise<boolean>;
}

/** The office hours on a small screen. */
@Component({
  selector: 'vlm-office-hours-dialog',
  imports: [ScheduleEditComponent, dialogParts],
  template: `
    <vlm-dialog3-header [header]="(data.officeHours.length ? 'Edit' : 'Add') + ' Office Hours'" />
    <vlm-dialog3-body>
      <vlm-schedule-edit [schedule]="data.officeHours" (onChange)="change.set($event)" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save Office Hours"
      [primaryDisabled]="!change()?.isValid"
      [primaryLoading]="isSaving()"
      (onSumbit)="save()"
    />
  `,
})
export class OfficeHoursDialogComponent extends DialogBase<OfficeHoursData, ScheduleChange> {
  protected readonly change = signal<ScheduleChange | undefined>(undefined);
  protected readonly isSaving = signal(false);

  /**
   * Any reported change counts as work, also an invalid one that cannot be saved.
   */
  protected override holdsWork(): boolean {
    return !!this.change();
  }

  protected async save(): Promise<void> {
    const change = this.change();
    // Blocks a second save while the first is under way.
    if (!change?.isValid || this.isSaving()) return;
    this.isSaving.set(true);
    const isStored = await this.data.save(change);
    // Reset after a refusal too, so the user can try again with the same change.
    this.isSaving.set(false);
    if (isStored) this.answer(change);
  }
}
