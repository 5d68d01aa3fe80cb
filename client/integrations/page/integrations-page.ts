/*
 * Lists the platforms as cards, each with the state that the account has with it. The fixed list
 * of platforms decides which cards there are and in what order, and the loaded definitions only
 * add the states. The template thus has its cards before the load is done.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { NavigationService } from '../../core/navigation/navigation-service';
import { linkTo } from '../../core/navigation/page-links';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { IntegrationsApiService } from '../api/integrations-api-service';
import { platforms } from '../platforms';

/** The systems and websites that work together with Velmora, and how the account stands with each. */
@Component({
  selector: 'vlm-integrations-page',
  imports: [VlmAreaHeader, VlmButton2, VlmContentSpinner, VlmFoldHeading, VlmPageLink, VlmPopperTooltip],
  templateUrl: './integrations-page.html',
  styleUrl: './integrations-page.scss',
})
export class IntegrationsPageComponent {
  protected readonly navigationService = inject(NavigationService);
  protected readonly permissionsService = inject(PermissionsService);
  private readonly api = inject(IntegrationsApiService);

  protected readonly tabs = [linkTo('integrations')];
  protected readonly isAdmin = computed(() => this.permissionsService.isAdministrator);
  protected readonly isApiExpanded = signal(false);
  protected readonly isCeExpanded = signal(false);
  protected readonly isSmsChatExpanded = signal(false);
  protected readonly isZapierExpanded = signal(false);

  /**
   * The record belongs to the account given by `owner`, so the definitions are tied to that
   * account and not to the page alone.
   */
  protected readonly definitions = loadedRecord({
    owner: () => this.permissionsService.accountId,
    load: () => this.api.getIntegrations(),
    failure: 'There was error loading integration info.',
  });
  /**
   * With several definitions of one platform the last one counts: 'active' followed by
   * 'disconnected' gives 'disconnected'. While nothing is loaded, or if the platform has no
   * definition, `state` is undefined. Definitions without a platform in the list get no card.
   */
  protected readonly cards = computed(() =>
    platforms.map((platform) => ({
      ...platform,
      state: this.definitions.value()?.findLast((definition) => definition.platform === platform.type)?.state,
    })),
  );
  /**
   * Button words by state. Another state, or none, finds no entry and gives undefined, although
   * the type promises a string.
   */
  protected readonly actions: Readonly<Record<string, string>> = {
    available: 'Set Up',
    active: 'Settings',
    disconnected: 'Reconnect',
  };

  protected open(link: string): void {
    // The result of the navigation is dropped on purpose with `void`, as nothing here depends on
    // it.
    void this.navigationService.navigateByUrl(link);
  }
}
