/*
 * Connects a web shop and sets up the one text that it sends, for shipped orders. The connect form
 * hands its entry to integration, whose register callback asks the API service for a text answer.
 * Once connected, the feature entry opens a dialog that is filled from the shared record. Saving
 * splits the dialog's text into at most two requests, because message and dashboard are stored
 * separately.
 */
import { Component, inject } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ConnectForm } from '../pattern/connect-form';
import { injectFeatureSettings } from '../pattern/feature-settings';
import type { Integration } from '../pattern/integration';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFeatures } from '../pattern/integration-features';
import { IntegrationFrame } from '../pattern/integration-frame';
import { disconnectFailure } from '../pattern/integration-words';
import { ProviderWindow } from '../pattern/provider-window';
import { NotificationDialogComponent } from '../text/notification-dialog';
import { Shift4ShopApiService } from './shift4shop-api-service';
import type { Shift4ShopIntegration } from './shift4shop-dto';

const fields = [
  { text: 'Bill to First Name', value: '[BILL TO FIRST NAME]' },
  { text: 'Bill to Last Name', value: '[BILL TO LAST NAME]' },
  { text: 'Ship to First Name', value: '[SHIP TO FIRST NAME]' },
  { text: 'Ship to Last Name', value: '[SHIP TO LAST NAME]' },
  { text: 'Ship to Full Name', value: '[SHIP TO FULL NAME]' },
  { text: 'Tracking Code', value: '[TRACKING CODE]' },
  { text: 'Number of Boxes', value: '[NUMBER OF BOXES]' },
  { text: 'Shipment Address', value: '[SHIPMENT ADDRESS]' },
  { text: 'Order Details', value: '[ORDER DETAILS]' },
  { text: 'Continue Shopping URL', value: '[CONTINUE SHOPPING URL]' },
];

/** Texts the customers of a web shop when their order is shipped. */
@Component({
  selector: 'vlm-shift4shop-page',
  imports: [ConnectForm, IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame hasEntries [integration]="integration">
      <ng-template #connecting>
        <vlm-connect-form
          [entries]="[{ name: 'url', label: 'Web address of your shop' }]"
          [isConnecting]="integration.isConnecting()"
          (onConnect)="integration.connect($event)"
          >Connect to Shift4Shop</vlm-connect-form
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-features>
          <vlm-integration-feature [isSet]="!!integration.record()?.locationId" (onOpen)="setup()"
            >Order Shipped Notification</vlm-integration-feature
          >
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class Shift4ShopPageComponent {
  private readonly api = inject(Shift4ShopApiService);
  private readonly dialogService = inject(DialogService);

  /**
   * The callbacks below are arrow functions, so the API is called when the integration needs it
   * and not while the page is being built.
   */
  protected readonly integration: Integration<Shift4ShopIntegration> = injectIntegration({
    platform: 'threeDCart',
    introduction: 'This integration allows Shift4Shop order shipped notifications to be sent via SMS.',
    isLinkedEarly: true,
    loss: 'no order shipped notifications will be sent.',
    deletion: { failure: disconnectFailure },
    completion: 'shift4shop-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Shift4Shop integration status.',
    // The key url is the name of the entry in the template's connect form; renaming one without
    // the other would pass undefined as the shop's address.
    register: ({ url }) => this.api.registerIntegration(url),
    // A date means that access was refused, while null or a missing field leaves the connection in
    // order.
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.disconnect(),
  });
  /**
   * Reads integration while the fields are initialized, so it must stay below it.
   */
  private readonly features = injectFeatureSettings(this.integration);

  protected async setup(): Promise<void> {
    // The spread of editText supplies what the dialog needs to edit and save; the properties above
    // it are this page's own words and merge tags.
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: 'Shift4Shop – Order Shipped',
        placeholder: 'Compose your Order Shipped message:',
        fields,
        failure: 'There was error update notifications settings',
        ...this.features.editText(this.integration.record(), {
          name: 'this feature',
          loss: 'Once the “Order Shipped Notification” feature is disabled, no new notifications will be sent via SMS.',
          unlinkWords: {
            header: 'Disable this feature?',
            postText: 'You may reconnect this feature at any time.',
            destructiveText: 'Disable this feature',
            failure: disconnectFailure,
          },
          sender: 'locationId',
          read: () => this.api.getIntegration(),
          // Renames the record's notificationMessage to message, the name under which the dialog
          // edits it; save below translates it back.
          textOf: ({ locationId, notificationMessage: message }) => ({ locationId, message }),
          // Compares with the record and sends only what differs. With a new message and the same
          // dashboard, only setMessage is called; with neither changed, there is no request. If
          // setMessage fails, the await throws and the dashboard isn't sent. A missing message
          // goes out as an empty text.
          save: async ({ locationId, message }, record) => {
            // First the message, so that no dashboard sends the former one.
            if (message !== record.notificationMessage) await this.api.setMessage(message ?? '');
            if (locationId !== record.locationId) await this.api.setLocation(locationId);
          },
          // Called without an argument, setLocation sends an undefined dashboard; the stored
          // message isn't part of this request.
          clear: () => this.api.setLocation(),
        }),
      },
      { size: 'l' },
    );
  }
}
