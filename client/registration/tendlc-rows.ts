/*
 * Lays out label and value pairs as a description list, in two columns that fold into one on
 * narrow screens. An empty or undefined value shows as a dash, so callers can pass missing data as
 * it is.
 */
import { Component, input } from '@angular/core';

export type TendlcRow = readonly [label: string, value: string | undefined];

/** What has been submitted, as labels and values. */
@Component({
  selector: 'vlm-tendlc-rows',
  template: `
    <dl>
      @for (row of rows(); track row[0]) {
        <div>
          <dt>{{ row[0] }}</dt>
          <dd>{{ row[1] || '–' }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      margin: 0;
    }

    div {
      display: grid;
      grid-template-columns: minmax(0, 2fr) minmax(0, 3fr);
      gap: var(--space-4);
      padding: var(--space-2) 0;
      border-top: 1px solid var(--line);
    }

    dt {
      color: var(--text-muted);
    }

    dd {
      margin: 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    @media (width <= 576px) {
      div {
        grid-template-columns: 1fr;
        gap: 0;
      }
    }
  `,
})
export class TendlcRows {
  readonly rows = input.required<readonly TendlcRow[]>();
}
