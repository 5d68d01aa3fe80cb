/*
 * Translates exports between the client's types and the server's records, both ways. Going out, a
 * location, a filter, an order and the chosen columns are flattened into one request, with the
 * filter's part left to ContactsMapService. Coming back, a page of history is mapped row by row,
 * and each row hands its date to the date service and its creator to a mapper that accepts null.
 * Nothing is kept between calls.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { ContactColumn } from '../../contact-column';
import { ContactsMapService } from '../../list/api/contacts-map-service';
import type { ContactsFilter } from '../../filter/contacts-filter';
import type {
  ContactsExportCreatedByDto,
  ContactsExportHistoryDataDto,
  ContactsExportHistoryDto,
  ContactsExportRequestDto,
} from './contacts-export-dto';

/** Who started an export; nothing is known of some. */
export type ContactsExportCreatedBy = Partial<ContactsExportCreatedByDto>;

export interface ContactsExportHistory {
  /** The address of the finished file. */
  filename: string;
  createdAtUTC: Date | null;
  statusFilters: string;
  groupFilters: string;
  tagFilters: string;
  searchFilter: string;
  totalContacts: number;
  status: 'success' | 'failed' | 'progress';
  createdBy: ContactsExportCreatedBy;
}

export interface ContactsExportHistoryData {
  /** Counted from 0. */
  pageNum: number;
  pageSize: number;
  totalCount: number;
  data: ContactsExportHistory[];
}

/** Turns the request for an export into the server's record, and the history of exports into the client's. */
@Service()
export class ContactsExportMapService {
  private readonly contactsMapService = inject(ContactsMapService);
  private readonly dateTimeService = inject(DateTimeService);

  mapRequest(
    locationId: LocationId,
    filter: ContactsFilter,
    orderBy: string,
    sort: 'asc' | 'desc',
    nameOrPhone: string | null,
    exportContactsOptions: ContactColumn[],
  ): ContactsExportRequestDto {
    // The order of the spread matters: a filter field named locationId would replace the argument,
    // while the fields after the spread win over the filter's. A sort of 'desc' gives IsOrderDesc
    // true, 'asc' gives false.
    return {
      locationId,
      ...this.contactsMapService.mapFilter(filter),
      orderBy,
      IsOrderDesc: sort === 'desc',
      nameOrPhone,
      exportContactsOptions,
    };
  }

  mapContactsExportHistoryData(r: Answered<ContactsExportHistoryDataDto>): ContactsExportHistoryData {
    const { currentPage, pageSize, totalCount, exports } = r;
    // A null or absent list becomes an empty page instead of an error.
    const data = (exports ?? []).map((row) => this.mapContactsExportHistory(row));
    return { pageNum: currentPage, pageSize, totalCount, data };
  }

  mapContactsExportHistory(r: ContactsExportHistoryDto): ContactsExportHistory {
    // Only 'S' and 'F' count as ended. Whatever else exportStatus holds reads as 'progress', so an
    // unknown code shows as an export still running.
    return {
      filename: r.filename,
      createdAtUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.createdAtUTC),
      statusFilters: r.statusFilters,
      groupFilters: r.groupFilters,
      tagFilters: r.tagFilters,
      searchFilter: r.searchFilter,
      totalContacts: r.totalContacts,
      status: r.exportStatus === 'S' ? 'success' : r.exportStatus === 'F' ? 'failed' : 'progress',
      createdBy: this.mapContactsExportCreatedBy(r.createdBy),
    };
  }

  mapContactsExportCreatedBy(r: ContactsExportCreatedByDto | null): ContactsExportCreatedBy {
    // Spreading null gives {}, so createdBy can be read without a null check; its id is then
    // undefined.
    return { ...r };
  }
}
