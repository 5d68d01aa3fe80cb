/*
 * Shows three figures about payment requests in a row, followed by whatever the parent places
 * inside the element. The figures come in as one object, and a pair of dashes stands for each that
 * is missing. The past-due count takes the danger color only when it is not zero.
 */
import { Component, computed, input } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import type { PaymentFigures } from '../payment-records';

/** How many payments were asked for, and what came of it. */
@Component({
  selector: 'vlm-payment-figures',
  imports: [NumberPipe],
  template: `
    <dl>
      <div>
        <dt>Requests made</dt>
        <dd>{{ (figures()?.numRequestsMade | vlmNumber) || '––' }}</dd>
      </div>
      <div>
        <dt>Past due</dt>
        <dd [class.past-due]="figures()?.pastDueRequestsCount">
          {{ (figures()?.pastDueRequestsCount | vlmNumber) || '––' }}
        </dd>
      </div>
      <div>
        <dt>Conversion rate</dt>
        <dd>{{ conversionRate() }}</dd>
      </div>
    </dl>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-3) var(--space-6);
      margin-bottom: var(--space-4);
      padding: var(--space-3) var(--space-4);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    dl {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-3) var(--space-6);
      margin: 0;
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    dd {
      margin: 0;
      font-size: var(--text-lg);
      font-weight: 700;
      font-variant-numeric: tabular-nums;
    }

    .past-due {
      color: var(--danger);
    }
  `,
})
export class VlmPaymentFigures {
  /**
   * May be left undefined, for instance before a list has loaded; the labels then stand with
   * dashes.
   */
  readonly figures = input<PaymentFigures>();
  protected readonly conversionRate = computed(() => {
    const rate = this.figures()?.conversionRate;
    // The loose comparison catches both null and undefined but lets 0 through, so a rate of zero
    // reads "0.0%" and not dashes. The rate is taken as a percentage already and is not
    // multiplied: 37.46 becomes "37.5%".
    return rate == null ? '––' : `${rate.toFixed(1)}%`;
  });
}
