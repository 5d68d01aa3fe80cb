import { Component, input, output } from '@angular/core';
import { VlmSpinner } from '../dialogs/spinners/vlm-spinner';
import { VlmLoadFailed } from '../requests/vlm-load-failed';

/** Stands where something is being loaded, or could not be. */
@Component({
  selector: 'vlm-late-notice',
  imports: [VlmLoadFailed, VlmSpinner],
  template: `
    @if (hasFailed()) {
      <vlm-load-failed (onRetry)="again.emit()"
        >This could not be loaded. Please check your connection.</vlm-load-failed
      >
    } @else {
      <vlm-spinner class="vlm-small-spinner" [show]="true" />
    }
  `,
  styles: `
    :host {
      display: grid;
      place-content: center;
      height: 100%;
      min-height: 120px;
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
