import { NgTemplateOutlet } from '@angular/common';
import { Component, contentChild, inject, input, signal } from '@angular/core';
import type { Modifier } from './anchored-panel';
import { moveThroughMenu } from './menu-keys';
import { VlmItemsSlot } from './vlm-items-slot';
import { VlmPopper } from './vlm-popper';
import { VlmPopperService } from './vlm-popper-service';

/** A caption whose menu is open while the pointer rests on either. */
@Component({
  selector: 'vlm-button-menu',
  imports: [NgTemplateOutlet, VlmPopper],
  template: `
    <div
      class="vlm-button-menu"
      popperTrigger="hover"
      placement="bottom-start"
      position="fixed"
      [class.vlm-button-menu__opened]="isOpened()"
      [vlmPopper]="items"
      [popperId]="popoverId"
      [popperModifiers]="modifiers"
      [closeDelay]="150"
      [closeOnPopper]="true"
      (onPopperShow)="isOpened.set($event)"
    >
      <button type="button" class="menu__button" (click)="vlmPopperService.showPopper(popoverId, true)">
        {{ caption() }} <i class="fal fa-angle-down menu__icon"></i>
      </button>
      <div #items class="menu__items">
        <ng-container [ngTemplateOutlet]="slot()?.templateRef ?? null" />
      </div>
    </div>
  `,
  styleUrl: './vlm-button-menu.scss',
  host: { '(keydown)': 'moveThroughMenu($event)' },
})
export class VlmButtonMenu {
  readonly caption = input<string>();

  protected readonly vlmPopperService = inject(VlmPopperService);
  protected readonly popoverId = this.vlmPopperService.createRandomId('buttonMenu');
  protected readonly isOpened = signal(false);
  protected readonly slot = contentChild(VlmItemsSlot);
  protected readonly moveThroughMenu = moveThroughMenu;
  protected readonly modifiers: readonly Modifier[] = [
    { name: 'preventOverflow', options: { mainAxis: true, rootBoundary: 'document' } },
    { name: 'offset', options: { offset: [0, 0] } },
  ];
}
