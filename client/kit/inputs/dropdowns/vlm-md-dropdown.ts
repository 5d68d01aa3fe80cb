import { Component, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { ControlErrors } from '../control/control-errors';
import { DropdownBase } from './dropdown-base';

/** The open list lies over the field and the empty line above it. */
const over: readonly Modifier[] = [{ name: 'offset', options: { offset: [0, -75] } }];

/** A picker that looks like the labelled text inputs. */
@Component({
  selector: 'vlm-md-dropdown',
  imports: [ControlErrors, VlmPopper],
  templateUrl: './vlm-md-dropdown.html',
  styleUrl: './vlm-md-dropdown.scss',
})
export class VlmMdDropdown<T> extends DropdownBase<T> {
  override readonly options = input(over);

  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmMdDropDownPopover');
}
