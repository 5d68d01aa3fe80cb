/*
 * Loads one dashboard by its account and its own id and shows its figures, users and settings, the
 * latter as rows of name and value. Editing opens a dialog with a form made from the loaded
 * record. When the dialog reports a save, both this record and the list handed in by the parent
 * are loaded again, so that the two agree.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmGridCellTemplate, VlmGridEmptyTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { phoneNumberStatuses, phoneNumberTypes, showModes } from '../admin-account-records';
import { VlmAdminRecordHead } from '../vlm-admin-record-head';
import type { AdminAccountDashboardDetails } from './admin-account-dashboard';
import { formOf } from './admin-account-dashboard';
import { AdminAccountDashboardsApiService } from './api/admin-account-dashboards-api-service';

/**
 * An id that the table lacks gives undefined instead of an error. Ids are compared strictly, so a
 * table keyed by true and false works like one keyed by numbers.
 */
const nameIn = <T>(table: readonly { id: T; name: string }[], wanted: T | undefined) =>
  table.find(({ id }) => id === wanted)?.name;

/** One number of an account: its texts, its settings and who uses it. */
@Component({
  selector: 'vlm-admin-account-dashboard-details',
  imports: [
    LocalDatePipe,
    NumberPipe,
    VlmAdminRecordHead,
    VlmButton2,
    VlmContentSpinner,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmGridEmptyTemplate,
    VlmLoadFailed,
  ],
  templateUrl: './admin-account-dashboard-details.html',
  styleUrl: './admin-account-dashboards.scss',
})
export class AdminAccountDashboardDetailsView {
  readonly accountId = input.required<number>();
  readonly dashboardId = input.required<LocationId>();
  /** Where the dashboard stands as well. It is kept up to date even after this has been closed. */
  readonly list = input.required<{ reload(): void }>();
  readonly onClose = output();

  private readonly adminAccountDashboardsApiService = inject(AdminAccountDashboardsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * The object is a new one at each computation. Without comparing the two ids, readers would take
   * it for a change even when both are the same as before.
   */
  private readonly ids = computed(() => ({ accountId: this.accountId(), dashboardId: this.dashboardId() }), {
    equal: (a, b) => a.accountId === b.accountId && a.dashboardId === b.dashboardId,
  });
  protected readonly record = loadedRecord({
    owner: this.ids,
    // Both ids arrive in one object, so a request can't pair the account of one moment with the
    // dashboard of another.
    load: ({ accountId, dashboardId }) =>
      this.adminAccountDashboardsApiService.getDashboardDetails(accountId, dashboardId),
    failure: 'There was error loading dashboard detail.',
  });
  protected readonly settings = computed(() => {
    const details = this.record.value();
    // Gives undefined as long as there is no record, so the rows are built from loaded details
    // only.
    return details && this.settingsOf(details);
  });

  /**
   * The dialog's code is fetched by the dynamic import when it is first needed. `formOf` makes a
   * new object under the names the form uses, so typing in the dialog leaves the record on show as
   * it is.
   */
  protected async edit(details: AdminAccountDashboardDetails): Promise<void> {
    await this.dialogService.ask(
      async () => (await import('./admin-dashboard-dialog')).AdminDashboardDialogComponent,
      {
        ...this.ids(),
        form: formOf(details),
        // A callback, not the result of `ask`: the dialog calls it after a save even if it was
        // cancelled while the request was under way, and the reloads are needed then as well.
        onSaved: () => {
          this.vlmNotificationService.showSuccess('Dashboard has been updated successfully');
          this.record.reload();
          this.list().reload();
        },
      },
      { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15, size: 'l' },
    );
  }

  /**
   * Ids are shown by the names in their tables, apart from the carrier, whose id is the text
   * itself. An id without an entry leaves the value undefined but keeps the row, so the rows and
   * their order are the same for each dashboard.
   */
  private settingsOf(details: AdminAccountDashboardDetails): { name: string; value: unknown }[] {
    return [
      { name: 'Number', value: details.formattedPhoneNumber },
      { name: 'Number Status', value: nameIn(phoneNumberStatuses, details.phoneNumberStatusId) },
      { name: 'Carrier', value: details.carrierId },
      { name: 'Type', value: nameIn(phoneNumberTypes, details.phoneNumberType) },
      { name: 'P2P', value: details.isP2pEnabled ? 'Yes' : 'No' },
      { name: 'API Messages', value: nameIn(showModes, details.apiMessagesInQueue) },
      { name: 'Group Messages', value: nameIn(showModes, details.groupMessagesInQueue) },
      { name: 'Stop Message', value: details.stopMessage },
      {
        name: 'Conversation After an API Message',
        value: details.resolveConversationByApiMessage ? 'Resolve' : 'Do Not Resolve',
      },
      { name: 'Merchant ID', value: details.authViaMerchantId },
    ];
  }
}
