import { Component } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';

/** A plus while the section is collapsed, a minus while it is open. */
@Component({
  selector: 'vlm-collapse-toggler-plus',
  templateUrl: './collapse-toggler.html',
  styleUrl: './collapse.scss',
})
export class VlmCollapseTogglerPlus extends CollapseTogglerBase {
  protected override readonly block = 'vlm-collapse-toggler-plus';
  protected override readonly icons = [
    'far fa-plus vlm-collapse-toggler_icon2',
    'far fa-minus vlm-collapse-toggler_icon1',
  ];
}
