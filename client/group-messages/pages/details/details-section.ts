/*
 * Shows a heading and a summary in a button that folds and unfolds the section. The state lives in
 * a two-way model, so the host sets it first and hears of each click. The content is projected in
 * either state, and only the arrow and `aria-expanded` change here; the host therefore has to
 * leave its content out while the section is folded.
 */
import { Component, input, model } from '@angular/core';

/** A part of a page that is folded away until somebody wants it. Its head says the most important of it. */
@Component({
  selector: 'vlm-details-section',
  template: `
    <h2>
      <button type="button" [attr.aria-expanded]="!isCollapsed()" (click)="isCollapsed.set(!isCollapsed())">
        <i class="far" [class]="isCollapsed() ? 'fa-angle-right' : 'fa-angle-down'" aria-hidden="true"></i>
        {{ heading() }} <small>{{ summary() }}</small>
      </button>
    </h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      margin-top: var(--space-3);
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      background: var(--surface);
    }

    button {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      width: 100%;
      min-height: 52px;
      padding-inline: var(--space-4);
      border: 0;
      border-radius: var(--radius-md);
      background: none;
      font-size: var(--text-md);
      font-weight: 700;
      text-align: start;

      &:hover {
        background: var(--surface-hover);
      }
    }

    i {
      width: 14px;
    }

    small {
      margin-left: auto;
      color: var(--text-muted);
      font-size: var(--text-sm);
      font-weight: 400;
      font-variant-numeric: tabular-nums;
    }
  `,
})
export class DetailsSection {
  readonly heading = input.required<string>();
  readonly summary = input('');
  /**
   * Required, so each host decides whether its section starts open or folded.
   */
  readonly isCollapsed = model.required<boolean>();
}
