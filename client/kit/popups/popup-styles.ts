import { Component, ViewEncapsulation } from '@angular/core';

/** The look of pop-ups, menus and tooltips. */
@Component({
  selector: 'vlm-popup-styles',
  template: '',
  styleUrl: './popup-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
export class PopupStyles {}
