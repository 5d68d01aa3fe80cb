import { Component, input, output } from '@angular/core';
import type { ContactDetail } from '../../core/contacts/contact-detail';
import type { ContactEditRequest } from '../../core/contacts/contact-editor';

/** The form of one contact, in a dialog or in a side panel. */
@Component({ selector: 'vlm-contact-edit', template: '' })
export class VlmContactEdit {
  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  readonly onCancel = output();
}
