import { computed, Directive, input, signal } from '@angular/core';
import type { Placement } from '../../popups/anchored-panel';
import { moveThroughMenu } from '../../popups/menu-keys';
import { PopupContainer } from '../../popups/popup-container';

/** A button with a caption, and under it a panel that the screen fills. */
@Directive({ host: { '(keydown)': 'onKeydown($event)' } })
export abstract class CaptionMenuBase extends PopupContainer {
  readonly caption = input<string | null>();
  readonly dropDownMenuId = input<string>();
  override readonly buttonPopupPlacement = input<Placement>('bottom-start');

  /** The side on which the panel last opened. */
  readonly actualPlacement = signal<string | undefined>(undefined);
  override readonly popoverId = computed(() => this.dropDownMenuId() || this.ownId);
  protected override readonly closingTime = 500;
  protected abstract readonly ownId: string;
  /** The name of the menu's style classes. */
  protected abstract readonly block: string;
  protected readonly rootClass = computed(() => {
    const states = [this.isOpened() && '__opened', this.isOpenTransition() && '__opened-transition'];
    return [this.block, ...states.filter(Boolean).map((state) => `${this.block}${state}`)].join(' ');
  });

  placement(reported: string): void {
    this.actualPlacement.set(reported);
  }

  protected onKeydown(event: KeyboardEvent): void {
    const input = event.target instanceof HTMLInputElement ? event.target.type : undefined;
    // A search box among the entries needs its keys, and radio buttons are chosen by the arrows.
    if (!input || (input !== 'radio' && event.key.startsWith('Arrow'))) moveThroughMenu(event);
  }
}
