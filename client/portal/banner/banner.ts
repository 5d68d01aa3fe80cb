import { Component, inject } from '@angular/core';
import { BannerService } from './banner-service';
import { TendlcBannerComponent } from './tendlc-banner';

/** The place above the page for what the whole account has to know. */
@Component({
  selector: 'vlm-banner',
  imports: [TendlcBannerComponent],
  template: `
    @if (showTenDlcBanner()) {
      <vlm-tendlc-banner />
    }
  `,
})
export class BannerComponent {
  protected readonly showTenDlcBanner = inject(BannerService).showTenDlcBanner;
}
