import { Component, input } from '@angular/core';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import type { UsageLine } from './usage-line';

/** A usage line below its name, which the screen puts into the card. */
@Component({
  selector: 'vlm-usage-card',
  imports: [NumberPipe],
  template: `
    <ng-content />
    <dl>
      <div>
        <dt>Total</dt>
        <dd>{{ line().total | vlmNumber: '1.0-0' }}</dd>
      </div>
      <div>
        <dt>Sent</dt>
        <dd>{{ line().sent | vlmNumber: '1.0-0' }}</dd>
      </div>
      <div>
        <dt>Received</dt>
        <dd>{{ line().received | vlmNumber: '1.0-0' }}</dd>
      </div>
      <div>
        <dt>Delivery Rate</dt>
        <dd>{{ line().deliveryRate | vlmNumber: '1.0-0' }}%</dd>
      </div>
    </dl>
  `,
  styles: `
    :host {
      width: 100%;
    }

    :host dl {
      display: grid;
      grid-template-columns: 1fr 1fr;
      font-variant-numeric: tabular-nums;
    }
  `,
  host: { class: 'vlm-admin-card' },
})
export class VlmUsageCard {
  readonly line = input.required<UsageLine>();
}
