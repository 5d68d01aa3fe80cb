import { Component } from '@angular/core';

/** Across the top of every page of the portal. */
@Component({
  selector: 'vlm-portal-header',
  template: '',
  styles: `
    :host {
      background: var(--surface);
      border-bottom: 1px solid var(--line);
    }
  `,
})
export class PortalHeaderComponent {}
