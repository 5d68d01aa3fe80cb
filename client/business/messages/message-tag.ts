/** A label that a dashboard's users put on single messages. */
export interface MessageTag {
  id: number;
  locationId: number;
  name: string;
  sortKey: number;
  isSelected: boolean;
}
