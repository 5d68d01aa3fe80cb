import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input, signal } from '@angular/core';
import type { Modifier, Placement } from './anchored-panel';
import { moveThroughMenu } from './menu-keys';
import { PopupContainer } from './popup-container';
import { VlmPopper } from './vlm-popper';

const OPENED = 'vlm-button-menu-panel__opened';

/** An icon button with a menu, such as the actions on a row of a list. */
@Component({
  selector: 'vlm-button-menu-panel',
  imports: [NgTemplateOutlet, VlmPopper],
  templateUrl: './vlm-button-menu-panel.html',
  styleUrl: './vlm-button-menu-panel.scss',
  host: { '(keydown)': 'moveThroughMenu($event)' },
})
export class VlmButtonMenuPanel extends PopupContainer {
  readonly icon = input('fal fa-ellipsis-vertical');
  readonly panelMenuId = input<string>();
  override readonly buttonPopupPlacement = input<Placement>('bottom-end');
  override readonly options = input<readonly Modifier[]>([]);

  override readonly popoverId = computed(() => this.panelMenuId() || this.ownId);
  protected override readonly closingTime = 400;
  /** Long lists have a menu a row, so the entries exist only while they are in sight. */
  protected readonly isShown = signal(false);
  protected readonly moveThroughMenu = moveThroughMenu;
  private readonly ownId = this.vlmPopperService.createRandomId('vlmButtonPanelMenuPopover');

  override toggle(isShown: boolean): void {
    this.isShown.set(isShown);
    super.toggle(isShown);
  }

  protected override entered(): void {
    super.entered();
    document.querySelector('.vlm-main-content__area')?.classList.add(OPENED);
  }

  protected override left(): void {
    super.left();
    document.querySelector('.vlm-main-content__area')?.classList.remove(OPENED);
  }
}
