import { Component, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';

/** The frame of the portal's pages: banner, menu, header and the page itself. */
@Component({
  selector: 'vlm-portal-layout',
  imports: [RouterOutlet],
  template: `
    <div class="vlm-main">
      <div class="vlm-main-content">
        <div class="vlm-main-content__area"><router-outlet /></div>
      </div>
    </div>
  `,
  styles: `
    .vlm-main-content {
      position: relative;
      height: 100dvh;
      overflow: auto;
    }
  `,
})
export class PortalLayoutComponent {
  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }
}
