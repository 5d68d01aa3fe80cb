/** Somebody who owns contacts in HubSpot. */
export interface HubspotOwner {
  name: string;
  ownerId: string | number;
  /** The dashboard from which HubSpot's workflows text in the owner's name. */
  locationId?: LocationId | null;
}
