import { Component, input } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';
import { foldElement } from './fold-element';

/** An arrow, which can also mark the collapsed element for its screen to fold. */
@Component({
  selector: 'vlm-collapse-toggler2',
  templateUrl: './collapse-toggler.html',
  styleUrl: './collapse.scss',
})
export class VlmCollapseToggler2 extends CollapseTogglerBase {
  readonly collapseElementId = input<string>();

  protected override readonly block = 'vlm-collapse-toggler2';
  protected override readonly icons = ['fal fa-angle-down collapse-toggler2__icon'];

  constructor() {
    super();
    foldElement(this.collapseElementId, this.isCollapsed, 'vlm-collapsed2');
  }
}
