import { Component, ViewEncapsulation } from '@angular/core';

/** The look of a section that a button has folded away. */
@Component({
  selector: 'vlm-collapse-styles',
  template: '',
  styleUrl: './collapse-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
export class CollapseStyles {}
