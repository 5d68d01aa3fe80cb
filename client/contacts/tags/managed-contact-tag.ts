/** A contact tag as its dashboard's managers arrange it. */
export interface ManagedContactTag {
  /** None before the server has stored it. */
  id?: number;
  tagName: string;
  tagColor: string;
  sortIndex: number;
  locationId: LocationId;
  accountId: number;
}
