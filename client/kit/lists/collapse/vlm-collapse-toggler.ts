import { Component } from '@angular/core';
import { CollapseTogglerBase } from './collapse-toggler-base';

/** A minus that turns into a plus while the section is collapsed. */
@Component({
  selector: 'vlm-collapse-toggler',
  templateUrl: './collapse-toggler.html',
  styleUrl: './collapse.scss',
})
export class VlmCollapseToggler extends CollapseTogglerBase {
  protected override readonly block = 'vlm-collapse-toggler';
  protected override readonly icons = [
    'fal fa-minus vlm-collapse-toggler_icon1',
    'fal fa-minus vlm-collapse-toggler_icon2',
  ];
}
