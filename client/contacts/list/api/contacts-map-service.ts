/*
 * Translates between the records that the contacts list works with and those that the server
 * exchanges. On the way out, the filter is flattened to ids and joined with paging and order into
 * one request. On the way back, each contact is rebuilt with its UTC times converted by the date
 * service.
 */
import { inject, Service } from '@angular/core';
import type { ContactListItem } from '../../../business/contacts/contact-list-item';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { ContactsFilter } from '../../filter/contacts-filter';
import type {
  ContactListItemDto,
  ContactsFilterDto,
  ContactsListRequestDto,
  ContactsListResultDto,
} from './contacts-dto';

/** One page of the contacts list. */
export interface ContactsListResult {
  orderBy: string;
  /** Counted from 0. */
  pageNum: number;
  pageSize: number;
  /** Over all pages. */
  totalCount: number;
  /**
   * Called contacts in the server's answer.
   */
  data: ContactListItem[];
}

/** Turns the contacts list's requests and answers into the server's records and back. */
@Service()
export class ContactsMapService {
  private readonly dateTimeService = inject(DateTimeService);

  /**
   * Groups and tags are reduced to their ids: groups with the ids 7 and 9 become [7, 9], and an
   * empty choice stays an empty array.
   */
  mapFilter(filter: ContactsFilter): ContactsFilterDto {
    return {
      active: filter.active,
      archived: filter.archived,
      hasMessageHistory: filter.hasMessageHistory,
      hasNoMessageHistory: filter.hasNoMessageHistory,
      blocked: filter.blocked,
      suppressed: filter.suppressed,
      optedOut: filter.optedOut,
      groupMembership: filter.groupMembership.map(({ id }) => id),
      tags: filter.tags.map(({ id }) => id),
    };
  }

  mapRequest(
    filter: ContactsFilter,
    pageNum: number,
    pageSize: number,
    orderBy: string,
    sort: 'asc' | 'desc',
    nameOrPhone: string | null,
  ): ContactsListRequestDto {
    // The direction becomes a flag: 'desc' gives true and 'asc' false. The filter's members lie
    // flat beside the paging, not nested.
    return { ...this.mapFilter(filter), pageNum, pageSize, orderBy, IsOrderDesc: sort === 'desc', nameOrPhone };
  }

  mapContacts(r: Answered<ContactsListResultDto>): ContactsListResult {
    const { orderBy, pageNum, pageSize, totalCount, contacts } = r;
    // An answer without contacts gives an empty page, while its totalCount is passed on as it
    // came.
    const data = (contacts ?? []).map((contact) => this.mapContact(contact));
    return { orderBy, pageNum, pageSize, totalCount, data };
  }

  /**
   * Members are named one by one, so a new field of the server's record stays out until it is
   * added here.
   */
  mapContact(r: ContactListItemDto): ContactListItem {
    return {
      id: r.id,
      displayName: r.displayName,
      phoneNumber: r.phoneNumber,
      isActive: r.isActive,
      isBlocked: r.isBlocked,
      isSuppressed: r.isSuppressed,
      lastMsgSentUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastMsgSentUTC),
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
    };
  }
}
