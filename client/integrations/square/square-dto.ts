/** An account's connection with Square. */
export interface SquareIntegration {
  /** Set once Square refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  merchantId?: string;
  invoiceLocations?: SquareLocation[] | null;
  /** The dashboards to which Square's groups come. */
  contactLocations?: number[] | null;
}

/** A place of the business, with the text about its invoices. */
export interface SquareLocation {
  squareLocationId: string;
  name: string;
  address?: string;
  integrationLocation?: SquareIntegrationLocation | null;
}

export interface SquareIntegrationLocation {
  /** Without one nothing is sent. */
  locationId?: LocationId | null;
  squareLocationId: string;
  invoiceMessage?: string | null;
}
