import { Component } from '@angular/core';
import type { ContactDetail } from '../../core/contacts/contact-detail';
import type { ContactEditRequest } from '../../core/contacts/contact-editor';
import { DialogBase } from '../../kit/dialogs/dialog-base';

/** The contact's form as a dialog. */
@Component({ selector: 'vlm-contact-edit-dialog', template: '' })
export class ContactEditDialogComponent extends DialogBase<ContactEditRequest, ContactDetail> {
  static readonly modalIdentifier = 'ContactEditDialogComponent_MODAL';

  override get dialogId(): string {
    return ContactEditDialogComponent.modalIdentifier;
  }
}
