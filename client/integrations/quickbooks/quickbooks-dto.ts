import type { IntegrationLocation } from '../integration-records';

/** An account's connection with QuickBooks. A kind of notification without a dashboard is switched off. */
export interface QuickbooksIntegration {
  /** Set once QuickBooks refuses the access that it gave. */
  unauthorizedDateTime?: string | null;
  invoiceLocationId?: LocationId | null;
  invoiceMessage?: string | null;
  invoiceMessageAttachPdf?: boolean | null;
  paymentLocationId?: LocationId | null;
  paymentMessage?: string | null;
  paymentMessageAttachPdf?: boolean | null;
  receiptLocationId?: LocationId | null;
  receiptMessage?: string | null;
  receiptMessageAttachPdf?: boolean | null;
  /** The dashboards whose contacts are synced. */
  isEnabledForAllLocations?: boolean | null;
  locations?: IntegrationLocation[] | null;
}

export type QuickbooksKind = 'invoice' | 'payment' | 'receipt';
