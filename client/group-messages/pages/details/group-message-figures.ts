/*
 * Lays out named numbers in a grid that fits as many columns as the width allows. The host passes
 * the list ready-made, and each figure shows its share only if it has one. Nothing is calculated
 * here.
 */
import { Component, input } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';

export interface Figure {
  /**
   * Also identifies the figure when the list is drawn again, so names must be unique within a
   * list.
   */
  name: string;
  value: number;
  /** Of the whole, in percent. */
  share?: number;
}

/** Figures of a group message, side by side. */
@Component({
  selector: 'vlm-group-message-figures',
  imports: [NumberPipe],
  template: `
    <dl>
      @for (figure of figures(); track figure.name) {
        <div>
          <dt>{{ figure.name }}</dt>
          <dd>
            {{ figure.value | vlmNumber }}
            @if (figure.share !== undefined) {
              <small>{{ figure.share | vlmNumber: '1.0-1' }}%</small>
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(130px, 1fr));
      gap: var(--space-4);
      margin: 0;
      font-variant-numeric: tabular-nums;
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    dd {
      margin: 0;
      font-size: var(--text-lg);
      font-weight: 700;
    }

    small {
      color: var(--text-muted);
      font-size: var(--text-sm);
      font-weight: 400;
    }
  `,
})
export class GroupMessageFigures {
  /**
   * A share of 0 is shown as 0%, because the template leaves out only undefined ones.
   */
  readonly figures = input.required<readonly Figure[]>();
}
