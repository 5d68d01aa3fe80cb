/*
 * Creates the payments page at the marked place in the template through a loader, and hands it the
 * contact whose requests it shows.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, inputBinding, viewChild, ViewContainerRef } from '@angular/core';
import { showLate } from '../../kit/late/show-late';
import { CONTACT_PAYMENTS } from './contact-payments';

/** The form's second step: the payment requests made to the contact. */
@Component({ selector: 'vlm-contact-edit-payments', template: '<ng-container #place />' })
export class VlmContactEditPayments implements OnInit {
  readonly contactId = input.required<ContactId>();

  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly load = inject(CONTACT_PAYMENTS);

  ngOnInit(): void {
    // The signal itself is bound, not its current value, so the page follows when contactId
    // changes later.
    const bindings = [inputBinding('contactId', this.contactId)];
    showLate(this.place(), this.load, (page) => this.place().createComponent(page, { bindings }));
  }
}
