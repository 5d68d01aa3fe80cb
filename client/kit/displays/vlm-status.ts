import { Component, input } from '@angular/core';

export type StatusTone = 'success' | 'warning' | 'danger' | 'info' | 'neutral';

/** A state in a word, such as a contact's or a payment's. */
@Component({
  selector: 'vlm-status',
  template: '<ng-content />',
  styles: `
    :host {
      display: inline-block;
      padding: 2px 9px;
      border-radius: var(--radius-pill);
      background: var(--surface-hover);
      color: var(--text-muted);
      font-size: var(--text-xs);
      font-weight: 700;
      line-height: 1.5;
      white-space: nowrap;
    }

    :host(.success) {
      background: var(--color-green-01);
      color: var(--color-green-07);
    }

    :host(.warning) {
      background: var(--color-orange-01);
      color: var(--color-orange-07);
    }

    :host(.danger) {
      background: var(--color-red-01);
      color: var(--color-red-07);
    }

    :host(.info) {
      background: var(--color-blue-01);
      color: var(--color-blue-07);
    }
  `,
  host: { '[class]': 'tone()' },
})
export class VlmStatus {
  readonly tone = input<StatusTone>('neutral');
}
