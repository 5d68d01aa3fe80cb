/*
 * Puts the contact form into a dialog and turns both its save and its cancel output into the
 * dialog's answer. Attempts to close the dialog are referred back to the form.
 */
import { Component, viewChild } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { DialogLocalService } from '../../kit/dialogs/dialog-local-service';
import type { ContactEditRequest } from '../contact-edit-request';
import { VlmContactEdit } from './vlm-contact-edit';

/** The contact's form as a dialog. */
@Component({
  selector: 'vlm-contact-edit-dialog',
  imports: [VlmContactEdit],
  template: `<vlm-contact-edit [data]="data" (onSave)="answer($event)" (onCancel)="answer($event)" />`,
  // The form closes by itself, as it does beside a conversation.
  providers: [{ provide: DialogLocalService, useValue: null }],
})
export class ContactEditDialogComponent extends DialogBase<ContactEditRequest, ContactDetail | null> {
  private readonly form = viewChild.required(VlmContactEdit);

  /**
   * The form decides, at once or through a promise. It is a required view child, so asking before
   * the view exists would throw.
   */
  override mayClose(): boolean | Promise<boolean> {
    return this.form().mayLeave();
  }
}
