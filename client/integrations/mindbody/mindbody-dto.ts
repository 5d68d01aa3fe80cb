/** What an account's MindBody site has, and what is set for it here. */
export interface MindbodySettings {
  mindBodyLocations?: MindbodyLocation[] | null;
  /** Whatever stands here, MindBody refuses the access that it gave. */
  unauthorizedDate?: unknown;
}

export interface MindbodyLocation {
  mindBodyLocationId: number;
  mindBodyLocationName: string;
  /** None while nobody is reminded of its classes. */
  velmoraMindBodyLocation?: MindbodyLocationLink | null;
}

/** The reminders of a location's classes. */
export interface MindbodyLocationLink {
  mindBodyLocationId: number;
  /** The dashboard that sends them. */
  velmoraLocationId: LocationId;
  reminderMessage: string;
  timeZone: string;
  minutesBeforeClassNotification: number;
}
