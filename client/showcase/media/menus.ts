import { Component, signal } from '@angular/core';
import { VlmButtonMenu } from '../../kit/popups/vlm-button-menu';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmButtonPopupPanel } from '../../kit/popups/vlm-button-popup-panel';
import { VlmEmojiPopup } from '../../kit/popups/vlm-emoji-popup';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { VlmMobilePopupWrapper } from '../../kit/popups/vlm-mobile-popup-wrapper';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-menus',
  imports: [
    Sample,
    VlmButtonMenu,
    VlmButtonMenuPanel,
    VlmButtonPopupPanel,
    VlmEmojiPopup,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmItemsSlot2,
    VlmMobilePopupWrapper,
    VlmPopperTooltip,
  ],
  templateUrl: './menus.html',
  styles: `
    .vlm-rows {
      width: min(100%, 360px);
      height: 170px;
      border: 1px solid var(--line);
      border-radius: var(--radius-sm);
      overflow: auto;

      > div {
        display: flex;
        align-items: center;
        justify-content: space-between;
        padding: var(--space-1) var(--space-2) var(--space-1) var(--space-4);
        border-bottom: 1px solid var(--line);
      }
    }

    .vlm-panel {
      display: grid;
      gap: var(--space-3);
      min-width: 280px;
      padding: var(--space-4);
    }
  `,
})
export class Menus {
  protected readonly rows = ['Recall', 'Braces', 'Insurance', 'New patient', 'VIP', 'Payment plan'];
  protected readonly chosen = signal('');
}
