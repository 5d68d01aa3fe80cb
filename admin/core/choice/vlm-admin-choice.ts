import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { VlmDropdownMenuBlack } from '@client/kit/inputs/dropdowns/vlm-dropdown-menu-black';
import { VlmItemApply } from '@client/kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '@client/kit/popups/vlm-items-slot';

export interface Choice {
  id?: number | string | boolean;
  name: string;
}

/** A menu with one chosen entry. The screen keeps the id, also one that the menu does not have, which then shows. */
@Component({
  selector: 'vlm-admin-choice',
  imports: [VlmDropdownMenuBlack, VlmItemApply, VlmItemsSlot],
  template: `
    @if (!hideLabel()) {
      <span class="vlm-admin-choice__label" aria-hidden="true">{{ label() }}</span>
    }
    <vlm-dropdown-menu-black
      [aria-label]="label()"
      [class.vlm-unset]="!selected()"
      [caption]="shown()"
      (onApply)="choose.emit($any($event))"
    >
      <ng-template vlmItemsSlot>
        @for (item of items(); track item.id) {
          <button
            type="button"
            class="vlm-menu-item"
            [class.dropdown-menu-black__item-selected]="item === selected()"
            [attr.aria-current]="item === selected() || null"
            [vlmItemApply]="item"
          >
            {{ item.name }}
          </button>
        }
      </ng-template>
    </vlm-dropdown-menu-black>
  `,
  styles: `
    :host {
      display: inline-grid;
      gap: var(--space-1);
      min-width: 0;
    }

    .vlm-admin-choice__label {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    .vlm-unset {
      --text: var(--text-muted);
    }
  `,
})
export class VlmAdminChoice<T extends Choice> {
  readonly label = input.required<string>();
  readonly hideLabel = input(false, { transform: booleanAttribute });
  readonly items = input.required<readonly T[]>();
  readonly selectedId = input<T['id'] | null>();
  /** In place of the chosen entry's name. */
  readonly caption = input<string>();
  readonly placeholder = input('');
  readonly choose = output<T>();

  protected readonly selected = computed(() => this.items().find(({ id }) => id === (this.selectedId() ?? undefined)));
  protected readonly shown = computed(
    () => this.caption() ?? this.selected()?.name ?? (this.placeholder() || String(this.selectedId() ?? '')),
  );
}
