import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { injectInstantDashboards } from '../pattern/instant-dashboards';
import { injectIntegration } from '../pattern/integration';
import { IntegrationDashboards } from '../pattern/integration-dashboards';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { PipedriveApiService } from './pipedrive-api-service';

/** Keeps conversations in Pipedrive too. */
@Component({
  selector: 'vlm-pipedrive-page',
  imports: [IntegrationDashboards, IntegrationFrame, VlmButton2],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #connecting>
        <p>
          With this integration, all messages in your connected Velmora dashboards — sent and received while the
          integration is active — will sync with your Pipedrive contacts.
        </p>
        <p>
          Click the Connect to Pipedrive button to set up the integration. Pipedrive will then ask you to login and
          approve this integration.
        </p>
        <vlm-button2 class="vlm-solid" [loading]="integration.isConnecting()" (onClick)="integration.connect()"
          >Connect to Pipedrive</vlm-button2
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-dashboards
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
  private readonly api = inject(PipedriveApiService);
  protected readonly integration = injectIntegration({
    name: 'Pipedrive',
    icon: 'fas fa-filter-circle-dollar',
    completion: 'pipedrive-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Pipedrive integration status.',
    register: () => this.api.registerIntegration(),
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteIntegration(),
    deletion: {
      preText:
        'Once this integration is deleted, messages will remain within the Pipedrive contact, but no new messages will be synced',
      postText: 'You may reconnect this integration at any time to begin syncing new messages again.',
    },
  });
  protected readonly dashboards = injectInstantDashboards(this.integration, {
    setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
    set: ({ locationId, isActive }) => this.api.setLocationIsEnabled(locationId, isActive),
  });
}
