/** A label that a dashboard's users put on single messages. */
export interface MessageTag {
  id: number;
  locationId: LocationId;
  name: string;
  sortKey: number;
  isSelected: boolean;
}
