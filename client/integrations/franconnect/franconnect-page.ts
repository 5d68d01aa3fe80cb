/*
 * Connects an account with FranConnect and opens the dialogs for its conversations, sales leads,
 * CRM contacts and webhooks. All of them start from the one record held by the integration object,
 * and the computed fields derive each feature's state from it. Conversations and sales leads share
 * a single path through chooseDashboards, differing in their texts and in the fields they read.
 * The CRM sync has its own dialog, and its result is combined with a newly read record before it
 * is sent, because the stored settings may have changed while the dialog was open.
 */
import { Component, computed, inject } from '@angular/core';
import { locationTag } from '../../composer/fields/location-tag';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { changesOf, mergeRows, readLatest } from '../../kit/requests/latest';
import { ConnectForm } from '../pattern/connect-form';
import { choiceOf, hasDashboards } from '../pattern/dashboard-choice';
import type { DashboardFeature } from '../pattern/feature-settings';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { TextWebhookDialogComponent } from '../text/text-webhook-dialog';
import type { TextWebhookDto } from '../text/text-webhook-dto';
import { mappingOf } from './franchise-mapping';
import { FranconnectApiService } from './franconnect-api-service';
import { FranconnectContactSyncDialogComponent } from './franconnect-contact-sync-dialog';
import type { FranconnectIntegration, FranconnectMappingChange, FranconnectSync } from './franconnect-dto';

const fields = [
  { text: 'First Name', value: '[FIRST NAME]' },
  { text: 'Last Name', value: '[LAST NAME]' },
  { text: 'Full Name', value: '[FULL NAME]' },
  { text: 'Franchisee Name', value: '[FRANCHISEE NAME]' },
  locationTag,
];
const saveFailure = 'There was error update contact sync settings';

/**
 * The webhooks come from a request of their own and are kept on the record under this extra field.
 */
type FranconnectWithWebhooks = FranconnectIntegration & { webHooks?: TextWebhookDto[] };

/**
 * Moves the sales fields to the names that choiceOf reads, so leads can use the same dashboard
 * choice as conversations. The default covers an undefined record, from which no field could be
 * read.
 */
const salesLeadsOf = (record: FranconnectIntegration = {}) =>
  choiceOf({
    isEnabledForAllLocations: record.isSalesContactSyncEnabledForAllLocations,
    locations: record.salesContactSyncLocations,
  });
/**
 * Makes a complete change that alters no dashboard: flags that are null or absent become false,
 * and the list is empty. It serves both as the baseline of the dialog and as the base of each
 * request.
 */
const crmSyncOf = (record: FranconnectIntegration): FranconnectMappingChange => ({
  isEnabledForAllLocations: Boolean(record.isCRMContactSyncEnabledForAllLocations),
  isCRMContactFranchiseSync: Boolean(record.isCRMContactFranchiseSync),
  locationsToChange: [],
});

