import { Component, inject, input } from '@angular/core';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactStatus } from '../../business/contacts/contact-list-item';
import { ContactListItem, contactStatus } from '../../business/contacts/contact-list-item';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import type { StatusTone } from '../../kit/displays/vlm-status';
import { VlmStatus } from '../../kit/displays/vlm-status';
import type { PagedList } from '../../kit/lists/paged-list';
import { removeRow, updateRow } from '../../kit/lists/row-changes';
import type { RowSelection } from '../../kit/lists/row-selection';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import { ContactService } from '../contact-service';
import { VlmContactEditDialog } from '../vlm-contact-edit-dialog';

const tones: Record<ContactStatus, StatusTone> = {
  Active: 'success',
  'Opted Out': 'danger',
  Blocked: 'danger',
  Suppressed: 'neutral',
  Archived: 'neutral',
};

/** A page of contacts as a table, kept right while contacts are edited. */
@Component({
  selector: 'vlm-contacts-list',
  imports: [LocalDatePipe, TelPipe, VlmContactEditDialog, VlmListTable, VlmSortBy, VlmStatus],
  templateUrl: './contacts-list.html',
})
export class ContactsListComponent {
  readonly list = input.required<PagedList<ContactListItem>>();
  readonly selection = input.required<RowSelection<ContactListItem>>();
  readonly locationId = input<number>();
  readonly hasManagerPermissions = input(false);
  /** Takes a row's contact out of the group on show; without it there is no such button. */
  readonly removeFromGroup = input<(contact: ContactListItem) => void>();

  private readonly subscriptions = unsubscribeAll();
  protected readonly statusOf = contactStatus;
  protected readonly tones = tones;

  constructor() {
    const contactService = inject(ContactService);
    // What was saved last is told again to whoever listens anew. It may be another dashboard's.
    let isRepeated = true;
    const show = (totalChange: number) => (contact: ContactDetail) => this.show(contact, !isRepeated, totalChange);
    this.subscriptions['added'] = contactService.subscribeContactAdded(show(1));
    // One that is not on show stands on another page.
    this.subscriptions['changed'] = contactService.subscribeContactChanged(show(0));
    isRepeated = false;
    this.subscriptions['deleted'] = contactService.subscribeContactDeleted((id) => {
      if (
        this.list()
          .rows()
          .some((row) => row.id === id)
      )
        removeRow(this.list(), id);
    });
  }

  private show(contact: ContactDetail, isNew: boolean, totalChange: number): void {
    const { id, displayName, isActive, isBlocked, isSuppressed } = contact;
    if (
      this.list()
        .rows()
        .some((row) => row.id === id)
    ) {
      updateRow(this.list(), id, { displayName, isActive, isBlocked, isSuppressed });
    } else if (isNew) {
      this.list().change((rows) => [ContactListItem.mapFromDetails(contact), ...rows], totalChange);
    }
  }
}
