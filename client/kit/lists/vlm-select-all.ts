/*
 * A checkbox with an optional menu that offers the same two choices, usable as a form control.
 * Both ways set innerValue first and then meet in toggleChecked, which passes the value to the
 * form and emits onToggle. It holds no rows: the host acts on the event and gives isPartial back.
 */
import { booleanAttribute, Component, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { moveThroughMenu } from '../popups/menu-keys';
import { VlmPopper } from '../popups/vlm-popper';
import { VlmPopperService } from '../popups/vlm-popper-service';
import { ValueAccessorBase } from '../inputs/control/value-accessor-base';
import { VlmCheckbox } from '../inputs/switches/vlm-checkbox';

interface Choice {
  value: boolean;
  text: string;
}

/** The box over a list whose rows can be selected. Its screen selects them. */
@Component({
  selector: 'vlm-select-all',
  imports: [FormsModule, VlmCheckbox, VlmPopper],
  template: `
    <div class="vlm-select-all" [class.selector-opened]="isSelectorOpened()" [class.partial]="isPartial()">
      <div class="select-all__selector">
        <div class="select-all__selected">
          <vlm-checkbox
            className="vlm-inline"
            [caption]="caption()"
            [aria-label]="isPartial() ? 'Select All, partly selected' : 'Select All'"
            [ngModel]="innerValue"
            (ngModelChange)="innerValue = $event; toggleChecked()"
          />
          @if (showDropdown()) {
            <button
              type="button"
              class="select-all__toggler"
              placement="bottom-start"
              title="Select"
              [vlmPopper]="menu"
              [popperId]="popoverId"
              (onPopperShow)="toggleSelector($event)"
            >
              <i class="fas fa-caret-down popover-toggle__icon"></i>
            </button>
            <div #menu class="select-all__menu">
              @for (choice of choices; track choice) {
                <button type="button" class="vlm-menu-item select-all__selector-row" (click)="selectValue(choice)">
                  {{ choice.text }}
                </button>
              }
            </div>
          }
        </div>
      </div>
    </div>
  `,
  styleUrl: './vlm-select-all.scss',
  host: { '(keydown)': 'moveThroughMenu($event)' },
})
export class VlmSelectAll extends ValueAccessorBase<boolean> {
  /** Some rows are selected, but not all. Changes only the look. */
  readonly isPartial = input(false, { transform: booleanAttribute });
  readonly caption = input<string>();
  readonly showDropdown = input(true, { transform: booleanAttribute });
  /** Also when the value stays the same: the rows may have changed since. */
  readonly onToggle = output<boolean>();

  /**
   * Follows the menu's popper through toggleSelector and only drives a class. Setting it does not
   * open the menu.
   */
  readonly isSelectorOpened = signal(false);
  protected readonly choices: readonly Choice[] = [
    { value: true, text: 'Select All' },
    { value: false, text: 'Select None' },
  ];
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly moveThroughMenu = moveThroughMenu;
  /**
   * Must stay above popoverId, whose initializer uses it: fields are set in the order written.
   */
  private readonly vlmPopperService = inject(VlmPopperService);
  /**
   * Ties the popper in the template to the call in selectValue, so that a choice closes the menu
   * of this very box.
   */
  readonly popoverId = this.vlmPopperService.createRandomId('vlmSelectAll');

  toggleSelector(isOpened: boolean): void {
    this.isSelectorOpened.set(isOpened);
  }

  /**
   * Expects innerValue to hold the new value already, as it takes none itself. The checkbox's
   * handler assigns it just before the call.
   */
  toggleChecked(): void {
    this.valueChanged();
    this.onToggle.emit(this.innerValue);
  }

  /**
   * Does not compare with the old value: "Select None" on a box that is already false still emits
   * false, which clears rows selected one by one.
   */
  selectValue({ value }: Choice): void {
    this.vlmPopperService.showPopper(this.popoverId, false);
    this.innerValue = value;
    this.toggleChecked();
  }
}
