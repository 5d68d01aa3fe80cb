import { Component } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { ContactEditRequest } from '../contact-edit-request';
import { VlmContactEdit } from './vlm-contact-edit';

/** The contact's form as a dialog. */
@Component({
  selector: 'vlm-contact-edit-dialog',
  imports: [VlmContactEdit],
  template: `<vlm-contact-edit [data]="data" (onSave)="answer($event)" (onCancel)="answer($event)" />`,
})
export class ContactEditDialogComponent extends DialogBase<ContactEditRequest, ContactDetail | null> {}
