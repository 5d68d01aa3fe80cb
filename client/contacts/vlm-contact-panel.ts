import { Component, input, output } from '@angular/core';
import type { ContactDetail } from '../business/contacts/contact-detail';
import { VlmLate } from '../kit/late/vlm-late';
import type { ContactEditRequest } from './contact-edit-request';
import { VlmContactEdit } from './edit-dialog/vlm-contact-edit';

/** The contact's form for the place beside a conversation, loaded when it is first shown. */
@Component({
  selector: 'vlm-contact-panel',
  imports: [VlmContactEdit, VlmLate],
  template: `
    <ng-container *vlmLate="load">
      @defer (on immediate) {
        <vlm-contact-edit [data]="data()" (onSave)="onSave.emit($event)" (onCancel)="onCancel.emit()" />
      }
    </ng-container>
  `,
})
export class VlmContactPanel {
  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  readonly onCancel = output();
  protected readonly load = () => import('./edit-dialog/vlm-contact-edit');
}
