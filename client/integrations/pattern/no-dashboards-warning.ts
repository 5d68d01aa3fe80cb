/*
 * Draws a warning with two buttons and leaves the decision to its parent. It keeps no state and
 * changes no dashboards: a click emits an output without a value, and the parent must then go on
 * or go back.
 */
import { Component, output } from '@angular/core';

/** Asks whoever has chosen no dashboard whether that is meant. */
@Component({
  selector: 'vlm-no-dashboards-warning',
  template: `
    <b>Warning: No dashboards were selected.</b>
    <p>Contacts will not sync until at least one dashboard is selected.</p>
    <button type="button" class="vlm-link" (click)="onContinue.emit()">Continue with no selections</button>
    <button type="button" class="vlm-link" (click)="onBack.emit()">Go back</button>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-5) 0;
      justify-items: center;
      text-align: center;
    }
  `,
  host: { role: 'alert' },
})
export class NoDashboardsWarning {
  readonly onContinue = output();
  readonly onBack = output();
}
