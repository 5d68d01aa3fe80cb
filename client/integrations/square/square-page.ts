/*
 * Shows the Square connection with two kinds of settings: the dashboards that receive its groups,
 * and an invoice text for each Square location. Both start from the shared record in integration.
 * The group dialog only answers with a choice, which the page then stores, whereas the invoice
 * dialog is given its own read and save callbacks. Removing the group sync happens inside its
 * dialog, so afterwards the page merely loads again.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { oneByOne, saveDashboards } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { disconnectFailure } from '../pattern/integration-words';
import { ProviderWindow } from '../pattern/provider-window';
import { NotificationDialogComponent } from '../text/notification-dialog';
import { SquareApiService } from './square-api-service';
import { SquareContactSyncDialogComponent } from './square-contact-sync-dialog';
import type { SquareLocation } from './square-dto';

const fields = [
  { text: 'Amount', value: '[AMOUNT]' },
  { text: 'Description', value: '[DESCRIPTION]' },
  { text: 'Title', value: '[TITLE]' },
  { text: 'Invoice Number', value: '[INVOICE NUMBER]' },
  { text: 'URL', value: '[URL]' },
  { text: 'Email', value: '[EMAIL]' },
  { text: 'Nickname', value: '[NICKNAME]' },
  { text: 'First Name', value: '[FIRST NAME]' },
  { text: 'Family Name', value: '[FAMILY NAME]' },
  { text: 'Address', value: '[ADDRESS]' },
];

/** Brings Square's groups, and texts customers about the invoices of each of its locations. */
@Component({
  selector: 'vlm-square-page',
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features name="Contact Group Sync">
          <vlm-integration-feature [isSet]="isGroupSyncEnabed()" (onOpen)="setupGroups()"
            >Square contact groups and Loyalty Customers</vlm-integration-feature
          >
        </vlm-integration-features>
        <vlm-integration-features name="Invoice Notifications" [heads]="['SMS ENABLED', 'LOCATION']">
          @for (location of integration.record()?.invoiceLocations; track location.squareLocationId) {
            <vlm-integration-feature
              [isSet]="!!location.integrationLocation?.locationId"
              (onOpen)="setupInvoice(location)"
              >{{ location.name }}</vlm-integration-feature
            >
          }
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class SquarePageComponent {
  private readonly api = inject(SquareApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly integration = injectIntegration({
    platform: 'square',
    introduction:
      'This integration allows invoice notifications to be sent via SMS. Square contact groups, including one for Loyalty Customers, can also be instantly synced with corresponding Velmora groups.',
    isLinkedEarly: true,
    loss: 'no invoice notifications will be sent and no groups will be synced.',
    deletion: { failure: disconnectFailure },
    completion: 'square-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Square integration status.',
    // Needs no entries from the user, unlike integrations with a connect form; the API answers
    // with plain text.
    register: () => this.api.registerIntegration(),
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
  });
  /**
   * Must follow integration, which it takes during initialization.
   */
  private readonly features = injectFeatureSettings(this.integration);
  /**
   * True from one dashboard on: a list of one id gives true, while an empty list, null or no
   * record gives false.
   */
  protected readonly isGroupSyncEnabed = computed(() => Boolean(this.integration.record()?.contactLocations?.length));

  protected async setupGroups(): Promise<void> {
    // Square's record lists dashboards only and has no setting for all of them, so all starts as
    // false. This choice is used twice: to fill the dialog and, when saving, as the former state
    // beside the answer.
    const choice = { all: false, ids: this.integration.record()?.contactLocations ?? [] };
    // Handed to the dialog only while groups are synced, so there is nothing to unlink when no
    // dashboard is chosen.
    const unlink = () =>
      this.features.unlink('Contact Group Sync', 'The groups of Square will no longer be synced.', () =>
        this.api.disableContactSync(),
      );
    const answer = await this.dialogService.ask(
      SquareContactSyncDialogComponent,
      { choice, ...(this.isGroupSyncEnabed() ? { unlink } : {}) },
      { size: 'm' },
    );
    // Unlinking has already sent its request from within the dialog, so only the record has to be
    // read again. A dialog closed without an answer falls through both branches and changes
    // nothing.
    if (answer === 'unlinked') await this.integration.load();
    else if (answer) {
      // The API switches a single dashboard per request, so oneByOne turns that call into the
      // setter for a list that saveDashboards expects.
      const set = oneByOne((id, isActive) => this.api.setCustomerLoyaltyLocation(id, isActive));
      // Fills the place that saveDashboards has for a switch for all dashboards; the Square
      // service has no such request, so it resolves without sending one.
      const setAll = () => Promise.resolve();
      await this.features.save('There was error update group sync settings', () =>
        saveDashboards(choice, answer, { setAll, set }),
      );
    }
  }

  protected async setupInvoice({ squareLocationId, name }: SquareLocation): Promise<void> {
    // The clicked location supplies the name and the id, but the text itself is taken from the
    // record by textOf, so a later read can replace it.
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: `Location: ${name}`,
        placeholder: 'Compose your message:',
        fields,
        failure: 'There was error update invoice notifications',
        ...this.features.editText(this.integration.record(), {
          name: 'this location',
          loss: `Customers will no longer be texted about invoices of ${escapeMarkup(name)}.`,
          sender: 'locationId',
          read: () => this.api.getIntegration(),
          // Searches the whole integration for the one location, since the API has no request for
          // a single one.
          textOf: ({ invoiceLocations }) => {
            const location = invoiceLocations?.find((each) => each.squareLocationId === squareLocationId);
            // A location that never had a text has no integrationLocation; the empty object then
            // leaves both fields undefined, so the dialog starts blank.
            const { locationId, invoiceMessage: message } = location?.integrationLocation ?? {};
            // Tells two cases apart: a location that is gone gives undefined, one without settings
            // gives an object with empty fields.
            return location && { locationId, message };
          },
          // Both fields go out together in one request, with the id of the Square location that
          // the dialog doesn't know.
          save: ({ locationId, message }) =>
            this.api.putIntegration({ squareLocationId, locationId, invoiceMessage: message }),
        }),
      },
      { size: 'l' },
    );
  }
}
