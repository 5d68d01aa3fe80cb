/*
 * Lists the account's dashboards by page and lets their name and time zone be changed, dashboards
 * be deleted and new ones be added. Each change goes to the server first or is taken back if that
 * fails, and then the permissions are loaded again, because other parts of the client read
 * dashboards from there. The list depends on the permissions as well: the number of phone numbers
 * in them is its filter, so adding or deleting a dashboard needs no change of rows here.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { LookupDashboard, TimeZone } from '../../business/lookups/lookup-records';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import { pagedList } from '../../kit/lists/paged-list';
import { updateRow } from '../../kit/lists/row-changes';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { attempt } from '../../kit/requests/attempt';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { AccountHeader } from '../area/account-header';
import { DashboardsApiService } from './dashboards-api-service';

/** Accounts that are not allowed more have up to so many dashboards. */
const mostDashboards = 10;

/** The account's dashboards, each a number that can be texted. */
@Component({
  selector: 'vlm-text-numbers',
  imports: [
    AccountHeader,
    FormsModule,
    LocalDatePipe,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmDropdown,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmSortBy,
  ],
  templateUrl: './text-numbers-page.html',
  styles: `
    @media (width <= 1024px) {
      vlm-dropdown {
        max-width: 240px;
      }
    }
  `,
})
export class TextNumbersPage {
  private readonly api = inject(DashboardsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly sortItems = [
    { id: 'phoneNumber', description: 'Phone number' },
    { id: 'description', description: 'Name' },
    { id: 'dateCreated', description: 'Created On', sort: 'desc', reverseIcon: true } as const,
    { id: 'timeZoneId', description: 'Time Zone' },
  ];
  protected readonly pageSizes = [10, 25, 50, 100];
  protected readonly timeZones = resource({ loader: () => this.lookupApiService.getTimeZones() });
  protected readonly list = pagedList<LookupDashboard, number, number>({
    owner: () => this.permissionsService.accountId,
    // A number that was added or taken away, also by somebody else, is in the permissions first.
    filter: () => this.permissionsService.permissions?.phoneNumbers.length ?? 0,
    load: (_, { page, pageSize, search, field, sort }) =>
      this.lookupApiService.getDashboards(page, pageSize, search, field, sort),
    start: { field: 'description', sort: 'asc', pageSize: 10 },
    failure: 'There was error load dashboards',
    keepsPage: true,
  });
  protected readonly deleting = attempt('Admin');
  protected readonly zoning = attempt();
  /**
   * Counts all the account's numbers, not the rows of the current page or search. It is 0 until
   * the permissions are there.
   */
  private readonly count = computed(() => this.permissionsService.permissions?.phoneNumbers.length ?? 0);

  protected getTimeZoneForItem({ timeZoneId }: LookupDashboard): TimeZone | undefined {
    // Reading the value of a resource that has failed throws, so hasValue is asked first. Until
    // the zones are loaded, or if the id isn't among them, the row has no zone.
    return this.timeZones.hasValue() ? this.timeZones.value().find(({ id }) => id === timeZoneId) : undefined;
  }

  protected async onTimeZoneChange(item: LookupDashboard, { id: timeZoneId }: TimeZone): Promise<void> {
    if (timeZoneId === item.timeZoneId) return;
    // The row shows the new zone before the server has answered.
    updateRow(this.list, item.id, { timeZoneId });
    const isSaved = await this.zoning.run(
      'There was error save time zone.',
      () => this.api.updateTimeZone(item.id, timeZoneId),
      item.id,
    );
    if (!isSaved) {
      // The old zone is taken from item, so this works only as long as updateRow replaces the row
      // in the list and doesn't write into item itself.
      updateRow(this.list, item.id, { timeZoneId: item.timeZoneId });
      return;
    }
    this.vlmNotificationService.showSuccess('Your edits have been saved.');
    // Clocks all over the client follow, those of scheduled texts included.
    await this.permissionsService.reloadPermissions();
  }

  protected async edit(item: LookupDashboard): Promise<void> {
    // The dialog's code is loaded only when somebody edits a name.
    const load = async () => (await import('./text-number-edit-dialog')).TextNumberEditDialogComponent;
    const description = await this.dialogService.ask(load, item);
    // Undefined means that the dialog was closed without saving. The dialog has already sent the
    // name to the server, so from here on only the client has to catch up.
    if (description === undefined) return;
    updateRow(this.list, item.id, { description });
    this.vlmNotificationService.showSuccess('Your edits have been saved.');
    await this.permissionsService.reloadPermissions();
    // The location is looked up after the reload, so that what is passed on carries the new name.
    // There may be none if the dashboard has gone meanwhile.
    const location = this.permissionsService.getLocationById(item.id);
    if (location) this.permissionsService.locationUpdated(location);
  }

  protected async delete(item: LookupDashboard): Promise<void> {
    // The selected dashboard can't be deleted, as the client would go on working in one that no
    // longer exists. This is checked before anything is confirmed or sent.
    if (item.id === this.permissionsService.currentLocationId) {
      await this.standardDialogService.infoFullGrayDialog(
        'Delete Dashboard',
        'You currently have this dashboard selected. To delete this dashboard please switch dashboards and try again.',
        'Close',
      );
      return;
    }
    // The name is text that users have entered, so it is escaped before it goes into the dialog. A
    // missing name or number is left out together with the slash: a dashboard without a name shows
    // just its number.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Dashboard?',
      preText: 'This  will permanently delete the dashboard and all of its associated data:',
      boldText: escapeMarkup([item.description, item.formattedPhoneNumber].filter(Boolean).join(' / ')),
      postText: 'You will no longer have access to this number, its contacts, users, or messages.',
      destructiveText: 'Delete Dashboard',
    });
    if (!isConfirmed) return;
    const isDeleted = await this.deleting.run(
      'There was error delete Text Number.',
      () => this.api.deleteLocation(item.id),
      item.id,
    );
    if (!isDeleted) return;
    this.vlmNotificationService.showSuccess('This text number has been removed from your account.');
    // The row isn't removed by hand. With the permissions the number of phone numbers falls, say
    // from 4 to 3, and with it the list's filter changes.
    await this.permissionsService.reloadPermissions();
  }

  protected async addNumber(): Promise<void> {
    // Waits for the permissions instead of reading them as they are, since they may not be loaded
    // yet when the button is pressed.
    const { showTenDLCNagBar, isHIPAA, highDashboardCountAllowed } =
      await this.permissionsService.getPermissionsAsync();
    // The 10DLC lock goes first and holds whatever the count is, even for accounts that are
    // allowed more dashboards. Only then does the limit matter: with 9 dashboards another can be
    // added, with 10 it can't.
    if (showTenDLCNagBar) {
      const text = isHIPAA
        ? 'Get access to more dashboards after 10DLC approval.'
        : 'Get access to more dashboards after submitting your 10DLC registration.';
      await this.showLock(text);
    } else if (!highDashboardCountAllowed && this.count() >= mostDashboards) {
      await this.showLock(`Your account has reached its limit of ${mostDashboards} dashboards. Text us to get more.`);
    } else {
      // The answer isn't used. A number that was added shows up in the list once it is in the
      // permissions.
      await this.dialogService.ask(
        async () =>
          (await import('../onboarding/workflow/onboarding-workflow-dialog')).OnboardingWorkflowDialogComponent,
        undefined,
        { size: 'l', escapable: false, dismissable: false },
      );
    }
  }

  /**
   * The undefined fills an optional argument that comes before the icon.
   */
  private showLock(text: string): Promise<void> {
    const icon = 'vlm-icon vlm-red fal fa-lock';
    return this.standardDialogService.infoFullGrayDialog('Add a Dashboard', text, 'Close', undefined, icon);
  }
}
