/*
 * Offers two buttons and keeps the choice between them as one boolean. Each button compares it
 * with its own $last, so the first stands for false and the second for true; a click stores the
 * $last of the button pressed.
 */
import { Component, input, model } from '@angular/core';

/** The two ways in which a report can be read. */
@Component({
  selector: 'vlm-report-tabs',
  template: `
    @for (name of names(); track name) {
      <button
        type="button"
        [class.selected-tab]="second() === $last"
        [attr.aria-pressed]="second() === $last"
        (click)="second.set($last)"
      >
        {{ name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-5);
      margin-bottom: var(--space-4);
      border-bottom: 1px solid var(--line);
    }

    button {
      min-height: var(--control);
      padding: 0;
      border: 0;
      border-bottom: 3px solid transparent;
      background: none;
      color: var(--text-muted);
      font-weight: 700;

      &:hover {
        color: var(--text);
      }
    }

    .selected-tab {
      border-bottom-color: var(--accent);
      color: var(--accent);
    }
  `,
})
export class VlmReportTabs {
  /**
   * The two must differ, because the loop tracks the buttons by name.
   */
  readonly names = input.required<readonly [string, string]>();
  /**
   * The first tab unless bound. A click on the tab already chosen sets an equal value, which emits
   * nothing.
   */
  readonly second = model(false);
}
