import { Component } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';

/** A plus while the section is collapsed, a minus while it is open. */
@Component({
  selector: 'vlm-collapse-toggler-plus',
  template: `
    <button
      type="button"
      class="vlm-collapse-toggler-plus"
      [title]="title()"
      [class.collapsed]="isCollapsed()"
      [attr.aria-expanded]="!isCollapsed()"
      (click)="toggleCollapse()"
    >
      <i class="far fa-plus vlm-collapse-toggler_icon2"></i>
      <i class="far fa-minus vlm-collapse-toggler_icon1"></i>
    </button>
  `,
  styleUrl: './collapse.scss',
})
export class VlmCollapseTogglerPlus extends CollapseTogglerBase {}
