import { Component } from '@angular/core';

/** Stands in the place of a payment request where the dashboard takes no payments. */
@Component({
  selector: 'vlm-create-payment-disabled',
  template: `Payments are switched off for this dashboard. An administrator can set them up under Payments.`,
  styles: `
    :host {
      display: block;
      max-width: 280px;
      padding: var(--space-4);
      color: var(--text-muted);
    }
  `,
})
export class VlmCreatePaymentDisabled {}
