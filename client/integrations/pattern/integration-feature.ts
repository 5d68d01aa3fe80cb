/*
 * Draws one row as a button whose mark depends on `isSet`, and tells its parent when it is
 * pressed. The mark is hidden from screen readers, which get the same in words after the projected
 * name. The row takes its columns from the grid around it by `subgrid`, so it has to stand
 * directly in one.
 */
import { Component, computed, input, output } from '@angular/core';

/** One thing that an integration does, and the way to its settings. */
@Component({
  selector: 'vlm-integration-feature',
  template: `
    <button type="button" (click)="onOpen.emit()">
      <i [class]="mark()" aria-hidden="true"></i>
      <span
        ><ng-content />
        @if (isSet() !== undefined) {
          <span class="vlm-visually-hidden">({{ isSet() ? 'enabled' : 'not enabled' }})</span>
        }
      </span>
      <i class="far fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host,
    button {
      display: grid;
      grid-column: 1 / -1;
      grid-template-columns: subgrid;
    }

    button {
      position: relative;
      align-items: center;
      min-height: var(--field);
      padding: var(--space-2) 0;
      border: 0;
      border-bottom: 1px solid var(--line);
      background: none;
      text-align: start;
      transition: background var(--fast);

      &:hover {
        background: var(--surface-hover);
      }
    }

    button > span {
      padding-inline-end: var(--space-5);
    }

    i {
      color: var(--text-muted);
      text-align: center;
    }

    .fa-chevron-right {
      position: absolute;
      inset-inline-end: var(--space-2);
    }

    .feature__set {
      color: var(--success);
    }
  `,
})
export class IntegrationFeature {
  /** Neither for what is no feature itself, such as the way to a new one. */
  readonly isSet = input<boolean>();
  /**
   * Carries no value; the parent knows which row it has bound.
   */
  readonly onOpen = output();
  /**
   * Asks for `undefined` first, because that is falsy too and would otherwise get the empty circle
   * of a feature that is not enabled.
   */
  protected readonly mark = computed(() => {
    if (this.isSet() === undefined) return 'fas fa-circle-plus';
    return this.isSet() ? 'fas fa-circle-check feature__set' : 'far fa-circle';
  });
}
