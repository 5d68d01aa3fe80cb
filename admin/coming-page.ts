import { Component } from '@angular/core';

/** Stands in for the portal's pages until the first of them is there. */
@Component({
  selector: 'vlm-coming-page',
  template: `
    <img src="vlm-assets/images/velmora-mark.svg" alt="" width="56" height="56" />
    <h1>Staff portal</h1>
    <p>The portal has no pages so far.</p>
  `,
  styles: `
    :host {
      display: grid;
      min-height: 100vh;
      align-content: center;
      justify-items: center;
      gap: var(--space-3);
      background: var(--color-gray-09);
      color: var(--color-white);
    }
  `,
})
export class ComingPage {}
