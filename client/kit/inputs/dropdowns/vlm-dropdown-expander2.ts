import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { Modifier } from '../../popups/anchored-panel';
import { VlmPopper } from '../../popups/vlm-popper';
import { CaptionMenuBase } from './caption-menu-base';

const under: readonly Modifier[] = [
  { name: 'offset', options: { offset: [0, 10] } },
  { name: 'flip', options: { rootBoundary: 'document' } },
];

/** A filter menu, whose caption tells what is chosen. */
@Component({
  selector: 'vlm-dropdown-expander2',
  imports: [NgTemplateOutlet, VlmPopper],
  templateUrl: './caption-menu.html',
  styleUrl: './caption-menu.scss',
})
export class VlmDropdownExpander2 extends CaptionMenuBase {
  override readonly options = input(under);

  protected override readonly block = 'vlm-dropdown-expander2';
  protected override readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownExpanderPopover');
}
