import type { UsageLine } from '../core/usage/usage-line';
import type { AdminAccountContactsDto, AdminAccountOverviewDto } from './api/admin-account-dto';

type DateNames = 'signUpDate' | 'subscriptionCancelledDate';

/**
 * An account as its pages show it. Types, carriers and partners stay the ids that came, since the portal may not know
 * them all and has to send them back.
 */
export interface AdminAccountOverview extends Omit<AdminAccountOverviewDto, DateNames> {
  signUpDate: Date | null;
  /** Set once the account has been closed. */
  subscriptionCancelledDate: Date | null;
}

export function isLocked({ accountLockedReasonId }: AdminAccountOverview): boolean {
  return Boolean(accountLockedReasonId);
}

export function isClosed({ subscriptionCancelledDate }: AdminAccountOverview): boolean {
  return subscriptionCancelledDate !== null;
}

export const PanelStatus = { active: 1, locked: 2, closed: 4 } as const;
export type PanelStatus = (typeof PanelStatus)[keyof typeof PanelStatus];

export function panelStatus(account: AdminAccountOverview): PanelStatus {
  if (isClosed(account)) return PanelStatus.closed;
  return isLocked(account) ? PanelStatus.locked : PanelStatus.active;
}

export function paymentsStatus({ authViaIsLiveMode }: AdminAccountOverview): string {
  return authViaIsLiveMode ? 'Live' : 'Training';
}

export function tenDlcStatus({ tenDLC }: AdminAccountOverview): string {
  return tenDLC > 0 ? 'Complete' : 'Incomplete';
}

export type AdminAccountContacts = AdminAccountContactsDto;

export const contactFields = (['main', 'billing', 'technical'] as const).flatMap(
  (kind) =>
    [`${kind}ContactFirstName`, `${kind}ContactLastName`, `${kind}ContactEmail`, `${kind}ContactPhoneNumber`] as const,
);

/** Whether nothing differs, not even the spelling of a number. */
export function areContactsEqual(a: AdminAccountContacts, b: AdminAccountContacts | undefined): boolean {
  return b !== undefined && (['accountId', ...contactFields] as const).every((field) => a[field] === b[field]);
}

/** What the account texted in a time, or one of its dashboards ever. */
export interface AdminAccountUsageLine extends UsageLine {
  description: string;
  dashboardId?: LocationId;
  phoneNumber?: string;
}

export interface AdminAccountUsage {
  currentPeriod: AdminAccountUsageLine;
  lastBillingPeriod: AdminAccountUsageLine;
  sixMonthAvg: AdminAccountUsageLine;
  lifetime: AdminAccountUsageLine;
  dashboards: AdminAccountUsageLine[];
}

/** An outside system that the account has connected. */
export interface AdminAccountIntegration {
  name: string;
  startDate: Date | null;
}

// The ids below are the server's.

export const accountTypes = [
  { id: 1, name: 'Standard' },
  { id: 2, name: 'P2P' },
  { id: 3, name: 'Trial' },
  { id: 4, name: 'Sponsored' },
  { id: 5, name: 'Partner' },
  { id: 6, name: 'Internal' },
];

export const phoneNumberTypes = [
  { id: 1, name: 'Provisioned' },
  { id: 2, name: 'SMS Hosting' },
];

export const carriers = [
  { id: 1, name: 'Twilio' },
  { id: 2, name: 'Bandwidth' },
];

export const phoneNumberStatuses = [
  { id: 0, name: 'BLANK - Invalid Status' },
  { id: 1, name: 'Twilio processing' },
  { id: 2, name: 'Received' },
  { id: 3, name: 'Pending verification' },
  { id: 4, name: 'Verified' },
  { id: 5, name: 'Pending LOA' },
  { id: 6, name: 'Carrier processing' },
  { id: 7, name: 'Testing' },
  { id: 8, name: 'Completed' },
  { id: 9, name: 'Action required' },
  { id: 10, name: 'Failed' },
  { id: 11, name: 'Voip check' },
  { id: 12, name: 'Notification method set' },
];

/** Whether messages of a kind appear in the queue of a dashboard. */
export const showModes = [
  { id: true, name: 'Show in queue' },
  { id: false, name: 'Hide from queue' },
];

export const stopMessages = ['Text STOP to opt out', 'Stop2End', 'Remove2End', 'Stop=stop'].map((name) => ({
  id: name,
  name,
}));
