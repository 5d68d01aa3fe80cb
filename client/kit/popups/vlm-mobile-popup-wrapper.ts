import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, contentChild, input, signal } from '@angular/core';
import { VlmBackButton } from '../../core/platform/directives/vlm-back-button';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import type { Modifier, Placement } from './anchored-panel';
import { beside } from './panel-defaults';
import { PopupContainer } from './popup-container';
import { VlmItemsSlot2 } from './vlm-items-slot2';
import { VlmPopper } from './vlm-popper';
import { VlmPopperIgnore } from './vlm-popper-ignore';

/** Shows its first slot in place; on phones a tap on that opens the second slot as a sheet. */
@Component({
  selector: 'vlm-mobile-popup-wrapper',
  imports: [NgTemplateOutlet, VlmPopper, VlmPopperIgnore, VlmBackButton, VlmMobileSwipe],
  templateUrl: './vlm-mobile-popup-wrapper.html',
  styleUrl: './vlm-mobile-popup-wrapper.scss',
  host: { '(window:resize)': 'isPhone.set(screenUtilService.isMobile())' },
})
export class VlmMobilePopupWrapper extends PopupContainer {
  readonly dropDownMenuId = input<string>();
  override readonly buttonPopupPlacement = input<Placement>('top-start');
  override readonly options = input<readonly Modifier[]>(beside);

  override readonly popoverId = computed(() => this.dropDownMenuId() || this.ownId);
  protected override readonly closingTime = 500;
  protected readonly isPhone = signal(this.screenUtilService.isMobile());
  protected readonly popupSlot = contentChild(VlmItemsSlot2);
  private readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownMenuPopover');

  protected openByKey(event: Event): void {
    if (!this.isPhone()) return;
    // The space bar would scroll the page.
    event.preventDefault();
    this.open();
  }
}
