import { Component, input, output } from '@angular/core';
import { VlmButton2 } from '../dialogs/buttons/vlm-button2';
import { VlmSpinner } from '../dialogs/spinners/vlm-spinner';

/** Stands where something is being loaded, or could not be. */
@Component({
  selector: 'vlm-late-notice',
  imports: [VlmButton2, VlmSpinner],
  template: `
    @if (hasFailed()) {
      <p role="alert">This could not be loaded. Please check your connection.</p>
      <vlm-button2 class="vlm-outline" (onClick)="again.emit()">Try again</vlm-button2>
    } @else {
      <vlm-spinner class="vlm-small-spinner" [show]="true" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      place-items: center;
      gap: var(--space-3);
      height: 100%;
      min-height: 120px;
      padding: var(--space-4);
      color: var(--text-muted);
      text-align: center;
    }

    // What comes at once needs no word of it.
    vlm-spinner {
      animation: appear 0.1s 0.3s backwards;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class LateNotice {
  readonly hasFailed = input(false);
  readonly again = output();
}
