/*
 * Draws the common frame of the opt-in popups: a header with icon, title and close button, the
 * projected body, and a footer with a help link. Projected buttons land in the footer and other
 * content above it. Closing is merely announced through onClose, and the parent has to remove the
 * popup.
 */
import { Component, input, output } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';

/** The frame of what is said about a way of opting in. */
@Component({
  selector: 'vlm-tendlc-popup-frame',
  template: `
    <header>
      <i class="fas {{ icon() }}" aria-hidden="true"></i>
      <h3>{{ header() }}</h3>
      <button type="button" class="vlm-icon-button" aria-label="Close" (click)="onClose.emit()">
        <i class="fal fa-xmark"></i>
      </button>
    </header>
    <ng-content />
    <footer>
      <ng-content select="button" />
      <a target="_blank" rel="noopener" [href]="help + article()">Learn more in the Help Center</a>
    </footer>
  `,
  styles: `
    :host {
      display: grid;
      width: min(400px, 90vw);
      max-height: min(560px, 80vh);
      gap: var(--space-3);
      padding: var(--space-4);
      overflow: auto;
      font-size: var(--text-sm);
    }

    header {
      display: flex;
      align-items: center;
      gap: var(--space-3);

      > i {
        color: var(--accent);
      }
    }

    h3 {
      flex: 1;
      font-size: var(--text-md);
      line-height: 1.3;
    }

    footer {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
    }
  `,
})
export class TendlcPopupFrame {
  /**
   * The icon's own class, to which the template adds the style: 'fa-key' gives "fas fa-key".
   */
  readonly icon = input.required<string>();
  readonly header = input.required<string>();
  /**
   * Appended to the help address with nothing in between, so callers begin it with a slash.
   */
  readonly article = input.required<string>();
  readonly onClose = output();

  /**
   * Held in a field because a template reaches members of its component, not imports.
   */
  protected readonly help = AppConfig.zentoriaLink;
}
