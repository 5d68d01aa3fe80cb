/*
 * Joins the shared integration logic to the QuickBooks requests and offers contact sync and three
 * kinds of notification as settings. The loaded record decides which of them are shown as set.
 * Contact sync goes through a choice of dashboards with requests of its own, while a notification
 * is edited in a dialog and saved by sending the whole record back with three fields changed. The
 * names of those fields are built from the kind, so one method serves all three.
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
import { NotificationDialogComponent } from '../text/notification-dialog';
import { QuickbooksApiService } from './quickbooks-api-service';
import type { QuickbooksKind } from './quickbooks-dto';

/**
 * Each kind is the beginning of its field names in the record: 'payment' leads to
 * paymentLocationId, paymentMessage and paymentMessageAttachPdf. A new kind needs the same three
 * fields there.
 */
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
  imports: [IntegrationFeature, IntegrationFeatures, IntegrationFrame],
  template: `
    <vlm-integration-frame [integration]="integration">
      <ng-template #settings>
        <vlm-integration-features>
          <vlm-integration-feature [isSet]="isTextSyncEnabed()" (onOpen)="setupTextSync()"
            >Contact Sync</vlm-integration-feature
          >
          @for (each of kinds; track each.kind) {
            <vlm-integration-feature [isSet]="isSet(each.kind)" (onOpen)="setupNotification(each)">{{
              each.name
            }}</vlm-integration-feature>
          }
        </vlm-integration-features>
      </ng-template>
    </vlm-integration-frame>
  `,
  providers: [ProviderWindow],
})
export class QuickbooksPageComponent {
  /**
   * Has to be set before the integration, whose first load calls this.api while the page is still
   * being made.
   */
  private readonly api = inject(QuickbooksApiService);
  private readonly dialogService = inject(DialogService);
  protected readonly kinds = kinds;

  protected readonly integration = injectIntegration({
    platform: 'quickBooks',
    introduction:
      'This integration allows Quickbooks invoice notifications, payment notifications, and receipts to be sent via SMS. Contacts can also be instantly synced.',
    learnMore: 'Learn more here.',
    isLinkedEarly: true,
    loss: 'no notifications will be sent and no contacts will be synced.',
    deletion: { failure: disconnectFailure },
    completion: 'quickbooks-oauth-complete',
    read: () => this.api.getIntegration(),
    loadFailure: 'There was error loading Quickbooks integration status.',
    register: () => this.api.registerIntegration(),
    isRefused: ({ unauthorizedDateTime }) => Boolean(unauthorizedDateTime),
    delete: () => this.api.deleteIntegration(),
  });
  private readonly features = injectFeatureSettings(this.integration);
  /**
   * Follows the record: when a load or a kept change replaces it, the choice is worked out anew.
   */
  protected readonly isTextSyncEnabed = computed(() => hasDashboards(choiceOf(this.integration.record())));

  /**
   * A kind counts as set when it has a dashboard, whatever its message says. With
   * invoiceLocationId 1 and paymentLocationId null, 'invoice' gives true and 'payment' false;
   * without a record the answer is false.
   */
  protected isSet(kind: QuickbooksKind): boolean {
    return Boolean(this.integration.record()?.[`${kind}LocationId`]);
  }

  /**
   * Passes the same choiceOf that isTextSyncEnabed uses, so the dialog and the mark on the feature
   * read the dashboards from the record alike.
   */
  protected setupTextSync(): Promise<void> {
    return this.features.chooseDashboards(
      {
        title: 'Quickbooks: Contact Sync',
        choiceOf,
        name: 'Contact Sync',
        loss: 'Contacts will no longer be synced with Quickbooks.',
        isUnwarned: true,
      },
      {
        setAll: (isForAll) => this.api.enableForAllLocations(isForAll),
        set: oneByOne((id, isActive) => this.api.updateLocation(id, isActive)),
      },
    );
  }

  /**
   * Opens one dialog for whichever kind was clicked. What editText returns is spread last, so it
   * would win over the title, fields, options or failure above it if it held the same keys.
   */
  protected async setupNotification({ kind, name }: { kind: QuickbooksKind; name: string }): Promise<void> {
    await this.dialogService.ask(
      NotificationDialogComponent,
      {
        title: `Quickbooks: ${name}`,
        fields,
        options: [{ caption: 'Attach PDF of invoice?', field: 'hasFile' }],
        failure: 'There was error update notifications',
        ...this.features.editText(this.integration.record(), {
          name,
          loss: 'Customers will no longer be texted about them.',
          sender: 'locationId',
          // Fetches the record afresh, so that a save builds on what the server holds by then and
          // does not bring back values that somebody else has changed since the page loaded.
          read: () => this.api.getIntegration(),
          // Gives the dialog the same three names for each kind; save below turns them back into
          // the kind's own fields. A missing or null PDF flag becomes false.
          textOf: (record) => ({
            locationId: record[`${kind}LocationId`],
            message: record[`${kind}Message`],
            hasFile: Boolean(record[`${kind}MessageAttachPdf`]),
          }),
          // The record comes first and the three fields after it, so only this kind changes:
          // saving 'payment' with dashboard 2 sets paymentLocationId to 2 and leaves the invoice
          // and receipt fields as they were read.
          save: ({ locationId, message, hasFile }, record) =>
            this.api.updateIntegration({
              ...record,
              [`${kind}LocationId`]: locationId,
              [`${kind}Message`]: message,
              [`${kind}MessageAttachPdf`]: hasFile,
            }),
        }),
      },
      { size: 'l' },
    );
  }
}
