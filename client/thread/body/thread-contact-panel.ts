/*
 * Loads the contact's form on demand and creates it inside this component, passing the request in
 * and the form's outputs back out. A parent can so bind to it like to an ordinary form, though the
 * form itself arrives later.
 */
import type { OnInit } from '@angular/core';
import {
  Component,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactEditRequest } from '../../business/contacts/contact-editor';
import { showLate } from '../../kit/late/show-late';
import { CONTACT_PANEL } from '../contact-panel';

/** The contact's form beside the conversation. */
@Component({ selector: 'vlm-thread-contact-panel', template: '<ng-container #place />' })
export class ThreadContactPanel implements OnInit {
  readonly data = input.required<ContactEditRequest>();
  readonly onSave = output<ContactDetail>();
  readonly onCancel = output();

  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly load = inject(CONTACT_PANEL);

  ngOnInit(): void {
    // The signal itself is bound, not its present value, so a later request reaches the form
    // without creating it anew.
    const bindings = [
      inputBinding('data', this.data),
      outputBinding<ContactDetail>('onSave', (contact) => this.onSave.emit(contact)),
      outputBinding('onCancel', () => this.onCancel.emit()),
    ];
    showLate(this.place(), this.load, (panel) => this.place().createComponent(panel, { bindings }));
  }
}
