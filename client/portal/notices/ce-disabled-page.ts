import { Component, inject } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmSpinnerService } from '../../kit/dialogs/spinners/vlm-spinner-service';

/** Stands in for the pages that the browser extension has no room for. */
@Component({
  selector: 'vlm-ce-disabled-page',
  styleUrl: './notice.scss',
  template: `
    <main class="vlm-notice">
      <span class="vlm-notice__mark"><i class="far fa-window-maximize"></i></span>
      <h1>Not available in the browser extension</h1>
      <p>This page needs more room. Open Velmora in a browser tab to use it.</p>
      <a class="vlm-notice__link" target="_blank" rel="noopener" [href]="address">Open Velmora</a>
    </main>
  `,
})
export class CeDisabledPage {
  protected readonly address = `${AppConfig.api.apiConfig.url}/app`;

  constructor() {
    inject(VlmSpinnerService).showGlobalSpinner(false);
  }
}
