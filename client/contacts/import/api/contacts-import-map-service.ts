/*
 * Translates between the server's import records and the shapes that the client works with. On the
 * way in, missing lists become empty ones, the start time becomes a Date, and the number of new
 * contacts is worked out. On the way out, the arguments of a start are gathered into one request.
 * Objects are built field by field, so anything else the server sends doesn't get through.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { UploadedDetailedImportColumn } from '../contacts-import-request';
import type {
  ColumnMappingDto,
  ContactsImportHistoryDataDto,
  ContactsImportHistoryDetailDto,
  ContactsImportHistoryDto,
  StartImportDto,
  UploadedDetailedImportDto,
  UploadedQuickImportDto,
} from './contacts-import-dto';

/**
 * Required turns the optional leftOut into a list that is always there, which the mapper ensures
 * with an empty one.
 */
export type UploadedQuickImportData = Required<UploadedQuickImportDto>;
export type ContactsImportHistoryDetail = ContactsImportHistoryDetailDto;

export interface UploadedDetailedImportData extends UploadedQuickImportData {
  existContactCount: number;
  /**
   * Not sent by the server but derived in mapUploadedDetailedImportData.
   */
  newContactCount: number;
  columns: UploadedDetailedImportColumn[];
}

export interface ContactsImportHistory {
  id: number;
  /**
   * Null must be expected wherever the time is shown.
   */
  importStartedUTC: Date | null;
  importStatus: string;
  contactsCount: number;
}

export interface ContactsImportHistoryData {
  /** Counted from 0. */
  pageNum: number;
  pageSize: number;
  totalCount: number;
  data: ContactsImportHistory[];
}

/** Turns the records of imports into the client's, and the start of one into the server's. */
@Service()
export class ContactsImportMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapContactsImportHistory(r: ContactsImportHistoryDto): ContactsImportHistory {
    const { id, importStatus, contactsCount } = r;
    const importStartedUTC = this.dateTimeService.convertFromUtcDateTimeDTO(r.importStartedUTC);
    return { id, importStartedUTC, importStatus, contactsCount };
  }

  mapContactsImportHistoryData(r: Answered<ContactsImportHistoryDataDto>): ContactsImportHistoryData {
    const { currentPage, pageSize, totalCount, imports } = r;
    const data = (imports ?? []).map((row) => this.mapContactsImportHistory(row));
    // The server's currentPage becomes pageNum; both count from 0, so the number is not shifted.
    return { pageNum: currentPage, pageSize, totalCount, data };
  }

  mapContactsImportHistoryDetail(r: ContactsImportHistoryDetailDto): ContactsImportHistoryDetail {
    const { id, contactsCreated, contactsAlreadyExist, doNotContact } = r;
    return { id, contactsCreated, contactsAlreadyExist, doNotContact };
  }

  mapUploadedQuickImportData(r: Answered<UploadedQuickImportDto>): UploadedQuickImportData {
    const { blobId, contactCount, leftOut } = r;
    return { blobId, contactCount, leftOut: leftOut ?? [] };
  }

  mapUploadedDetailedImportData(r: Answered<UploadedDetailedImportDto>): UploadedDetailedImportData {
    const { existContactCount } = r;
    // A detailed upload extends the quick one, so the shared fields and the default for leftOut
    // come from there.
    const upload = this.mapUploadedQuickImportData(r);
    // The copies carry no customField: what a column goes into is still to be chosen.
    const columns = (r.columns ?? []).map(({ index, header, value }) => ({ index, header, value }));
    // contactCount includes the contacts that exist already: 120 in the sheet with 45 known gives
    // 75 new ones.
    return { ...upload, existContactCount, newContactCount: upload.contactCount - existContactCount, columns };
  }

  mapRequest(
    phoneId: LocationId,
    blobId: string,
    groupsToAdd: number[],
    tagsToAdd: number[],
    columnMappings: ColumnMappingDto[] | undefined,
    updateDuplicates: boolean,
  ): StartImportDto {
    // Undefined becomes an empty list, since the request's type demands one.
    const mappings = (columnMappings ?? []).map((mapping) => this.mapColumnMappingDto(mapping));
    return { phoneId, blobId, groupsToAdd, tagsToAdd, columnMappings: mappings, updateDuplicates };
  }

  /**
   * Copies just these three fields, so extra properties on a caller's mapping aren't sent.
   */
  mapColumnMappingDto({ columnIndex, customFieldId, standardField }: ColumnMappingDto): ColumnMappingDto {
    return { columnIndex, customFieldId, standardField };
  }
}
