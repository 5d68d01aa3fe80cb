import type { WritableSignal } from '@angular/core';
import { Component, signal } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { SchedulePeriod } from '../../schedule/schedule-period';
import type { AutoresponderItem } from '../autoresponder';
import { AutoresponderEditComponent } from './autoresponder-edit';

export interface AutoresponderEditData {
  /** Follows each change, so that its owner can keep what the user leaves unfinished. */
  item: WritableSignal<AutoresponderItem>;
  header: string;
  submitButtonCaption: string;
  officeHours: readonly SchedulePeriod[];
  autoresponders: readonly AutoresponderItem[];
  /** Answers whether the item is stored; the dialog stays until it is. */
  save: () => Promise<boolean>;
}

/** Why the dialog has closed: `settings` also when the item was not saved. None when the user has only gone away. */
export type AutoresponderEditResult = 'cancel' | 'saved' | 'settings';

/** The form of one autoresponse. */
@Component({
  selector: 'vlm-autoresponder-edit-dialog',
  imports: [AutoresponderEditComponent, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-autoresponder-edit
        #editor
        [officeHours]="data.officeHours"
        [autoresponders]="data.autoresponders"
        [submitted]="submitted()"
        [(editItem)]="data.item"
        (toSettings)="leaveToSettings(editor)"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="data.submitButtonCaption"
      [primaryDisabled]="editor.invalidWithouSubmitCheck || (submitted() && !editor.isValid)"
      [primaryLoading]="isSaving()"
      (onSumbit)="submit(editor, 'saved')"
      (onCancel)="setResult('cancel')"
    />
  `,
})
export class AutoresponderEditDialogComponent extends DialogBase<AutoresponderEditData, AutoresponderEditResult> {
  protected readonly submitted = signal(false);
  protected readonly isSaving = signal(false);

  /** A new response stays as the draft. */
  protected override holdsWork(): boolean {
    return this.data.item().autoresponder.id !== undefined && super.holdsWork();
  }

  protected async submit(editor: AutoresponderEditComponent, result: AutoresponderEditResult): Promise<void> {
    this.submitted.set(true);
    if (this.isSaving() || !editor.validate()) return;
    this.isSaving.set(true);
    const isStored = await this.data.save();
    this.isSaving.set(false);
    if (isStored) this.answer(result);
  }

  /** What goes by office hours that do not exist yet is saved first, as its note says. */
  protected async leaveToSettings(editor: AutoresponderEditComponent): Promise<void> {
    if (this.data.officeHours.length) this.answer('settings');
    else await this.submit(editor, 'settings');
  }
}
