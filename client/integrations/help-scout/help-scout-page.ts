/*
 * Shows the state of the Help Scout connection and opens the settings of its two features. The
 * shared integration object holds the record, with the mailboxes joined to it, and both "is set"
 * flags are computed from that record. Customer sync goes through the shared choice of dashboards.
 * Conversation sync opens its own dialog with a map of dashboard to mailbox, and then only the
 * differences between the old and the new map are sent.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { readLatest } from '../../kit/requests/latest';
import { choiceOf, hasDashboards } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { HelpScoutApiService } from './help-scout-api-service';
import type { Mailboxes } from './help-scout-conversation-dialog';
import { HelpScoutConversationDialogComponent } from './help-scout-conversation-dialog';
import type { HelpScoutIntegration, HelpScoutMailbox, MailboxChange } from './help-scout-dto';

const saveFailure = 'There was error update contact sync settings';
const mailboxFailure = 'There was error loading Help Scout integration groups.';

/**
 * The mailboxes come from a request of their own, so a record can be there without them;
 * setupConversationSync then reads them itself.
 */
type HelpScoutWithMailboxes = HelpScoutIntegration & { mailboxes?: HelpScoutMailbox[] };

/**
 * Help Scout's record has its own names for these two fields, so they are renamed to those that
 * choiceOf takes. The default covers a record that isn't loaded.
 */
const customersOf = (record: HelpScoutIntegration = {}) =>
  choiceOf({
    isEnabledForAllLocations: record.isCustomerSyncEnabledForAllLocations,
    locations: record.contactSyncLocations,
  });

/**
 * Leaves out dashboards whose mailboxId is null, missing or 0, so the size of the map is the
 * number of dashboards that really sync. If an id came twice, the later entry would win.
 */
function mailboxesOf(record?: HelpScoutIntegration): Mailboxes {
  const entries = record?.conversationSyncLocations ?? [];
  return new Map(entries.flatMap(({ id, mailboxId }) => (mailboxId ? [[id, mailboxId]] : [])));
}

/**
 * Compares two maps and lists just the dashboards that differ. With 1→10 and 2→20 before, and 1→10
 * and 3→30 after, the result is 2 with null and 3 with 30; dashboard 1 is left out.
 */
function changesBetween(before: Mailboxes, after: Mailboxes): MailboxChange[] {
  // The keys of both maps are needed: those of "before" bring the removed dashboards, those of
  // "after" the added ones. The Set keeps an id that is in both from being sent twice.
  const ids = [...new Set([...before.keys(), ...after.keys()])];
  return ids
    .filter((id) => before.get(id) !== after.get(id))
    .map((id) => ({ locationId: id, mailBoxId: after.get(id) ?? null }));
}

/** Brings the customers of Help Scout, and keeps conversations in its mailboxes too. */
@Component({
  selector: 'vlm-help-scout-page',
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features name="Customer Sync">
          <vlm-integration-feature [isSet]="customerSyncEnabled()" (onOpen)="setupContactSync()"
            >Add your Help Scout customers to your Velmora contacts</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="Conversation Sync">
          <vlm-integration-feature [isSet]="isMailboxesEnabled()" (onOpen)="setupConversationSync()"
            >Sync Velmora conversations with Help Scout Mailboxes</vlm-integration-feature
          >
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class HelpScoutPageComponent {
  private readonly api = inject(HelpScoutApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly integration = injectIntegration<HelpScoutWithMailboxes>({
    platform: 'helpScout',
    introduction:
      'This integration allows customers within Help Scout to be synced with Velmora contacts in real time. Users can also sync Velmora conversations with Help Scout mailboxes.',
    steps: 'Click Connect to set up the integration. Help Scout will then ask you to log in for approval.',
    loss: 'customers and conversations stay where they are, but no new ones will be synced.',
    completion: 'help-scout-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Help Scout integration status.',
    list: { field: 'mailboxes', read: () => this.api.getMailboxes(), failure: mailboxFailure },
    register: () => this.api.registerIntegration(),
    // A date means refused; null, or no field at all, means that the access still holds.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.disconnect(),
  });
  /**
   * Has to stand below the integration, since fields are initialised in order and this one takes
   * it as an argument.
   */
  private readonly features = injectFeatureSettings(this.integration);

  protected readonly customerSyncEnabled = computed(() => hasDashboards(customersOf(this.integration.record())));
  /**
   * Set only when a paired mailbox is also in the loaded list. A dashboard paired with mailbox 10
   * doesn't count while the list holds only 20, or while there is no list.
   */
  protected readonly isMailboxesEnabled = computed(() => {
    const record = this.integration.record();
    const chosen = new Set(mailboxesOf(record).values());
    return Boolean(record?.mailboxes?.some(({ id }) => chosen.has(id)));
  });

  protected setupContactSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'Help Scout: Contact Sync',
        hint: 'Your Help Scout customers need to have a phone number listed on the Profile page to sync with your Velmora contacts.',
        choiceOf: customersOf,
        name: 'Customer Sync',
        loss: 'New customers of Help Scout will no longer be added.',
      },
      {
        setAll: (isForAll) => this.api.setEnableForAllLocation(isForAll),
        // The API takes the whole list of changes in one call, so no adapter such as oneByOne is
        // needed.
        set: (changes) => this.api.setLocations(changes),
      },
    );
  }

  protected async setupConversationSync(): Promise<void> {
    // Without them each dashboard would seem to have none.
    const mailboxes =
      this.integration.record()?.mailboxes ??
      (await this.features.readForDialog(mailboxFailure, () => this.api.getMailboxes()));
    // Stops when there is no list to show. An empty list is truthy and still opens the dialog.
    if (!mailboxes) return;
    // The state as the user sees it on opening. It fills the dialog and is later the base for
    // finding what the user has changed.
    const chosen = mailboxesOf(this.integration.record());
    const unlink = () =>
      this.features.unlink('Conversation Sync', 'Conversations will no longer go to your mailboxes.', async () => {
        // Reads the record again, so that dashboards paired while the dialog was open are unlinked
        // as well. Against an empty map, each pair becomes a change to null.
        const latest = mailboxesOf(await readLatest(this.api.getIntegration()));
        await this.api.setConversations(changesBetween(latest, new Map()));
      });
    // The unlink function is passed only if there is a pair to remove.
    const answer = await this.dialogService.ask(
      HelpScoutConversationDialogComponent,
      { mailboxes, chosen, ...(chosen.size ? { unlink } : {}) },
      { size: 'l' },
    );
    // This answer carries no map to save, so the record is just loaded again. A map is compared
    // with the one from the opening, so rows that the user left alone aren't sent and can't
    // overwrite somebody else's change. Closing without an answer does nothing.
    if (answer === 'unlinked') await this.integration.load();
    else if (answer) {
      await this.features.save(saveFailure, () => this.api.setConversations(changesBetween(chosen, answer)));
    }
  }
}
