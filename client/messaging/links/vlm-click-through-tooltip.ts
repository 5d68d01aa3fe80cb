/*
 * Shows a given text with a close button beside it. It keeps no open or closed state: a click
 * merely emits onCancel, and the text stays until the parent takes the component away. The styles
 * let a long address wrap anywhere and select it whole on a click.
 */
import { Component, input, output } from '@angular/core';

/** A text that is too long for its line, in a box of its own. */
@Component({
  selector: 'vlm-click-through-tooltip',
  template: `
    <span>{{ request() }}</span>
    <button type="button" title="Close" (click)="cancel()">
      <i class="fal fa-xmark" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    @use '../../kit/dialogs/buttons/icon-button';

    :host {
      display: flex;
      align-items: flex-start;
      gap: var(--space-2);
      padding: var(--space-2) var(--space-2) var(--space-2) var(--space-3);
      border-radius: var(--radius-sm);
      background: var(--surface-sunken);
      font-size: var(--text-sm);
    }

    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
      user-select: all;
    }

    button {
      @include icon-button.icon-button(20px);

      flex: none;
    }
  `,
})
export class VlmClickThroughTooltip {
  readonly request = input('');
  readonly onCancel = output();

  protected cancel(): void {
    this.onCancel.emit();
  }
}
