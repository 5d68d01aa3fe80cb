import { Component } from '@angular/core';

/** Leads to the client's areas. */
@Component({
  selector: 'vlm-navigation-menu',
  template: '',
  styles: `
    :host {
      width: var(--menu);
      background: var(--color-teal-09);
    }

    @media (width <= 1024px) {
      :host {
        display: none;
      }
    }
  `,
})
export class NavigationMenuComponent {}
