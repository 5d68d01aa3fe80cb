/*
 * Draws a button around the projected heading text and flips a two-way open state on each click.
 * It hides nothing itself: the screen binds the state and shows or drops the section. The arrow
 * turns by the same aria-expanded attribute that assistive technology reads.
 */
import { Component, model } from '@angular/core';

/** The heading of a section that it folds away: `<h2><vlm-fold-heading [(isOpen)]="isOpen">History</vlm-fold-heading></h2>`. */
@Component({
  selector: 'vlm-fold-heading',
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <i class="fas fa-chevron-down" aria-hidden="true"></i><ng-content />
    </button>
  `,
  styles: `
    button {
      display: inline-flex;
      align-items: center;
      gap: var(--space-2);
      min-height: var(--control);
      padding: 0;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: inherit;
      font-weight: inherit;
      text-align: start;
    }

    i {
      width: 16px;
      color: var(--text-muted);
      font-size: var(--text-sm);
      transition: transform var(--fast);
    }

    button[aria-expanded='false'] i {
      transform: rotate(-90deg);
    }
  `,
})
export class VlmFoldHeading {
  /**
   * Starts open when unbound; each click also reports the new value to a bound screen.
   */
  readonly isOpen = model(true);
}
