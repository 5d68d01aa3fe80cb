import type { OnInit } from '@angular/core';
import { Component, inject, input } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactListItem } from '../../business/contacts/contact-list-item';
import { mapFromDetails } from '../../business/contacts/contact-list-item';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { PagedList } from '../../kit/lists/paged-list';
import { removeRow, updateRow } from '../../kit/lists/row-changes';
import type { RowSelection } from '../../kit/lists/row-selection';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { ContactService } from '../contact-service';
import { ContactStatusBadge } from '../contact-status-badge';
import { VlmContactEditDialog } from '../vlm-contact-edit-dialog';

/** A page of contacts as a table, kept right while contacts are edited. */
@Component({
  selector: 'vlm-contacts-list',
  imports: [ContactStatusBadge, LocalDatePipe, TelPipe, VlmContactEditDialog, VlmListTable, VlmSortBy],
  templateUrl: './contacts-list.html',
})
export class ContactsListComponent implements OnInit {
  readonly list = input.required<PagedList<ContactListItem>>();
  readonly selection = input.required<RowSelection<ContactListItem>>();
  readonly locationId = input<LocationId>();
  readonly hasManagerPermissions = input(false);
  /** Takes a row's contact out of the group on show; without it there is no such button. */
  readonly removeFromGroup = input<(contact: ContactListItem) => void>();

  private readonly contactService = inject(ContactService);
  private readonly subscriptions = unsubscribeAll();

  ngOnInit(): void {
    // What happened last is told again at once, maybe of another dashboard. It changes nothing, as no rows have come yet.
    this.subscriptions['added'] = this.contactService.subscribeContactAdded((contact) => this.show(contact, 1));
    // One that is not on show stands on another page.
    this.subscriptions['changed'] = this.contactService.subscribeContactChanged((contact) => this.show(contact, 0));
    this.subscriptions['deleted'] = this.contactService.subscribeContactDeleted((id) => {
      if (this.has(id)) removeRow(this.list(), id);
    });
  }

  private show(contact: ContactDetail, totalChange: number): void {
    const row = mapFromDetails(contact);
    if (this.has(row.id)) updateRow(this.list(), row.id, row);
    else if (contact.locationId === this.locationId()) this.list().change((rows) => [row, ...rows], totalChange);
  }

  private has(id: ContactId): boolean {
    const rows = this.list().rows();
    return rows.some((row) => row.id === id);
  }
}
