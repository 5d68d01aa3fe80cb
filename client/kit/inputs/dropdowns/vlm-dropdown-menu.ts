import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { CaptionMenuBase } from './caption-menu-base';

@Component({
  selector: 'vlm-dropdown-menu',
  imports: [NgTemplateOutlet, VlmPopper],
  templateUrl: './caption-menu.html',
  styleUrl: './caption-menu.scss',
})
export class VlmDropdownMenu extends CaptionMenuBase {
  override readonly options = input<readonly Modifier[]>([]);

  protected override readonly block = 'vlm-dropdown-menu';
  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownMenuPopover');

  override close(): void {
    super.close(false);
  }
}
