/*
 * Frames the tabs of one partner with a header, a tab bar and a router outlet. The partnerId from
 * the address decides which overview is loaded, and the loaded name feeds both the heading and the
 * page title. The overview and contact tabs inject this component and read the same record, so
 * switching between them needs no second request and keeps edits made in the contact tab.
 */
import { Component, computed, effect, inject, input, numberAttribute } from '@angular/core';
import { Router, RouterLink, RouterOutlet } from '@angular/router';
import { PageTitleService } from '@client/core/navigation/page-title-service';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmAdminTabs } from '../../core/tabs/vlm-admin-tabs';
import { AdminPartnersApiService } from '../api/admin-partners-api-service';

/**
 * The ids are the same words as the child paths in AdminPartnersModule, so a renamed tab has to be
 * changed in both places.
 */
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
      <a routerLink="/admin/partners"><i class="far fa-handshake" aria-hidden="true"></i>Partners</a>
      <h1>{{ name() ?? 'Partner ' + partnerId() }}</h1>
    </header>
    <vlm-admin-tabs label="Pages of the partner" [tabs]="tabs" [base]="base()" />
    <div><router-outlet /></div>
  `,
  styles: `
    header {
      display: grid;
      gap: var(--space-3);
    }

    a {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-self: start;
      text-decoration: none;

      &:hover {
        text-decoration: underline;
      }
    }

    vlm-admin-tabs {
      margin-top: calc(-1 * var(--space-3));
    }
  `,
  host: { class: 'vlm-admin-page' },
})
export class AdminPartnerPage {
  /**
   * Route parameters are text, and numberAttribute turns '7' into 7 before anything reads it. The
   * router can keep this component when just the id changes, so whatever depends on the id has to
   * read this signal again.
   */
  readonly partnerId = input.required({ transform: numberAttribute });

  private readonly adminPartnersApiService = inject(AdminPartnersApiService);
  private readonly pageTitleService = inject(PageTitleService);
  private readonly router = inject(Router);

  /**
   * Public because the tabs reach it through the injected page. The owner ties the record to its
   * partner: when partnerId changes, the data of the partner before must not show.
   */
  readonly overview = loadedRecord({
    owner: () => this.partnerId(),
    load: (partnerId) => this.adminPartnersApiService.getAdminPartnerOverview(partnerId),
    failure: 'There was error loading partner overview.',
  });
  protected readonly tabs = tabs;
  protected readonly base = computed(() => `/admin/partners/${this.partnerId()}`);
  /**
   * Undefined until the record is there. Meanwhile the heading falls back to, say, 'Partner 7' and
   * the title to 'Partner'.
   */
  protected readonly name = computed(() => this.overview.value()?.name);

  constructor() {
    // Each tab brings the route's title.
    effect(() => {
      // Read for its effect as a dependency, not for its value. Going from one tab to another
      // leaves the name unchanged, so without this line the effect would not run again and the
      // route's title would stay.
      this.router.lastSuccessfulNavigation();
      this.pageTitleService.setPage(this.name() ?? 'Partner');
    });
  }
}
