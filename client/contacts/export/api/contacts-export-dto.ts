import type { ContactColumn } from '../../contact-column';
import type { ContactsFilterDto, ContactsOrderDto } from '../../list/api/contacts-dto';

export interface ContactsExportRequestDto extends ContactsFilterDto, ContactsOrderDto {
  locationId: LocationId;
  /** The columns besides the number. */
  exportContactsOptions: ContactColumn[];
}

export interface ContactsExportCreatedByDto {
  id: number;
  firstName: string;
  lastName: string;
  userName: string;
  roleId: number;
}

export interface ContactsExportHistoryDto {
  /** The address of the finished file. */
  filename: string;
  createdAtUTC: string;
  statusFilters: string;
  groupFilters: string;
  tagFilters: string;
  searchFilter: string;
  totalContacts: number;
  /** "S" when it has succeeded, "F" when it has failed; it is running otherwise. */
  exportStatus: string | null;
  createdBy: ContactsExportCreatedByDto | null;
}

export interface ContactsExportHistoryDataDto {
  /** Counted from 0. */
  currentPage: number;
  pageSize: number;
  totalCount: number;
  exports: ContactsExportHistoryDto[];
}
