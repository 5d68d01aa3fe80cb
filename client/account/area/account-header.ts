import { Component, input } from '@angular/core';
import { linkTo, pagesOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { permittedLinks } from '../../session/permissions/permitted-links';

const tabs: PageKey<'account' | 'settings'>[] = [...pagesOf('account'), 'text-numbers', 'users', 'email-notifications'];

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
  readonly selected = input.required<PageKey<'account' | 'settings'>>();

  protected readonly tabs = permittedLinks(tabs.map(linkTo));
}
