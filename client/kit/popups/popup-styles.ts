import { Component, createComponent, EnvironmentInjector, inject, Service, ViewEncapsulation } from '@angular/core';

@Component({
  selector: 'vlm-popup-styles',
  template: '',
  styleUrl: './popup-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
class VlmPopupStyles {}

/** Brings the look of pop-ups and tooltips into the page, whose directives have no styles of their own. */
@Service()
export class PopupStyles {
  constructor() {
    createComponent(VlmPopupStyles, { environmentInjector: inject(EnvironmentInjector) });
  }
}
