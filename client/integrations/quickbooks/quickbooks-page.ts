import { Component, computed, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { DashboardRequests } from '../pattern/dashboard-choice';
import { choiceOf, clearDashboards, hasDashboards, oneByOne } from '../pattern/dashboard-choice';
import { injectFeatureSettings } from '../pattern/feature-settings';
import { injectIntegration } from '../pattern/integration';
import { IntegrationFeature } from '../pattern/integration-feature';
import { IntegrationFrame } from '../pattern/integration-frame';
import { ProviderWindow } from '../pattern/provider-window';
import { NotificationDialogComponent } from '../text/notification-dialog';
import { QuickbooksApiService } from './quickbooks-api-service';
import type { QuickbooksIntegration, QuickbooksKind } from './quickbooks-dto';

const kinds: { kind: QuickbooksKind; name: string }[] = [
  { kind: 'invoice', name: 'Invoice Notifications' },
  { kind: 'payment', name: 'Payment Notifications' },
  { kind: 'receipt', name: 'Receipt Notifications' },
];
const fields = [
  { text: 'First Name', value: '[FIRST NAME]' },
  { text: 'Full Name', value: '[FULL NAME]' },
  { text: 'Last Name', value: '[LAST NAME]' },
  { text: 'Total Amount', value: '[TOTAL AMOUNT]' },
];

/** Syncs contacts with QuickBooks, and texts customers about their invoices, payments and receipts. */
@Component({
  selector: 'vlm-quickbooks-page',
  imports: [IntegrationFeature, IntegrationFrame, VlmButton2],
  template: `
    <vlm-integration-frame article="quickbooks" [integration]="integration">
      <ng-template #connecting>
        <p>
          This integration allows Quickbooks invoice notifications, payment notifications, and receipts to be sent via
          SMS. Contacts can also be instantly synced.
        </p>
        <p>
          Click the Connect button to set up the integration. Quickbooks will then ask you to login and approve this
          integration.
        </p>
        <vlm-button2 class="vlm-solid" [loading]="integration.isConnecting()" (onClick)="integration.connect()"
          >Connect to Quickbooks</vlm-button2
        >
      </ng-template>
      <ng-template #settings>
        <vlm-integration-feature name="Contact Sync" [isSet]="isTextSyncEnabed()" (onOpen)="setupTextSync()"
          >Quickbooks contacts</vlm-integration-feature
        >
        @for (each of kinds; track each.kind) {
          <vlm-integration-feature
            [name]="$first ? 'Notifications' : ''"
            [isSet]="isSet(each.kind)"
            (onOpen)="setupNotification(each)"
            >{{ each.name }}</vlm-integration-feature
          >
        }
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class QuickbooksPageComponent {
  private readonly api = inject(QuickbooksApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly kinds = kinds;

  protected readonly integration = injectIntegration({
    name: 'Quickbooks',
    icon: 'fas fa-file-invoice-dollar',
    completion: 'quickbooks-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Quickbooks integration status.',
    register: () => this.api.registerIntegration(),
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
    deletion: {
      preText: 'Once this integration is deleted, no notifications will be sent and no contacts will be synced.',
      postText: 'You may reconnect this integration at any time.',
    },
  });
  private readonly features = injectFeatureSettings(this.integration);
  private readonly synced = computed(() => this.syncedOf(this.integration.record()));
  protected readonly isTextSyncEnabed = computed(() => hasDashboards(this.synced()));

  protected isSet(kind: QuickbooksKind): boolean {
    return Boolean(this.integration.record()?.[`${kind}LocationId`]);
  }

  protected setupTextSync(): Promise<void> {
    const requests: DashboardRequests = {
      setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
      set: oneByOne((id, isActive) => this.api.updateLocation(id, isActive)),
    };
    return this.features.chooseDashboards(
      {
        title: 'Quickbooks: Contact Sync',
        choice: this.synced(),
        name: 'Contact Sync',
        loss: 'Contacts will no longer be synced with Quickbooks.',
        isUnwarned: true,
      },
      {
        ...requests,
        // All that are synced by now, whatever this page has seen.
        clear: async () => clearDashboards(this.syncedOf(await this.api.getIntegration()), requests),
      },
    );
  }

  private syncedOf(record?: QuickbooksIntegration | null) {
    return choiceOf(record?.isEnabledForAllLocations, record?.locations);
  }

  protected async setupNotification({ kind, name }: { kind: QuickbooksKind; name: string }): Promise<void> {
    const record = this.integration.record() ?? {};
    const locationId = record[`${kind}LocationId`];
    const unlink = () =>
      this.features.unlink(name, 'Customers will no longer be texted about them.', () =>
        this.change({ [`${kind}LocationId`]: null }),
      );
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: `Quickbooks: ${name}`,
        fields,
        locationId,
        message: record[`${kind}Message`],
        options: [{ caption: 'Attach PDF of invoice?', isSet: Boolean(record[`${kind}MessageAttachPdf`]) }],
        failure: 'There was error update notifications',
        save: ({ locationId: sender, message, options: [attachPdf] }) =>
          this.features.change(() =>
            this.change({
              [`${kind}LocationId`]: sender,
              [`${kind}Message`]: message,
              [`${kind}MessageAttachPdf`]: attachPdf,
            }),
          ),
        ...(locationId ? { unlink } : {}),
      },
      { size: 'l' },
    );
  }

  /** The record goes back as a whole, so it is read anew: somebody else may have changed the rest. */
  private async change(changes: QuickbooksIntegration): Promise<void> {
    await this.api.updateIntegration({ ...(await this.api.getIntegration()), ...changes });
  }
}
