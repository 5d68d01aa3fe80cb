import { Component, output } from '@angular/core';
import { VlmButton2 } from '../dialogs/buttons/vlm-button2';

/** Stands in the place of what could not be loaded: `<vlm-load-failed (onRetry)="…">The tags could not be loaded.</…>` */
@Component({
  selector: 'vlm-load-failed',
  imports: [VlmButton2],
  template: `
    <p><ng-content /></p>
    <vlm-button2 class="vlm-outline" (onClick)="onRetry.emit()">Try again</vlm-button2>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      gap: var(--space-4);
      padding: var(--space-5) var(--space-4);
      color: var(--text-muted);
      text-align: center;
    }
  `,
  host: { role: 'alert' },
})
export class VlmLoadFailed {
  readonly onRetry = output();
}
