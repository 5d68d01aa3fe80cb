import { Component, computed, inject, input, numberAttribute } from '@angular/core';
import { RouterLink, RouterOutlet } from '@angular/router';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmAdminTabs } from '../../core/tabs/vlm-admin-tabs';
import { AdminPartnersApiService } from '../api/admin-partners-api-service';

const tabs = [
  { id: 'overview', name: 'Overview' },
  { id: 'contact', name: 'Contact' },
  { id: 'usage', name: 'Usage' },
  { id: 'users', name: 'Portal Users' },
];

/** The frame around what staff see of one partner. Its first two tabs show the record that it loads. */
@Component({
  selector: 'vlm-admin-partner-page',
  imports: [RouterLink, RouterOutlet, VlmAdminTabs],
  template: `
    <header>
      <a routerLink="/admin/partners"><i class="far fa-arrow-left" aria-hidden="true"></i> Partners</a>
      <h1>{{ overview.value()?.name ?? 'Partner ' + partnerId() }}</h1>
    </header>
    <vlm-admin-tabs label="Partner" [tabs]="tabs" [base]="base()" />
    <router-outlet />
  `,
  host: { class: 'vlm-admin-page' },
})
export class AdminPartnerPage {
  readonly partnerId = input.required({ transform: numberAttribute });

  private readonly adminPartnersApiService = inject(AdminPartnersApiService);

  readonly overview = loadedRecord({
    owner: () => this.partnerId(),
    load: (partnerId) => this.adminPartnersApiService.getAdminPartnerOverview(partnerId),
    failure: 'There was error loading partner overview.',
  });
  protected readonly tabs = tabs;
  protected readonly base = computed(() => `/admin/partners/${this.partnerId()}`);
}
