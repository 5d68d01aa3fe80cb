import { Component, computed, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { oneByOne, saveDashboards } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFrame } from '../pattern/integration-frame';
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
  imports: [IntegrationFeature, IntegrationFrame, VlmButton2],
  template: `
    <vlm-integration-frame article="square" [integration]="integration">
      <ng-template #connecting>
        <p>
          This integration allows invoice notifications to be sent via SMS. Square contact groups, including one for
          Loyalty Customers, can also be instantly synced with corresponding Velmora groups.
        </p>
        <p>
          Click the Connect button to set up the integration. Square will then ask you to login and approve this
          integration.
        </p>
        <vlm-button2 class="vlm-solid" [loading]="integration.isConnecting()" (onClick)="integration.connect()"
          >Connect to Square</vlm-button2
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-feature name="Contact Group Sync" [isSet]="isGroupSyncEnabed()" (onOpen)="setupGroups()"
          >Square contact groups and Loyalty Customers</vlm-integration-feature
        >
        @for (location of integration.record()?.invoiceLocations; track location.squareLocationId) {
          <vlm-integration-feature
            [name]="$first ? 'Invoice Notifications' : ''"
            [isSet]="!!location.integrationLocation?.locationId"
            (onOpen)="setupInvoice(location)"
            >{{ location.name }}</vlm-integration-feature
          >
        }
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class SquarePageComponent {
  private readonly api = inject(SquareApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly integration = injectIntegration({
    name: 'Square',
    icon: 'fas fa-square',
    completion: 'square-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Square integration status.',
    register: () => this.api.registerIntegration(),
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
    deletion: {
      preText: 'Once this integration is deleted, no invoice notifications will be sent and no groups will be synced.',
      postText: 'You may reconnect this integration at any time.',
    },
  });
  private readonly features = injectFeatureSettings(this.integration);
  protected readonly isGroupSyncEnabed = computed(() => Boolean(this.integration.record()?.contactLocations?.length));

  protected async setupGroups(): Promise<void> {
    const choice = { all: false, ids: this.integration.record()?.contactLocations ?? [] };
    const unlink = () =>
      this.features.unlink('Contact Group Sync', 'The groups of Square will no longer be synced.', () =>
        this.api.disableContactSync(),
      );
    const answer = await this.dialogService.ask(
      SquareContactSyncDialogComponent,
      { choice, ...(this.isGroupSyncEnabed() ? { unlink } : {}) },
      { size: 'm' },
    );
    if (answer === 'unlinked') await this.integration.load();
    else if (answer) {
      const set = oneByOne((id, isActive) => this.api.setCustomerLoyaltyLocation(id, isActive));
      const setAll = () => Promise.resolve();
      await this.features.save('There was error update group sync settings', () =>
        saveDashboards(choice, answer, { setAll, set }),
      );
    }
  }

  protected async setupInvoice({ squareLocationId, name }: SquareLocation): Promise<void> {
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: `Location: ${name}`,
        fields,
        failure: 'There was error update invoice notifications',
        ...this.features.editText(this.integration.record(), {
          name: 'this location',
          loss: `Customers will no longer be texted about invoices of ${escapeMarkup(name)}.`,
          sender: 'locationId',
          read: () => this.api.getIntegration(),
          textOf: ({ invoiceLocations }) => {
            const location = invoiceLocations?.find((each) => each.squareLocationId === squareLocationId);
            const { locationId, invoiceMessage: message } = location?.integrationLocation ?? {};
            return location && { locationId, message };
          },
          save: ({ locationId, message }) =>
            this.api.putIntegration({ squareLocationId, locationId, invoiceMessage: message }),
        }),
      },
      { size: 'l' },
    );
  }
}
