/*
 * Lets a time be picked in a dropdown and reports it once it is applied. The selector writes
 * presets to a draft, and the Apply button emits that draft. A custom range skips the draft and is
 * emitted at once. Opening or closing the dropdown sets the draft back to the applied choice.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDropdownExpander2 } from '../../kit/inputs/dropdowns/vlm-dropdown-expander2';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { ReviewTimeChoice } from '../review-time-filter';
import { timeCaption } from '../review-time-filter';
import { VlmReviewTimeSelector } from './review-time-selector';

/** The menu in which a list of reviews is narrowed by time. */
@Component({
  selector: 'vlm-review-time-menu',
  imports: [VlmButton2, VlmDropdownExpander2, VlmItemCancel, VlmItemsSlot, VlmReviewTimeSelector],
  template: `
    <vlm-dropdown-expander2 [caption]="'Time: ' + timeCaption(choice())" (onToggle)="draft.set(choice())">
      <ng-template vlmItemsSlot>
        <div>
          <vlm-review-time-selector [choice]="draft()" (onChange)="choose($event)" />
          <vlm-button2 class="vlm-solid" vlmItemCancel (onClick)="onApply.emit(draft())">Apply</vlm-button2>
        </div>
      </ng-template>
    </vlm-dropdown-expander2>
  `,
  styles: `
    div {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-2) var(--space-4);
    }
  `,
})
export class VlmReviewTimeMenu {
  readonly choice = input.required<ReviewTimeChoice>();
  /**
   * Fired from two places: by Apply with the draft, and by choose with a custom range.
   */
  readonly onApply = output<ReviewTimeChoice>();

  /** Chosen in the open menu, and forgotten unless it is applied. */
  protected readonly draft = linkedSignal(this.choice);
  protected readonly timeCaption = timeCaption;

  /**
   * With 'mtd' the draft changes and the list outside stays as it was until Apply; with 'custom'
   * the days go straight out, as no Apply button is left to press.
   */
  protected choose(choice: ReviewTimeChoice): void {
    // The dialog for the days has closed the menu.
    if (choice.time === 'custom') this.onApply.emit(choice);
    else this.draft.set(choice);
  }
}
