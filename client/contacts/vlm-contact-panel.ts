import { Component, input, output } from '@angular/core';
import type { ContactDetail } from '../business/contacts/contact-detail';
import type { ContactEditRequest } from './contact-edit-request';
import { VlmContactEdit } from './edit-dialog/vlm-contact-edit';

/** The contact's form for the place beside a conversation, loaded when it is first shown. */
@Component({
  selector: 'vlm-contact-panel',
  imports: [VlmContactEdit],
  template: `
    @defer (on immediate) {
      <vlm-contact-edit [data]="data()" (onSave)="onSave.emit($event)" (onCancel)="onCancel.emit()" />
    }
  `,
})
export class VlmContactPanel {
  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  readonly onCancel = output();
}
