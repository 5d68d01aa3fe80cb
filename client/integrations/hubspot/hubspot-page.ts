/*
 * Shows the state of the HubSpot connection and opens the settings of its two features. The shared
 * integration object loads the record and joins the owners to it, and the "is set" flags are
 * computed from both. Conversation sync uses the shared choice of dashboards. For workflow actions
 * the owners are read anew before their dialog opens; that dialog saves by itself, after which the
 * page only loads its record again.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { readLatest } from '../../kit/requests/latest';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { choiceOf, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import type { IntegrationDefinition } from '../integration-records';
import { HubspotApiService } from './api/hubspot-api-service';
import type { HubspotOwner } from './api/hubspot-dto';
import { HubspotOwnersDialogComponent } from './hubspot-owners-dialog';

/**
 * The owners come from a second request and are missing until it has been answered.
 */
type HubspotWithOwners = IntegrationDefinition & { owners?: HubspotOwner[] };

/** Keeps conversations in HubSpot too, and lets its workflows text. */
@Component({
  selector: 'vlm-hubspot-page',
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features name="Contact Sync">
          <vlm-integration-feature [isSet]="isContactSyncEnabled()" (onOpen)="setupContactSync()"
            >Sync Velmora conversations with HubSpot contacts</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="Workflow Actions">
          <vlm-integration-feature [isSet]="isOwnersEnabled()" (onOpen)="setupOwners()"
            >Choose default dashboards to link with HubSpot owners</vlm-integration-feature
          >
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class HubspotPageComponent {
  private readonly api = inject(HubspotApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly integration = injectIntegration<HubspotWithOwners>({
    platform: 'hubspot',
    windowName: 'HubSpot integration',
    introduction:
      'With this integration, all messages in your connected Velmora dashboards — sent and received while the integration is active — will sync with your HubSpot contacts.',
    steps:
      'Click the Connect to HubSpot button to set up the integration. HubSpot will then ask you to login and approve this integration.',
    loss: 'messages will remain within the HubSpot contact, but no new messages will be synced, and its workflows will not text.',
    completion: 'hubspot-oauth-complete',
    // The functions here are called later, not while the field is being set. They are arrows so
    // that "this" stays the page.
    read: () => this.api.getHubspotIntegration(),
    loadFailure: 'There was error loading HubSpot integration status.',
    list: {
      field: 'owners',
      read: () => this.api.getHubspotOwners(),
      failure: 'There was error loading HubSpot owners.',
    },
    register: () => this.api.registerHubspotIntegrationRequest(),
    // The date of the last refusal; its mere presence means that the account has to be connected
    // again.
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteHubspotIntegration(),
  });
  /**
   * Needs the integration above it to be initialised already.
   */
  private readonly features = injectFeatureSettings(this.integration);

  protected readonly isContactSyncEnabled = computed(() => hasDashboards(choiceOf(this.integration.record())));
  /**
   * Counts only links to dashboards that this user can see. If the one linked owner has a
   * dashboard outside the permissions, the feature shows as not set for this user.
   */
  protected readonly isOwnersEnabled = computed(() => {
    const { owners } = this.integration.record() ?? {};
    return Boolean(owners?.some(({ locationId }) => this.permissionsService.getLocationById(locationId ?? undefined)));
  });

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'HubSpot: Conversation Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'New messages will no longer be synced with HubSpot contacts.',
      },
      {
        // One call switches all dashboards at once. Single ones go through oneByOne, which turns a
        // list of changes into calls of an endpoint that takes one dashboard each.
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
    // No owners were read, so there is nothing to edit. An empty list is truthy and passes.
    if (!owners) return;
    const unlink = () =>
      this.features.unlink(
        'Workflow Actions',
        'The workflows of HubSpot will no longer text from your dashboards.',
        async () => {
          // The list is read again at the moment of unlinking, so that owners who were added while
          // the dialog was open aren't missing from the list that is posted.
          const latest = await readLatest(this.api.getHubspotOwners());
          // Leaving out locationId is what unlinks. Each owner still goes along by name and id.
          await this.api.setHubspotOwners(latest.map(({ name, ownerId }) => ({ name, ownerId })));
        },
      );
    // Any link counts here, even to a dashboard that the user can't see, unlike in
    // isOwnersEnabled.
    const isSet = owners.some(({ locationId }) => locationId);
    const hasChanged = await this.dialogService.ask(
      HubspotOwnersDialogComponent,
      { owners, ...(isSet ? { unlink } : {}) },
      { size: 'l' },
    );
    // True comes both after saving and after unlinking. The record with its owners is loaded
    // again, so the flags follow; a dialog closed without a change costs no request.
    if (hasChanged) await this.integration.load();
  }
}
