import { Component } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';

/** A minus that turns into a plus while the section is collapsed. */
@Component({
  selector: 'vlm-collapse-toggler',
  template: `
    <button
      type="button"
      class="vlm-collapse-toggler"
      [title]="title()"
      [class.collapsed]="isCollapsed()"
      [attr.aria-expanded]="!isCollapsed()"
      (click)="toggleCollapse()"
    >
      <i class="fal fa-minus vlm-collapse-toggler_icon1"></i>
      <i class="fal fa-minus vlm-collapse-toggler_icon2"></i>
    </button>
  `,
  styleUrl: './collapse.scss',
})
export class VlmCollapseToggler extends CollapseTogglerBase {}
