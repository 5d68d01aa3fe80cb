import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { ControlErrors } from '../control/control-errors';
import { optionalNumber } from '../control/input-transforms';
import { DropdownBase } from './dropdown-base';

const under: readonly Modifier[] = [
  { name: 'offset', options: { offset: [0, 0] } },
  { name: 'flip', options: { rootBoundary: 'document' } },
];

/** A compact picker. */
@Component({
  selector: 'vlm-dropdown',
  imports: [ControlErrors, VlmPopper],
  templateUrl: './vlm-dropdown.html',
  styleUrl: './vlm-dropdown.scss',
  host: { '[class.vlm-disabled]': 'disabled()' },
})
export class VlmDropdown<T> extends DropdownBase<T> {
  readonly placeholder = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly tabNum = input(undefined, { transform: optionalNumber });
  /** On phones and small tablets a click opens nothing. */
  readonly supressMobile = input(false, { transform: booleanAttribute });
  override readonly options = input(under);

  protected readonly name = computed(() => this.ariaLabel() ?? (this.notEmpty ? this.placeholder() : undefined));
  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownPopover');

  override open(): void {
    if (!this.disabled()) super.open();
  }
}
