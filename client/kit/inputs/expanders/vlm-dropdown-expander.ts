import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { ExpanderBase } from './expander-base';

@Component({
  selector: 'vlm-dropdown-expander',
  imports: [NgTemplateOutlet],
  template: `
    <div
      class="vlm-dropdown-expander"
      [class.vlm-dropdown-expander__opened]="isOpened()"
      [class.vlm-dropdown-expander__closing]="isClosing()"
    >
      <button
        type="button"
        class="dropdown-expander__header"
        [attr.aria-expanded]="isOpened()"
        (click)="toggle(!isOpened())"
      >
        <span class="dropdown-expander__title">
          <ng-container
            [ngTemplateOutlet]="headerSlot()?.templateRef ?? null"
            [ngTemplateOutletContext]="headerContext()"
          />
        </span>
        <i class="fal fa-angle-down dropdown-expander__arrow" aria-hidden="true"></i>
      </button>
      <div class="dropdown-expander__content">
        <div class="menu__items">
          @if (isDrawn()) {
            <ng-container [ngTemplateOutlet]="itemsSlot()?.templateRef ?? null" />
          }
        </div>
      </div>
    </div>
  `,
  styleUrl: './expander.scss',
})
export class VlmDropdownExpander extends ExpanderBase {}
