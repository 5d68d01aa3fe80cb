/** An account's connection with its Shift4Shop web shop. */
export interface Shift4ShopIntegration {
  /** Set once the shop refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  /** Without one nobody is texted when an order is shipped. */
  locationId?: LocationId | null;
  notificationMessage?: string | null;
}
