/*
 * Shows the recipients of the message it is given as a paged, sortable list that is polled at the
 * same interval as the page around it. Changes to a contact are patched into the loaded rows,
 * without a request. From the same list a new message can be started: the matching recipients are
 * fetched in one separate request and passed to the composer. That fetch leaves the visible page
 * alone, and its answer is dropped if the component or its message has changed meanwhile.
 */
import { Component, DestroyRef, inject, input } from '@angular/core';
import type { ContactDetail } from '../../../business/contacts/contact-detail';
import { GroupMessageRecipientFilter } from '../../../business/group-messages/group-message-records';
import type { GroupMessageDetails } from '../../../business/group-messages/group-message-records';
import { deliveryMarks } from '../../../business/messages/delivery-marks';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { ContactService, VlmContactEditDialog } from '../../../contacts';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { ScreenUtilService } from '../../../core/navigation/screen-util-service';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmStatus } from '../../../kit/displays/vlm-status';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { attempt } from '../../../kit/requests/attempt';
import { poll } from '../../../kit/requests/poll';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { pollingIntervalTime } from './polling-interval';
import { contactName } from './contact-name';
import { openedRows } from './opened-rows';

/** Whom a group message went to, and what became of it there. */
@Component({
  selector: 'vlm-group-message-recipients',
  imports: [
    LocalDatePipe,
    NumberPipe,
    TelPipe,
    VlmButtonMenuPanel,
    VlmContactEditDialog,
    VlmContentSpinner,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmListTable,
    VlmSortBy,
    VlmStatus,
  ],
  templateUrl: './group-message-recipients.html',
  styleUrl: './recipient-rows.scss',
})
export class GroupMessageRecipients {
  /**
   * The parent passes a new object after its own polls. Code that waits must therefore compare the
   * id and not the object to tell whether it is still the same message.
   */
  readonly message = input.required<GroupMessageDetails>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly subscriptions = unsubscribeAll();
  /**
   * Held as a field because a template reaches only members of its component, not imported names.
   */
  protected readonly filters = GroupMessageRecipientFilter;
  protected readonly marks = deliveryMarks;
  protected readonly opened = openedRows();
  /**
   * Kept apart from the list's own loading, so gathering recipients has its own state and its own
   * failure text.
   */
  protected readonly gathering = attempt();
  /**
   * The owner is the id alone, so a newer copy of the same message yields the same owner. Rows
   * start by sentDate ascending, 25 to a page on a mobile screen and 10 otherwise; the screen is
   * asked once, while the field is initialised, which is also when inject may be called.
   */
  protected readonly items = pagedList({
    owner: () => this.message().id,
    load: (id, { page, pageSize, field, sort }) =>
      this.groupMessagesApiService.getGroupMessageItems(id, page, pageSize, field, sort),
    firstPage: 1,
    start: { field: 'sentDate', sort: 'asc', pageSize: inject(ScreenUtilService).isMobile() ? 25 : 10 },
    failure: 'There was error loading group message details.',
  });

  constructor() {
    // Registered in the constructor, where inject is allowed. The result is stored under a key in
    // subscriptions, which keeps it together with the component's other clean-up.
    this.subscriptions['contact'] = inject(ContactService).subscribeContactChanged((contact) =>
      this.showContact(contact),
    );
    poll(pollingIntervalTime, this.items);
  }

  /** Begins a new message to some of the recipients. */
  protected async messageContacts(filter: GroupMessageRecipientFilter): Promise<void> {
    // Both are read before the wait: id to recognise the message afterwards, locationId so that
    // the new message belongs to the same dashboard as the old one.
    const { id, locationId } = this.message();
    // The current sorting goes along with the request, so the recipients are asked for in the
    // order that the table shows.
    const { field, sort } = this.items.query();
    // Page 1 with size 0 is requested here in place of the table's own page and size, and the
    // filter goes last, an argument the table's own load does not pass.
    const found = await this.gathering.run('The recipients could not be gathered.', () =>
      this.groupMessagesApiService.getGroupMessageItems(id, 1, 0, field, sort, filter),
    );
    // Its user may have gone on meanwhile.
    if (!found || this.destroyRef.destroyed || id !== this.message().id) return;
    // Translates rows into the composer's shape. The contact's id is in customerDetailsId, not in
    // the row's own id, which stands for the row.
    const recipients = found.data.map((row) => ({
      customerId: row.customerDetailsId,
      phoneNumber: row.phoneNumber,
      friendlyName: row.recipientFriendlyName,
    }));
    await this.groupMessagesService.composeGroupMessage({ locationId, recipients });
  }

  private showContact(contact: ContactDetail): void {
    // The list has its own names for these facts, and the second is turned round: a contact with
    // isActive false becomes a row with isCustomerDetailsArchived true.
    const changes = { recipientFriendlyName: contactName(contact), isCustomerDetailsArchived: !contact.isActive };
    // Rows are matched by phone number, and the contact must also belong to the message's
    // location, since two dashboards may know the same number under different names. A contact of
    // location 2 thus changes nothing in a message of location 1. Matching rows are copied with
    // the changes; the others keep their identity.
    this.items.change((rows) =>
      rows.map((row) =>
        row.phoneNumber === contact.phoneNumber && contact.locationId === this.message().locationId
          ? { ...row, ...changes }
          : row,
      ),
    );
  }
}
