/*
 * Renders a heading button that shows or hides the content projected into it. A click writes the
 * opposite of the current state into the model, so a parent with a two-way binding learns of the
 * change and can also fold the panel itself.
 */
import { Component, input, model } from '@angular/core';

/** A part of a report's page that folds away. */
@Component({
  selector: 'vlm-report-panel',
  template: `
    <h2>
      <button type="button" [attr.aria-expanded]="isExpanded()" (click)="isExpanded.set(!isExpanded())">
        {{ caption() }}
        <i class="fal" aria-hidden="true" [class]="isExpanded() ? 'fa-angle-up' : 'fa-angle-down'"></i>
      </button>
    </h2>
    @if (isExpanded()) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-3);
    }

    h2 {
      font-size: var(--text-md);
    }

    button {
      display: flex;
      align-items: center;
      gap: var(--space-2);
      min-height: var(--control);
      padding: 0;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      font-weight: 700;

      &:hover {
        color: var(--accent);
      }
    }
  `,
})
export class VlmReportPanel {
  readonly caption = input.required<string>();
  /**
   * Folded unless bound. Folding takes the content out of the page, but its components still
   * exist, because the parent creates what it projects.
   */
  readonly isExpanded = model(false);
}
