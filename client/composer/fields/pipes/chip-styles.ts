import { Component, ViewEncapsulation } from '@angular/core';

/** The look of the fields in a text that is only read. */
@Component({
  selector: 'vlm-chip-styles',
  template: '',
  styleUrl: './chip-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
export class ChipStyles {}
