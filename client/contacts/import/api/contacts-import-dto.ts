import type { ImportedColumn } from '../../contact-column';

/** Rows of an upload from which no contact comes. */
export interface LeftOutRowsDto {
  count: number;
  /** Such as "no valid phone number". */
  reason: string;
}

export interface UploadedQuickImportDto {
  /** Sent back as it came. */
  blobId: string;
  contactCount: number;
  leftOut?: LeftOutRowsDto[];
}

export interface UploadedDetailedImportColumnDto {
  index: number;
  header: string;
  /** A sample from the sheet. */
  value: string;
}

export interface UploadedDetailedImportDto extends UploadedQuickImportDto {
  existContactCount: number;
  columns: UploadedDetailedImportColumnDto[];
}

export interface ColumnMappingDto {
  columnIndex: number;
  customFieldId: number | null;
  standardField: ImportedColumn | null;
}

export interface StartImportDto {
  phoneId: LocationId;
  blobId: string;
  groupsToAdd: number[];
  tagsToAdd: number[];
  columnMappings: ColumnMappingDto[];
  updateDuplicates: boolean;
}

export interface ContactsImportHistoryDto {
  id: number;
  importStartedUTC: string;
  /** "Complete", "Failed", or how far it is. */
  importStatus: string;
  contactsCount: number;
}

export interface ContactsImportHistoryDataDto {
  /** Counted from 0. */
  currentPage: number;
  pageSize: number;
  totalCount: number;
  imports: ContactsImportHistoryDto[];
}

export interface ContactsImportHistoryDetailDto {
  id: number;
  contactsCreated: number;
  contactsAlreadyExist: number;
  doNotContact: number;
}
