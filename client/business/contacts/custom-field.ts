/** What a dashboard notes about its contacts besides their names. */
export interface CustomField {
  id: number;
  fieldName: string;
  sortIndex: number;
  locationId: LocationId;
  accountId: number;
}