/** Keeps conversations in FranConnect too, brings its contacts and leads, and lets it text. */
@Component({
  selector: 'vlm-franconnect-page',
  imports: [ConnectForm, IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  templateUrl: './franconnect-page.html',
  providers: [ProviderWindow],
})
export class FranconnectPageComponent {
  private readonly api = inject(FranconnectApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly isSet = hasDashboards;

  protected readonly integration = injectIntegration<FranconnectWithWebhooks>({
    platform: 'frannConnect',
    provider: 'Franconnect',
    loss: 'contacts and conversations stay where they are, but no new ones will be synced, and its webhooks will not text.',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Franconnect integration status.',
    list: {
      field: 'webHooks',
      // This second read fills "webHooks", the field where setupWebhook later looks.
      read: () => this.api.getWebhooks(),
      failure: 'There was error loading Franconnect webhooks.',
    },
    // Only these three fields are picked, so anything else in the form's values stays out of the
    // request.
    register: ({ companyCode, clientId, clientSecret }) =>
      this.api.registerIntegration({ companyCode, clientId, clientSecret }),
    isRefused: ({ lastUnauthorizedAccess }) => Boolean(lastUnauthorizedAccess),
    delete: () => this.api.deleteIntegration(),
  });
  private readonly features = injectFeatureSettings(this.integration);

  protected readonly conversations = computed(() => choiceOf(this.integration.record()));
  protected readonly salesLeads = computed(() => salesLeadsOf(this.integration.record()));
  protected readonly crmContactsSyncEnabled = computed(() => {
    const { isCRMContactSyncEnabledForAllLocations, crmContactSyncLocations } = this.integration.record() ?? {};
    // Either the switch for all dashboards or one location with a positive id is enough. A list
    // holding only an Id of 0 therefore counts as off.
    return Boolean(isCRMContactSyncEnabledForAllLocations || crmContactSyncLocations?.some(({ Id }) => Id > 0));
  });

  protected setupSync(): Promise<void> {
    return this.chooseDashboards('conversations', {
      title: 'FranConnect: Conversation Sync',
      choiceOf,
      name: 'Conversation Sync',
      loss: 'New messages will no longer be synced with FranConnect.',
      isUnwarned: true,
    });
  }

  protected setupSalesContactSync(): Promise<void> {
    return this.chooseDashboards('sales-leads', {
      title: 'FranConnect: Sales Leads Contact Sync',
      hint: 'Your FranConnect contacts need to have a phone number listed on the Lead Summary page to sync with your Velmora contacts.',
      choiceOf: salesLeadsOf,
      name: 'Sales Leads Contact Sync',
      loss: 'New leads of FranConnect will no longer be added.',
    });
  }

  protected async setupCrmContactSync(): Promise<void> {
    // The franchises are loaded before the dialog opens, since its menus need their names.
    const franchises = await this.features.readForDialog('There was error loading franchises', () =>
      this.api.getFranchises(),
    );
    // The record is taken after the wait, so the dialog starts from what is held once the
    // franchises have arrived. Without either of them nothing opens.
    const record = this.integration.record();
    if (!franchises || !record) return;
    // This baseline and the mapping below are kept until saving, where they show what the user
    // really changed.
    const opened = crmSyncOf(record);
    const mapping = mappingOf(record.crmContactSyncLocations ?? []);
    const unlink = () =>
      this.features.unlink(
        'CRM Leads & Contacts Sync',
        'New contacts of FranConnect will no longer be added.',
        async () => {
          // The locations are read again so that dashboards added since the page loaded are
          // cleared as well.
          const latest = await readLatest(this.api.getIntegration());
          const locationsToChange = (latest.crmContactSyncLocations ?? []).map(({ Id }) => ({
            locationId: Id,
            franchiseIds: [],
          }));
          // Turning the sync off takes both parts: the flag for all dashboards becomes false and
          // each stored location gets an empty list. The spread comes first so that these values
          // win, while the stored grouping is kept.
          await this.api.setMapping({ ...crmSyncOf(latest), isEnabledForAllLocations: false, locationsToChange });
        },
      );
    const answer = await this.dialogService.ask(
      FranconnectContactSyncDialogComponent,
      {
        franchises,
        isForAll: opened.isEnabledForAllLocations,
        isGrouped: opened.isCRMContactFranchiseSync,
        mapping,
        ...(this.crmContactsSyncEnabled() ? { unlink } : {}),
      },
      { size: 'l' },
    );
    // A closed dialog has nothing to save, and the unlink callback sends its own request, so
    // saving after it would write settings again.
    if (!answer || answer === 'unlinked') return;
    await this.features.save(saveFailure, async () => {
      // Read inside the save callback, as late as possible, to compare the answer with what is
      // stored now rather than with what the dialog showed.
      const latest = await readLatest(this.api.getIntegration());
      const stored = mappingOf(latest.crmContactSyncLocations ?? []);
      // For each changed dashboard mergeRows receives three lists in a fixed order: as opened, as
      // chosen and as stored now. A dashboard that is missing from a map counts as an empty list,
      // which is the case when it gets its first franchise.
      const locationsToChange = answer.locationsToChange.map(({ locationId, franchiseIds }) => ({
        locationId,
        franchiseIds: mergeRows(mapping.get(locationId) ?? [], franchiseIds, stored.get(locationId) ?? []),
      }));
      // The later spread wins: values from changesOf replace the stored ones, and a field that it
      // leaves out keeps its stored value, or an empty list for the locations.
      await this.api.setMapping({ ...crmSyncOf(latest), ...changesOf(opened, { ...answer, locationsToChange }) });
    });
  }

  protected async setupWebhook({ id, name }: TextWebhookDto): Promise<void> {
    await this.dialogService.ask(
      TextWebhookDialogComponent,
      {
        title: 'FranConnect: Webhook',
        place: 'FranConnect',
        fields,
        ...this.features.editText(this.integration.record()?.webHooks, {
          name: 'this webhook',
          loss: `"${escapeMarkup(name)}" will no longer text your leads.`,
          sender: 'locationId',
          read: () => this.api.getWebhooks(),
          // The webhook is looked up by id in the list that was just read, so a renamed one is
          // still found; the result is undefined if it no longer exists.
          textOf: (webhooks) => webhooks.find((each) => each.id === id),
          save: (webhook) => this.api.saveWebhook(webhook),
        }),
      },
      { size: 'l' },
    );
  }

  /**
   * The feature supplies the texts and the reading of the record, while the sync name alone
   * decides which paths are written. Both must mean the same feature, or one would be shown and
   * the other changed.
   */
  private chooseDashboards(sync: FranconnectSync, feature: DashboardFeature<FranconnectIntegration>): Promise<void> {
    return this.features.chooseDashboards(feature, {
      setAll: (isForAll) => this.api.setAll(sync, isForAll),
      set: (changes) => this.api.setLocations(sync, changes),
    });
  }
}
