/*
 * Runs the settings for Clio: one connection and three features on top of it. injectIntegration
 * holds the record, from which the entries in the template tell whether a feature is set, and its
 * callbacks reach the server through ClioApiService. The feature settings are built on that
 * connection. For bills and appointments they complete the parameters of a text dialog, while for
 * the conversation sync they take over the whole choice of dashboards.
 */
import { Component, computed, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { choiceOf, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { disconnectFailure } from '../pattern/integration-words';
import { ProviderWindow } from '../pattern/provider-window';
import { AppointmentDialogComponent } from '../text/appointment-dialog';
import { appointmentTextsOf } from '../text/appointment-texts';
import type { NotificationText } from '../text/notification-dialog';
import { NotificationDialogComponent } from '../text/notification-dialog';
import { ClioApiService } from './clio-api-service';
import type { ClioIntegration } from './clio-dto';

/**
 * Offered for bills only. Appointments have their own list below, which shares just the two name
 * fields with this one.
 */
const billingFields = [
  { text: 'First Name', value: '[FIRST NAME]' },
  { text: 'Full Name', value: '[FULL NAME]' },
  { text: 'Due Date', value: '[DUE DATE]' },
  { text: 'Invoice Total', value: '[INVOICE TOTAL]' },
  { text: 'Invoice Balance', value: '[INVOICE BALANCE]' },
  { text: 'Total Outstanding', value: '[TOTAL OUTSTANDING]' },
  { text: 'Total Matter Outstanding', value: '[TOTAL MATTER OUTSTANDING]' },
];
const appointmentFields = [
  { text: 'First Name', value: '[FIRST NAME]' },
  { text: 'Full Name', value: '[FULL NAME]' },
  { text: 'Title', value: '[TITLE]' },
  { text: 'Description', value: '[DESCRIPTION]' },
  { text: 'Location', value: '[LOCATION]' },
  { text: 'Time/Date', value: '[TIME/DATE]' },
];

/** At first both go along. */
const billingOf = (record: ClioIntegration): NotificationText => ({
  locationId: record.billingLocationId,
  message: record.billSentNotificationMessage,
  hasFile: !record.billingLocationId || Boolean(record.billRenderedShouldBeAttached),
  hasLink: !record.billingLocationId || Boolean(record.billLawPayShouldBeAttached),
});

/** Texts clients about the bills and appointments in Clio, which also keeps their conversations. */
@Component({
  selector: 'vlm-clio-page',
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features>
          <vlm-integration-feature [isSet]="!!integration.record()?.billingLocationId" (onOpen)="setupBilling()"
            >Billing Notifications</vlm-integration-feature
          >
          <vlm-integration-feature [isSet]="!!integration.record()?.calendarLocationId" (onOpen)="setupCalendar()"
            >Appointment Notifications</vlm-integration-feature
          >
          <vlm-integration-feature [isSet]="isTextSyncEnabed()" (onOpen)="setupTextSync()"
            >Contact Conversation Sync</vlm-integration-feature
          >
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class ClioPageComponent {
  private readonly api = inject(ClioApiService);
  private readonly dialogService = inject(DialogService);

  /**
   * No type argument is given, so the type of the record is inferred from the callbacks.
   */
  protected readonly integration = injectIntegration({
    platform: 'clio',
    introduction:
      'This integration allows Clio billing notifications, payment links, and appointment reminders to be sent via SMS. Customer conversations can also be instantly synced with the corresponding Clio contact card.',
    learnMore: 'Learn more here.',
    isLinkedEarly: true,
    loss: 'no notifications will be sent, and no new messages will be synced with Clio.',
    deletion: { failure: disconnectFailure },
    completion: 'clio-oauth-complete',
    // Null stays null here, where the Angi page would register, so reading alone makes no
    // connection.
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Clio integration status.',
    // Resolves to a text, while the registration with Angi resolves to the new record.
    register: () => this.api.registerIntegration(),
    // A non-empty value counts as a refusal; null, a missing field and an empty text do not.
    isRefused: ({ LastUnauthorizedAccess }) => Boolean(LastUnauthorizedAccess),
    delete: () => this.api.disconnect(),
  });
  /**
   * Needs the connection, so it must stay below integration: fields are initialised from top to
   * bottom.
   */
  private readonly features = injectFeatureSettings(this.integration);
  /**
   * Goes through the same choiceOf as the dialog for the sync, so the mark on the entry and the
   * choice in the dialog rest on one reading of the record.
   */
  protected readonly isTextSyncEnabed = computed(() => hasDashboards(choiceOf(this.integration.record())));

  protected async setupBilling(): Promise<void> {
    // Before the first setup there is no billing location, so billingOf ticks both options.
    // Afterwards the record decides: with location 7 and billRenderedShouldBeAttached null,
    // hasFile is false, so an option once turned off is not ticked again.
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: 'Clio: Billing Notifications',
        fields: billingFields,
        options: [
          { caption: 'Attach PDF of invoice?', field: 'hasFile' },
          {
            caption: 'Include payment link? (This will automatically be added to the end of your message when sent.)',
            field: 'hasLink',
          },
        ],
        failure: 'There was error update billing notifications',
        ...this.features.editText(this.integration.record(), {
          name: 'Billing Notifications',
          loss: 'Clients will no longer be texted about their bills.',
          sender: 'locationId',
          // Gives editText a way to fetch the record anew, besides the one that the page holds
          // already.
          read: () => this.api.getIntegration(),
          textOf: billingOf,
          // Turns the names of the dialog back into those of the server, the reverse of billingOf.
          // A field that is added or renamed has to change in both.
          save: ({ locationId, message, hasFile, hasLink }) =>
            this.api.updateIntegrationBilling({
              billingLocationId: locationId,
              billSentNotificationMessage: message,
              billRenderedShouldBeAttached: hasFile,
              billLawPayShouldBeAttached: hasLink,
            }),
          // Goes to the path for billing, so the connection and the appointment texts are not part
          // of this delete.
          clear: () => this.api.deleteIntegrationBilling(),
        }),
      },
      { size: 'l' },
    );
  }

  protected async setupCalendar(): Promise<void> {
    // The location is called calendarLocationId here, since the same record holds
    // billingLocationId for the bills. It is the sender in the dialog, and the template reads it
    // to mark the feature as set.
    await this.dialogService.ask(
      AppointmentDialogComponent,
      {
        title: 'Clio: Appointment Notifications',
        fields: appointmentFields,
        failure: 'There was error update appointment notifications',
        ...this.features.editText(this.integration.record(), {
          name: 'Appointment Notifications',
          loss: 'Clients will no longer be texted about appointments.',
          sender: 'calendarLocationId',
          read: () => this.api.getIntegration(),
          textOf: appointmentTextsOf,
          // Passed on as it is: the texts already have the shape that the service sends, so
          // nothing is renamed as it is for bills.
          save: (changed) => this.api.updateIntegrationCalendar(changed),
          // Has its own path as well, apart from the one for billing.
          clear: () => this.api.deleteIntegrationCalendar(),
        }),
      },
      { size: 'l' },
    );
  }

  protected setupTextSync(): Promise<void> {
    // Opens no dialog of its own: the first argument holds the words, the reading of the choice
    // and the way to clear it, the second the two ways to write it.
    return this.features.chooseDashboards(
      {
        title: 'Clio: Conversation Sync',
        failure: 'There was error update text sync settings',
        choiceOf,
        name: 'Conversation Sync',
        loss: 'New messages will no longer be synced with Clio.',
        // Ends the sync with one request instead of switching off dashboard after dashboard.
        clear: () => this.api.deleteIntegrationTextSync(),
        isUnwarned: true,
      },
      {
        // All dashboards are switched with a single flag, which may also be false. Single ones go
        // through updateLocation, which takes one id at a time, so oneByOne fits it to a choice of
        // several.
        setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
        set: oneByOne((id, isActive) => this.api.updateLocation(id, isActive)),
      },
    );
  }
}
