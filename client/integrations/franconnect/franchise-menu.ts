/*
 * Shows a dropdown of franchise checkboxes that works on a draft of the assigned ids. Toggling the
 * menu copies the assigned ids to the draft, the checkboxes and "All" change only that draft, and
 * applying emits it to the parent. The button's caption follows the assigned ids rather than the
 * draft, so it changes only when the parent passes a new list.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDropdownMenu } from '../../kit/inputs/dropdowns/vlm-dropdown-menu';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmSelectAll } from '../../kit/lists/vlm-select-all';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { FranconnectFranchise } from './franconnect-dto';

/**
 * Null is an ordinary id here: it can be ticked, counted and emitted like any number.
 */
type Ids = readonly (number | null)[];

/** Chooses the franchises of a dashboard; nothing has changed before "Select". */
@Component({
  selector: 'vlm-franchise-menu',
  imports: [
    FormsModule,
    VlmButton2,
    VlmCheckbox,
    VlmDropdownMenu,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmSelectAll,
  ],
  template: `
    <vlm-dropdown-menu
      position="fixed"
      [caption]="caption()"
      [aria-label]="label()"
      (onToggle)="ticked.set(assigned())"
      (onApply)="onSelect.emit(ticked())"
    >
      <ng-template vlmItemsSlot>
        <div class="franchises">
          <vlm-select-all
            caption="All"
            [showDropdown]="false"
            [isPartial]="count() > 0 && count() < franchises().length"
            [ngModel]="count() === franchises().length"
            (onToggle)="tickAll($event)"
          />
          @for (franchise of franchises(); track franchise.franchiseId) {
            <vlm-checkbox
              [caption]="franchise.franchiseName"
              [ngModel]="ticked().includes(franchise.franchiseId)"
              (ngModelChange)="tick(franchise, $event)"
            />
          }
          <div class="franchises__buttons">
            <button type="button" class="vlm-link" vlmItemCancel>Cancel</button>
            <vlm-button2 class="vlm-solid" [vlmItemApply]="true">Select</vlm-button2>
          </div>
        </div>
      </ng-template>
    </vlm-dropdown-menu>
  `,
  styles: `
    .franchises {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-4);
    }

    .franchises__buttons {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
  `,
})
export class FranchiseMenu {
  readonly label = input<string>();
  readonly franchises = input.required<readonly FranconnectFranchise[]>();
  /** Also some that are not among the franchises; they stay. */
  readonly assigned = input.required<Ids>();
  readonly onSelect = output<Ids>();

  /**
   * The draft may hold ids that have no checkbox, since it is copied whole from the assigned ids
   * and emitted whole.
   */
  protected readonly ticked = signal<Ids>([]);
  /**
   * Only ids with a checkbox count, otherwise "All" would show a wrong state. With franchises null
   * and 501 and a draft of [501, 900], the count is 1 of 2, which makes "All" partial.
   */
  protected readonly count = computed(() => this.known(this.ticked()).length);
  /**
   * Names appear in the order of the franchises, not of ticking. When no assigned id is known the
   * joined text is empty, and "Assign" takes its place.
   */
  protected readonly caption = computed(
    () =>
      this.known(this.assigned())
        .map(({ franchiseName }) => franchiseName)
        .join(', ') || 'Assign',
  );

  protected tick({ franchiseId }: FranconnectFranchise, isTicked: boolean): void {
    this.ticked.update((ids) => {
      // The id is removed first in both cases, so ticking it twice cannot store it twice. Ticking
      // 501 in [501, null] gives [null, 501]; the changed order is harmless, as mappingChanges
      // compares sets.
      const others = ids.filter((id) => id !== franchiseId);
      return isTicked ? [...others, franchiseId] : others;
    });
  }

  protected tickAll(isTicked: boolean): void {
    // Going through the listed franchises one at a time leaves unlisted ids alone: clearing [501,
    // 900] when only 501 is listed leaves [900].
    for (const franchise of this.franchises()) this.tick(franchise, isTicked);
  }

  private known(ids: Ids): FranconnectFranchise[] {
    return this.franchises().filter(({ franchiseId }) => ids.includes(franchiseId));
  }
}
