import type { CustomField } from '../../../business/contacts/custom-field';

/** A field that the server has not stored yet has no id. */
export type EditedCustomField = Omit<CustomField, 'id'> & Partial<Pick<CustomField, 'id'>>;

/** The dashboard's whole list. */
export interface CustomFieldsDto {
  locationId: LocationId;
  customFields: EditedCustomField[];
}

export interface CustomFieldDeleteInfoDto {
  id: number;
  canBeDeleted: boolean;
  isUsedByAnyContact: boolean;
  /** The message templates that use the field. */
  templates: { id: number; name: string }[];
}
