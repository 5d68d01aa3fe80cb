/*
 * Shows the tag selector as a dialog, with the dialog's data as its inputs. Both outputs end in
 * answer: cancelling passes no value, adding passes the chosen tags, which may be an empty array.
 */
import { Component } from '@angular/core';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { ContactTagSelectorComponent } from './contact-tag-selector';

export interface ContactTagSelectorData {
  allTags: readonly ContactTag[];
  /** Those that are not offered. */
  existTagIds: readonly number[];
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
  selector: 'vlm-contact-tag-selector-dialog',
  imports: [ContactTagSelectorComponent],
  template: `
    <vlm-contact-tag-selector
      [header]="data.header"
      [submitText]="data.submitText"
      [allTags]="data.allTags"
      [existTagIds]="data.existTagIds"
      (onCancel)="answer()"
      (onAdd)="answer($event)"
    />
  `,
})
export class ContactTagSelectorDialogComponent extends DialogBase<ContactTagSelectorData, ContactTag[]> {}
