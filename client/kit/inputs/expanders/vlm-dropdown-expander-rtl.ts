import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, inject, input } from '@angular/core';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { VlmRtlPanelService } from './vlm-rtl-panel-service';
import { VlmRtlPanelToggle } from './vlm-rtl-panel-toggle';
import { VlmHeaderSlot } from './vlm-header-slot';
import { VlmMobileHeaderSlot } from './vlm-mobile-header-slot';
import { VlmMobileItemsSlot } from './vlm-mobile-items-slot';
import { ExpanderBase } from './expander-base';
import { VlmRtlPanel } from './vlm-rtl-panel';

/** An expander that on phones opens a panel from the right instead. */
@Component({
  selector: 'vlm-dropdown-expander-rtl',
  imports: [NgTemplateOutlet, VlmHeaderSlot, VlmItemsSlot, VlmRtlPanel, VlmRtlPanelToggle],
  templateUrl: './vlm-dropdown-expander-rtl.html',
  styleUrl: './expander.scss',
})
export class VlmDropdownExpanderRtl extends ExpanderBase {
  readonly panelId = input.required<string>();

  protected readonly mobileHeaderSlot = contentChild(VlmMobileHeaderSlot);
  protected readonly mobileItemsSlot = contentChild(VlmMobileItemsSlot);
  private readonly screenUtilService = inject(ScreenUtilService);
  private readonly vlmRtlPanelService = inject(VlmRtlPanelService);

  override toggle(open: boolean): void {
    if (this.screenUtilService.isMobile()) this.vlmRtlPanelService.toggle(this.panelId(), open);
    super.toggle(open);
  }
}
