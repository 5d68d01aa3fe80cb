/*
 * Loads the details of the payment it is given and shows a spinner, a list or a retry, depending
 * on how that went. The description and reference come from the item itself, the dated records
 * from the loaded details. Requests go through the shared service, so a second view of the same
 * item costs none.
 */
import { booleanAttribute, Component, inject, input, resource } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PaymentDetailsService } from './payment-details-service';
import type { PaymentsHistoryReportItem } from './payments-history-report';

/** What happened to a payment since the contact was asked for it. */
@Component({
  selector: 'vlm-payment-details',
  imports: [LocalDatePipe, VlmLoadFailed, VlmSpinner],
  template: `
    @if (details.hasValue()) {
      <dl>
        @if (withDescription()) {
          <dt>DESCRIPTION</dt>
          <dd>{{ item().description }}</dd>
        }
        @if (item().orderReferenceId; as reference) {
          <dt>REFERENCE</dt>
          <dd>{{ reference }}</dd>
        }
        @for (record of details.value().records; track $index) {
          <dt>{{ record.date | vlmLocalDate: 'MM-dd-yy, hh:mm a' }}</dt>
          <dd>{{ record.description }}</dd>
        }
      </dl>
    } @else if (details.error()) {
      <vlm-load-failed (onRetry)="details.reload()">The details could not be loaded.</vlm-load-failed>
    } @else {
      <vlm-spinner class="vlm-small-spinner vlm-wide" [show]="true" />
    }
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: max-content minmax(0, 1fr);
      gap: var(--space-1) var(--space-4);
      margin: 0;
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-sm);
      font-variant-numeric: tabular-nums;
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class VlmPaymentDetails {
  readonly item = input.required<PaymentsHistoryReportItem>();
  /**
   * The bare attribute is enough to turn it on. It is off by default, as the dialog already has a
   * line for the description.
   */
  readonly withDescription = input(false, { transform: booleanAttribute });

  private readonly paymentDetailsService = inject(PaymentDetailsService);
  /**
   * The template asks for a value before it reads one, because reading it after a failure throws.
   * A retry runs the loader with the same item, and asks the server again only because the service
   * lets go of a failed request.
   */
  protected readonly details = resource({
    // Another item object starts a new load, even for the same payment, as the service holds
    // details by object.
    params: () => this.item(),
    loader: ({ params }) => this.paymentDetailsService.get(params),
  });
}
