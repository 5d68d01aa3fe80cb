/*
 * Shows the group selector as a dialog, with the dialog's data as its inputs. Both outputs end in
 * answer: cancelling passes no value, adding passes the chosen groups, which may be an empty
 * array.
 */
import { Component } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { ContactGroupSelectorComponent } from './contact-group-selector';

export interface ContactGroupSelectorData {
  allGroups: readonly ContactGroup[];
  /** Those that are not offered. */
  existGroupIds: readonly number[];
  /**
   * Without it the selector shows its own heading.
   */
  header?: string;
  /**
   * Without it the button says "Add & Close".
   */
  submitText?: string;
}

@Component({
  selector: 'vlm-contact-group-selector-dialog',
  imports: [ContactGroupSelectorComponent],
  template: `
    <vlm-contact-group-selector
      [header]="data.header"
      [submitText]="data.submitText"
      [allGroups]="data.allGroups"
      [existGroupsIds]="data.existGroupIds"
      (onCancel)="answer()"
      (onAdd)="answer($event)"
    />
  `,
})
export class ContactGroupSelectorDialogComponent extends DialogBase<ContactGroupSelectorData, ContactGroup[]> {}
