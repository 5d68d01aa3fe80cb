import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { VlmBackButton } from '../../core/platform/directives/vlm-back-button';
import { VlmMobileSwipe } from '../../core/platform/directives/vlm-mobile-swipe';
import type { Modifier, Placement } from './anchored-panel';
import { beside } from './panel-defaults';
import { PopupContainer } from './popup-container';
import { VlmPopper } from './vlm-popper';

const FIXED_POSITION = 'vlm-show-fixed-position';

/** An icon button with a panel of options beside it. */
@Component({
  selector: 'vlm-button-popup-panel',
  imports: [NgTemplateOutlet, VlmPopper, VlmBackButton, VlmMobileSwipe],
  templateUrl: './vlm-button-popup-panel.html',
  styleUrl: './vlm-button-popup-panel.scss',
  host: { '[class.button-popup-panel__opened]': 'isOpened() || isStartOpen() || isOpenTransition()' },
})
export class VlmButtonPopupPanel extends PopupContainer {
  readonly icon = input<string>();
  /** Shown instead while `isSelected` is set. */
  readonly iconSelected = input<string>();
  /** The button holds a choice. */
  readonly isSelected = input(false);
  readonly dropDownMenuId = input<string>();
  override readonly buttonPopupPlacement = input<Placement>('top-start');
  override readonly options = input<readonly Modifier[]>(beside);
  readonly closeOnClickOutside = input(false);
  /** On phones the page makes room for the open panel. */
  readonly applyShowFixedPositionClass = input(true);

  /** A delayed opening was asked for. */
  readonly isStartOpen = signal(false);
  override readonly popoverId = computed(() => this.dropDownMenuId() || this.ownId);
  protected override readonly closingTime = 500;
  protected readonly iconClass = computed(() => (this.isSelected() && this.iconSelected()) || this.icon());
  private readonly ownId = this.vlmPopperService.createRandomId('vlmDropDownMenuPopover');
  private starting?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.starting));
  }

  /** Opens once the menu has gone from which the panel is opened. */
  openDelay(): void {
    this.isStartOpen.set(true);
    this.starting = setTimeout(() => this.open(), 20);
  }

  updatePosition(): void {
    this.vlmPopperService.updatePosition(this.popoverId());
  }

  override close(animate = true): void {
    clearTimeout(this.starting);
    this.isStartOpen.set(false);
    super.close(animate);
  }

  override toggle(isShown: boolean): void {
    this.isStartOpen.set(false);
    super.toggle(isShown);
  }

  protected override entered(): void {
    super.entered();
    if (this.applyShowFixedPositionClass() && this.screenUtilService.isMobile()) {
      document.querySelector('.vlm-main')?.classList.add(FIXED_POSITION);
    }
  }

  protected override left(): void {
    super.left();
    if (this.applyShowFixedPositionClass()) document.querySelector('.vlm-main')?.classList.remove(FIXED_POSITION);
  }
}
