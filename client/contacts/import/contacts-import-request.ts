import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';
import type { CustomField } from '../../business/contacts/custom-field';
import type { ImportedColumn } from '../contact-column';
import type { UploadedDetailedImportColumnDto, ColumnMappingDto, LeftOutRowsDto } from './api/contacts-import-dto';

export const DO_NOT_IMPORT = 'Do Not Import';

/** What a column of an uploaded sheet can go into: a custom field, a standard field of contacts, or nothing. */
export class ContactsImportField {
  constructor(
    readonly field: { id: CustomField['id'] | typeof DO_NOT_IMPORT | null; fieldName: string },
    /** None for a custom field, or for nothing. */
    readonly standardField?: ImportedColumn,
  ) {}

  /** Tells the fields apart: the standard ones have no id. */
  get key(): string {
    return this.standardField ?? String(this.field.id);
  }

  get fieldName(): string {
    return this.field.fieldName;
  }
}

/** A column of an uploaded sheet, and what the user has chosen for it. */
export interface UploadedDetailedImportColumn extends UploadedDetailedImportColumnDto {
  customField?: ContactsImportField;
}

/** What the import's steps fill in one after the other. */
export interface ContactsImportRequest {
  locationId: LocationId;
  groups: ContactGroup[];
  tags: ContactTag[];
  updateDuplicates: boolean;
  /** The stored upload, as the server names it. */
  blobId?: string;
  contactCount: number;
  leftOut: LeftOutRowsDto[];
  columns: UploadedDetailedImportColumn[];
  newContactCount: number;
  existContactCount: number;
  columnMappings?: ColumnMappingDto[];
}

/** The files that an import takes, by their extensions. */
export const sheetTypes = ['txt', 'csv', 'xlsx'];
