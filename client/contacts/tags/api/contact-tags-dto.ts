/** A contact tag with its place in the dashboard's list. */
export interface ManagedContactTagDto {
  id?: number;
  tag: string;
  tagColor: string;
  sortIndex: number;
  locationId: LocationId;
  accountId: number;
}

/** The dashboard's whole list. */
export interface ContactTagsDto {
  tags: ManagedContactTagDto[];
  locationId: LocationId;
}
