import { Component, ViewEncapsulation } from '@angular/core';

/** The look of the merge-field editor. */
@Component({
  selector: 'vlm-tagify-styles',
  template: '',
  styleUrl: './tagify-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
export class TagifyStyles {}
