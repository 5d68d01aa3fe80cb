/*
 * Lists the excluded recipients of one message page by page and refreshes the list by polling.
 * From the same list its user can write to all of those left out or make a group of them; both
 * actions first gather the full list from the server, in the order on show, and stop quietly when
 * nothing comes back. Contacts saved elsewhere in the client meanwhile are renamed in the rows on
 * show, without waiting for the next poll.
 */
import { Component, computed, DestroyRef, inject, input } from '@angular/core';
import type { ContactDetail } from '../../../business/contacts/contact-detail';
import type {
  GroupMessageDetails,
  GroupMessageExcludedRecipient,
} from '../../../business/group-messages/group-message-records';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { ContactService, VlmContactEditDialog } from '../../../contacts';
import { GroupsService } from '../../../contacts/groups';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { attempt } from '../../../kit/requests/attempt';
import { poll } from '../../../kit/requests/poll';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { pollingIntervalTime } from './polling-interval';
import { contactName } from './contact-name';
import { openedRows } from './opened-rows';

/** Whom a group message left out, and why. */
@Component({
  selector: 'vlm-group-message-excluded',
  imports: [
    TelPipe,
    VlmButtonMenuPanel,
    VlmContactEditDialog,
    VlmContentSpinner,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmSortBy,
  ],
  templateUrl: './group-message-excluded.html',
  styleUrl: './recipient-rows.scss',
})
export class GroupMessageExcluded {
  readonly message = input.required<GroupMessageDetails>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly groupsService = inject(GroupsService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();
  /**
   * Follows the location of the message on show, so it is worked out anew when the message
   * changes.
   */
  protected readonly canCreateGroup = computed(() => this.permissionsService.isManagerOf(this.message().locationId));
  protected readonly opened = openedRows();
  protected readonly gathering = attempt();
  /**
   * The owner's ID is handed to `load` as its first argument, which ties the rows to the message
   * on show. Pages start at 1 here, as the server counts them.
   */
  protected readonly items = pagedList({
    owner: () => this.message().id,
    load: (id, { page, pageSize, field, sort }) =>
      this.groupMessagesApiService.getGroupMessageExcludedRecipients(id, page, pageSize, field, sort),
    firstPage: 1,
    start: { field: 'sentDate', sort: 'asc', pageSize: 10 },
    failure: 'There was error loading group message excluded recipients.',
  });

  constructor() {
    this.subscriptions['contact'] = inject(ContactService).subscribeContactChanged((contact) =>
      this.showContact(contact),
    );
    poll(pollingIntervalTime, this.items);
  }

  /**
   * The location is read before the wait, so it belongs to the message for which the button was
   * pressed. An empty list still opens the composer, since only an undefined one counts as
   * failure.
   */
  protected async messageList(): Promise<void> {
    const { locationId } = this.message();
    const excluded = await this.getExcludedContacts();
    const recipients = excluded?.map(({ customerDetailsId: customerId, phoneNumber, displayName: friendlyName }) => {
      return { customerId, phoneNumber, friendlyName };
    });
    if (recipients) await this.groupMessagesService.composeGroupMessage({ locationId, recipients });
  }

  /**
   * Works as `messageList` does, but passes contact IDs, where the composer takes customer IDs and
   * numbers.
   */
  protected async createGroup(): Promise<void> {
    const { locationId } = this.message();
    const excluded = await this.getExcludedContacts();
    if (!excluded) return;
    await this.groupsService.createGroup(
      locationId,
      excluded.map(({ contactId }) => contactId),
    );
  }

  /** All of them, not only the page on show; nothing when that fails or its user has gone on by then. */
  private async getExcludedContacts(): Promise<GroupMessageExcludedRecipient[] | undefined> {
    // Remembered before the request, to be compared with the message on show once the answer is
    // in.
    const { id } = this.message();
    const { field, sort } = this.items.query();
    // Page 1 with a size of 0 asks for the whole list at once.
    const found = await this.gathering.run('The excluded recipients could not be gathered.', () =>
      this.groupMessagesApiService.getGroupMessageExcludedRecipients(id, 1, 0, field, sort),
    );
    // The input may have moved to another message during the wait, or the component may be gone.
    // Without these checks the composer or group dialog would come up for a message its user has
    // already left.
    return found && !this.destroyRef.destroyed && id === this.message().id ? found.data : undefined;
  }

  /**
   * Contacts of other locations are ignored. In the rows of the saved contact only the name is
   * replaced, in a copy; the other rows remain the same objects.
   */
  private showContact(contact: ContactDetail): void {
    if (contact.locationId !== this.message().locationId) return;
    this.items.change((rows) =>
      rows.map((row) => (row.contactId === contact.id ? { ...row, displayName: contactName(contact) } : row)),
    );
  }
}
