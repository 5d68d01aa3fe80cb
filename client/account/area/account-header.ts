import { Component, computed, inject, input } from '@angular/core';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';

interface AccountTab extends AreaTab {
  isForManagers?: boolean;
}

const tabs: readonly AccountTab[] = [
  { key: 'usage', name: 'Usage', link: '/app/account/usage' },
  { key: 'tendlc', name: '10DLC', link: '/app/account/tendlc', isForManagers: true },
  { key: 'security', name: 'Security', link: '/app/account/security' },
  { key: 'contacts', name: 'Contacts', link: '/app/account/contacts' },
  { key: 'text-numbers', name: 'Text Numbers', link: '/app/text-numbers' },
  { key: 'users', name: 'Users', link: '/app/users', isForManagers: true },
  { key: 'email-notifications', name: 'Email Notifications', link: '/app/email-notifications', isForManagers: true },
];

/** The head of every page about the account and its dashboards; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-account-header',
  imports: [VlmAreaHeader],
  template: `
    <vlm-area-header name="Account" [tabs]="tabs()" [selected]="selected()"><ng-content /></vlm-area-header>
  `,
})
export class AccountHeader {
  /** The key of the page's tab. */
  readonly selected = input.required<string>();

  private readonly permissionsService = inject(PermissionsService);
  protected readonly tabs = computed(() =>
    this.permissionsService.isAdministrator ? tabs : tabs.filter(({ isForManagers }) => isForManagers),
  );
}
