import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { CaptionMenuBase } from './caption-menu-base';

const fixedPlace: readonly Modifier[] = [
  { name: 'preventOverflow', options: { mainAxis: false, altAxis: false } },
  { name: 'flip' },
];

/** The menu of the staff portal. */
@Component({
  selector: 'vlm-dropdown-menu-black',
  imports: [NgTemplateOutlet, VlmPopper],
  templateUrl: './caption-menu.html',
  styleUrl: './caption-menu.scss',
})
export class VlmDropdownMenuBlack extends CaptionMenuBase {
  override readonly options = input(fixedPlace);

  protected override readonly block = 'vlm-dropdown-menu-black';
  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownMenuBlackPopover');

  override close(): void {
    super.close(false);
  }
}
