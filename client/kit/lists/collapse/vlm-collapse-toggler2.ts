import { Component, input } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';
import { foldElement } from './fold-element';

/** An arrow, which can also mark the collapsed element for its screen to fold. */
@Component({
  selector: 'vlm-collapse-toggler2',
  template: `
    <button
      type="button"
      class="vlm-collapse-toggler2"
      [title]="title()"
      [class.collapsed]="isCollapsed()"
      [attr.aria-expanded]="!isCollapsed()"
      (click)="toggleCollapse()"
    >
      <i class="fal fa-angle-down collapse-toggler2__icon"></i>
    </button>
  `,
  styleUrl: './collapse.scss',
})
export class VlmCollapseToggler2 extends CollapseTogglerBase {
  readonly collapseElementId = input<string>();

  constructor() {
    super();
    foldElement(this.collapseElementId, this.isCollapsed, 'vlm-collapsed2');
  }
}
