/*
 * Shows the partners as tiles that link to their own pages. The list in partners drives the whole
 * template: its rows become tiles, its failure shows a message with a retry, and its loading state
 * shows the spinner and sets aria-busy. The rows stand outside the failure check, so a message can
 * appear below tiles that are still there.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { wholeList } from '@client/kit/lists/whole-list';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { AdminPartnersApiService } from './api/admin-partners-api-service';

/** Every partner, in the server's order. */
@Component({
  selector: 'vlm-admin-partners-page',
  imports: [RouterLink, VlmContentSpinner, VlmLoadFailed],
  template: `
    <h1>Partners</h1>
    <div class="vlm-partners" [attr.aria-busy]="partners.isLoading()">
      <div class="vlm-admin-tiles">
        @for (partner of partners.rows(); track partner.id) {
          <a [routerLink]="['/admin/partners', partner.id]">
            <b>{{ partner.name }}</b>
            <small>ACTIVE ACCOUNTS</small>
            <span>{{ partner.activeAccounts }}</span>
          </a>
        }
      </div>
      @if (partners.hasFailed()) {
        <vlm-load-failed (onRetry)="partners.reload()">The partners could not be loaded.</vlm-load-failed>
      }
      <vlm-content-spinner local [show]="partners.isLoading()" />
    </div>
  `,
  styleUrl: './admin-partners-page.scss',
  host: { class: 'vlm-admin-page' },
})
export class AdminPartnersPage {
  private readonly adminPartnersApiService = inject(AdminPartnersApiService);

  /**
   * The service has already mapped the answer to an array by the time the list gets it, so a null
   * answer arrives here as an empty list and not as a failure.
   */
  protected readonly partners = wholeList({
    // This list depends on no route parameter, so its owner is a constant. The tabs of a partner
    // give the partnerId here instead.
    owner: () => true,
    load: () => this.adminPartnersApiService.getPartners(),
    failure: 'There was error loading partners.',
  });
}
