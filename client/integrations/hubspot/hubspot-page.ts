import { Component, computed, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { readLatest } from '../../kit/requests/latest';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { choiceOf, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { HubspotApiService } from './api/hubspot-api-service';
import { HubspotOwnersDialogComponent } from './hubspot-owners-dialog';

/** Keeps conversations in HubSpot too, and lets its workflows text. */
@Component({
  selector: 'vlm-hubspot-page',
  imports: [IntegrationFeature, IntegrationFrame, VlmButton2],
  template: `
    <vlm-integration-frame article="hubspot" [integration]="integration">
      <ng-template #connecting>
        <p>
          With this integration, all messages in your connected Velmora dashboards — sent and received while the
          integration is active — will sync with your HubSpot contacts.
        </p>
        <p>
          Click the Connect to HubSpot button to set up the integration. HubSpot will then ask you to login and approve
          this integration.
        </p>
        <vlm-button2 class="vlm-solid" [loading]="integration.isConnecting()" (onClick)="integration.connect()"
          >Connect to Hubspot</vlm-button2
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-feature name="Contact Sync" [isSet]="isContactSyncEnabled()" (onOpen)="setupContactSync()"
          >Sync Velmora conversations with HubSpot contacts</vlm-integration-feature
        >
        <vlm-integration-feature name="Workflow Actions" [isSet]="isOwnersEnabled()" (onOpen)="setupOwners()"
          >Choose default dashboards to link with HubSpot owners</vlm-integration-feature
        >
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class HubspotPageComponent {
  private readonly api = inject(HubspotApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly integration = injectIntegration({
    name: 'HubSpot',
    icon: 'fas fa-circle-nodes',
    completion: 'hubspot-oauth-complete',
    read: () => this.api.getHubspotIntegration(),
    loadFailure: 'There was error loading HubSpot integration status.',
    register: () => this.api.registerHubspotIntegrationRequest(),
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteHubspotIntegration(),
    deletion: {
      preText:
        'Once this integration is deleted, messages will remain within the HubSpot contact, but no new messages will be synced.',
      postText: 'You may reconnect this integration at any time to begin syncing new messages again.',
    },
  });
  private readonly features = injectFeatureSettings(this.integration);
  private readonly owners = loadedRecord({
    owner: () => this.integration.record(),
    load: () => this.api.getHubspotOwners(),
    failure: 'There was error loading HubSpot owners.',
  });

  protected readonly isContactSyncEnabled = computed(() => hasDashboards(choiceOf(this.integration.record())));
  protected readonly isOwnersEnabled = computed(() =>
    Boolean(
      this.owners.value()?.some(({ locationId }) => this.permissionsService.getLocationById(locationId ?? undefined)),
    ),
  );

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'HubSpot: Conversation Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'New messages will no longer be synced with HubSpot contacts.',
      },
      {
        setAll: (isForAll) => this.api.setHubspotEnabledForAllLocations(isForAll),
        set: oneByOne((id, isEnabled) => this.api.setHubspotLocationIsEnabled(id, isEnabled)),
      },
    );
  }

  protected async setupOwners(): Promise<void> {
    // HubSpot may have others by now.
    const owners = await this.features.readForDialog('There was error loading HubSpot owners.', () =>
      this.api.getHubspotOwners(),
    );
    if (!owners) return;
    const unlink = () =>
      this.features.unlink(
        'Workflow Actions',
        'The workflows of HubSpot will no longer text from your dashboards.',
        async () => {
          const latest = await readLatest(this.api.getHubspotOwners());
          await this.api.setHubspotOwners(latest.map(({ name, ownerId }) => ({ name, ownerId })));
        },
      );
    const isSet = owners.some(({ locationId }) => locationId);
    const hasChanged = await this.dialogService.ask(
      HubspotOwnersDialogComponent,
      { owners, ...(isSet ? { unlink } : {}) },
      { size: 'l' },
    );
    if (hasChanged) this.owners.reload();
  }
}
