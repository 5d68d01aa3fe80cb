import { Component } from '@angular/core';
import { VlmLate } from '../../kit/late/vlm-late';
import { ContactPaymentsPageComponent } from '../../payments';

/** The form's second step: the payment requests made to the contact. */
@Component({
  selector: 'vlm-contact-edit-payments',
  imports: [ContactPaymentsPageComponent, VlmLate],
  template: `
    <ng-container *vlmLate="load">
      @defer (on immediate) {
        <vlm-contact-payments-page />
      }
    </ng-container>
  `,
})
export class VlmContactEditPayments {
  protected readonly load = () => import('../../payments');
}
