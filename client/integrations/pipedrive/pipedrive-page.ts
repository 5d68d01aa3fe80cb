/*
 * Joins the shared integration logic to the Pipedrive requests. Making the page creates the
 * integration, which starts loading at once; its record and state then drive the frame, and the
 * dashboards object passes changes made in the settings template on to the API. The page provides
 * ProviderWindow itself, because that service is not provided automatically and injectIntegration
 * injects it.
 */
import { Component, inject } from '@angular/core';
import { injectInstantDashboards } from '../pattern/instant-dashboards';
import { injectIntegration } from '../pattern/integration';
import { IntegrationDashboards } from '../pattern/integration-dashboards';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { PipedriveApiService } from './pipedrive-api-service';

/** Keeps conversations in Pipedrive too. */
@Component({
  selector: 'vlm-pipedrive-page',
  imports: [IntegrationDashboards, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-dashboards
          platform="PIPEDRIVE"
          [choice]="dashboards.choice()"
          (onAll)="dashboards.setAll($event)"
          (onToggle)="dashboards.toggle($event)"
        />
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class PipedrivePageComponent {
  /**
   * Has to stand above the integration: injectIntegration starts its first load while that field
   * is being set, and the load calls read, which needs this.api already.
   */
  private readonly api = inject(PipedriveApiService);
  protected readonly integration = injectIntegration({
    platform: 'pipedrive',
    introduction:
      'With this integration, all messages in your connected Velmora dashboards — sent and received while the integration is active — will sync with your Pipedrive contacts.',
    steps:
      'Click the Connect to Pipedrive button to set up the integration. Pipedrive will then ask you to login and approve this integration.',
    learnMore: '',
    loss: 'messages will remain within the Pipedrive contact, but no new messages will be synced.',
    deletion: {
      preText:
        'Once this integration is deleted, messages will remain within the Pipedrive contact, but no new messages will be synced',
      postText: 'You may reconnect this integration at any time to begin syncing new messages again.',
    },
    completion: 'pipedrive-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Pipedrive integration status.',
    register: () => this.api.registerIntegration(),
    // A truthy value gives the state 'revoked'. As no isComplete is passed, a record without one
    // is 'active'.
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteIntegration(),
  });
  /**
   * Takes the integration as an argument, so it has to be set after it.
   */
  protected readonly dashboards = injectInstantDashboards(this.integration, {
    setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
    set: ({ locationId, isActive }) => this.api.setLocationIsEnabled(locationId, isActive),
  });
}
