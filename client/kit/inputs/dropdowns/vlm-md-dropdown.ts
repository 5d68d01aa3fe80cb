import { Component, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { ControlErrors } from '../control/control-errors';
import { VlmDropdown } from './vlm-dropdown';

/** The open list lies over the field and the empty line above it. */
const over: readonly Modifier[] = [{ name: 'offset', options: { offset: [0, -75] } }];

/** The picker that looks like the labelled text inputs. */
@Component({
  selector: 'vlm-md-dropdown',
  imports: [ControlErrors, VlmPopper],
  templateUrl: './vlm-dropdown.html',
  styleUrl: './vlm-dropdown.scss',
})
export class VlmMdDropdown<T> extends VlmDropdown<T> {
  override readonly options = input(over);

  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmMdDropDownPopover');
}
