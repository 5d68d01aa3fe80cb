import { Component, computed, inject, input, linkedSignal, resource, signal, viewChild } from '@angular/core';
import type { ContactListItem } from '../../business/contacts/contact-list-item';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { keysOf } from '../../core/members';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { pagedList } from '../../kit/lists/paged-list';
import { rowSelection } from '../../kit/lists/row-selection';
import type { SortOption } from '../../kit/lists/sort/sort-option';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmSelectionBar } from '../../kit/lists/vlm-selection-bar';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UserService } from '../../session/preferences/user-service';
import { ContactsExportService } from '../export/contacts-export-service';
import { ContactsFilter, filterChips } from '../filter/contacts-filter';
import { ContactsFilterComponent } from '../filter/contacts-filter-panel';
import type { ContactGroupDetails } from '../groups/contact-group-details';
import { ContactsImportService } from '../import/contacts-import-service';
import { ContactsApiService } from './api/contacts-api-service';
import type { ContactsColumn } from './api/contacts-dto';
import { ContactsActions } from './contacts-actions';
import { ContactsListComponent } from './contacts-list';
import { ContactsService } from './contacts-service';

/** Small screens, which show few heads, offer them in a menu. */
const orders: Record<ContactsColumn, Omit<SortOption, 'id'>[]> = {
  phoneNumber: [{ description: 'Phone number', sort: 'asc' }],
  displayName: [
    { description: 'Display Name, A–Z', sort: 'asc' },
    { description: 'Display Name, Z–A', sort: 'desc' },
  ],
  lastMsgSentUTC: [{ description: 'Last Contact Date, most recent', sort: 'desc' }],
};
const sortItems = keysOf(orders).flatMap((id) => orders[id].map((order): SortOption => ({ id, ...order })));

/** Finds contacts of the current dashboard, or of one of its groups, and does something to many of them. */
@Component({
  selector: 'vlm-contacts-browser',
  imports: [
    ContactsActions,
    ContactsFilterComponent,
    ContactsListComponent,
    VlmButton2,
    VlmContentSpinner,
    VlmListFrame,
    VlmPopper,
    VlmSelectionBar,
  ],
  templateUrl: './contacts-browser.html',
  styleUrl: './contacts-browser.scss',
})
export class ContactsBrowser {
  /** The group whose members are listed; else all contacts are. */
  readonly group = input<ContactGroupDetails>();

  private readonly api = inject(ContactsApiService);
  private readonly contactsExportService = inject(ContactsExportService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly platform = inject(PlatformService).platform;
  private readonly userService = inject(UserService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly contactsService = inject(ContactsService);

  protected readonly location = computed(() => this.permissionsService.currentLocation);
  protected readonly locationId = computed(() => this.location()?.id);
  protected readonly hasManagerPermissions = computed(() => this.contactsService.acting.isAllowed());
  // The rest of the group's record is no reason to load.
  private readonly groupId = computed(() => this.group()?.id);
  /** There is nowhere to put the file on a phone or in a browser's side panel. */
  protected readonly canExport = computed(
    () => this.hasManagerPermissions() && this.platform !== 'mobile' && this.platform !== 'ce',
  );
  protected readonly sortItems = sortItems;
  protected readonly pageSizes = [25, 50, 100, 250];

  /** As applied last: the list and its export hold what it lets through. */
  protected readonly filter = linkedSignal({
    // Groups and tags are a dashboard's own.
    source: () => [this.locationId(), this.groupId()] as const,
    computation: ([, id]): ContactsFilter => ({
      ...new ContactsFilter(),
      groupMembership: id ? [{ id, name: '' }] : [],
    }),
  });
  protected readonly chips = computed(() => filterChips(this.filter(), !!this.group()));

  private readonly isSizeKnown = signal(false);
  readonly list = pagedList({
    owner: () => (this.isSizeKnown() ? this.locationId() : undefined),
    filter: this.filter,
    load: (locationId, { search, page, pageSize, field, sort }, filter) => {
      // What is done to many is done to those that their user has seen and ticked.
      this.selection.selectAll(false);
      void this.userService.updateContactsState({ size: pageSize });
      return this.api.getContacts(locationId, filter, search || null, page, pageSize, field, sort);
    },
    start: { field: 'phoneNumber', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading contacts.',
  });
  readonly selection = rowSelection(this.list.rows);

  private readonly lookups = resource({
    params: () => this.locationId(),
    loader: async ({ params: locationId, abortSignal }) => {
      try {
        const [groups, tags] = await Promise.all([
          this.lookupApiService.getContactGroups(locationId),
          this.lookupApiService.getContactTags(locationId),
        ]);
        return { groups: groups.data, tags };
      } catch (error) {
        const headline = 'There was error loading groups and contact tags.';
        if (!abortSignal.aborted) this.vlmNotificationService.showFailure(headline, error);
        return undefined;
      }
    },
  });
  protected readonly groups = computed(() => this.lookups.value()?.groups ?? []);
  protected readonly tags = computed(() => this.lookups.value()?.tags ?? []);
  /** The address of a group may have been kept while another dashboard was current. */
  protected readonly isForeignGroup = computed(() => {
    const lookups = this.lookups.value();
    return !!this.groupId() && !!lookups && !lookups.groups.some(({ id }) => id === this.groupId());
  });
  private readonly filterPopper = viewChild(VlmPopper);

  constructor() {
    const subscriptions = unsubscribeAll();
    subscriptions['import'] = inject(ContactsImportService).subscribeFinished(() => this.list.reload());
    void this.restorePageSize();
  }

  /** All contacts that the list holds on its pages, whether any are selected or not. */
  protected exportContacts(): void {
    const locationId = this.locationId();
    const { search, field, sort } = this.list.query();
    if (locationId) {
      void this.contactsExportService.exportContacts(locationId, this.filter(), search || null, field, sort);
    }
  }

  /** Others may have added groups and tags, or the last request for them has failed. */
  protected renewFilter(panel: ContactsFilterComponent): void {
    panel.recalc();
    this.lookups.reload();
  }

  protected onFilterChanged(filter: ContactsFilter): void {
    this.filterPopper()?.hide();
    this.filter.set(filter);
  }

  protected readonly removeFromGroup = async ({ id }: ContactListItem): Promise<void> => {
    const [locationId, groupId] = [this.locationId(), this.groupId()];
    if (!locationId || !groupId) return;
    if (!(await this.contactsService.deleteContactFromGroup(locationId, id, groupId))) return;
    this.list.change((rows) => rows.filter((row) => row.id !== id));
  };

  private async restorePageSize(): Promise<void> {
    const { size } = await this.userService.getContactsState();
    if (size) this.list.ask({ pageSize: size });
    this.isSizeKnown.set(true);
  }
}
