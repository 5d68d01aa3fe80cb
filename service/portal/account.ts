/*
 * Serves the staff page of a single account: its overview, usage, integrations, settings, lock and
 * closing. Each route finds the account entry through the directory and works on it directly. What
 * the client side needs is on the account record, and what staff alone keep is in the entry's
 * file. Changes that users must notice at once are also sent through the hub, and closing revokes
 * their tokens. The usage figures are computed from the dashboards on each request.
 */
import type {
  AdminAccountAddress,
  AdminAccountContactsDto,
  AdminAccountIntegrationsDto,
  AdminAccountOverviewDto,
  AdminAccountUsageDto,
} from '../../admin/account/api/admin-account-dto.ts';
import type { AccountLockReasonDto, AdminPartnerLookupDto } from '../../admin/core/api/admin-dto.ts';
import { accountSettings } from '../account/account-settings.ts';
import { isRegistered } from '../account/readiness.ts';
import { formatted } from '../business/phone-number.ts';
import { clockTime, mainOffice } from '../business/time-zones.ts';
import { flag, number, optional, read, text } from '../http/checks.ts';
import { csvFile } from '../http/csv.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';
import type { AccountEntry } from './records.ts';
import { dashboardsEver, monthStart, usageLine, usageSummary } from './usage.ts';

/**
 * In milliseconds, as Date.parse counts. The usage report adds it to include the last day.
 */
const day = 86_400_000;

const lockReasons: AccountLockReasonDto[] = [
  { id: 1, reason: 'Traffic filters' },
  { id: 2, reason: 'Temporary lock' },
  { id: 3, reason: 'Under review' },
];

/**
 * All five parts must be in the body, so an address is replaced as a whole.
 */
const addressChecks = { country: text, state: text, city: text, streetAddress: text, postalCode: text };

/** One account: what staff see of it, its settings, and what ends it. What they change shows at its users' client. */
export function addAccountDetails({ router, directory, client }: PortalParts): void {
  const { hub, tokens, emailVerification } = client;

  // Gathers the overview from the account record, the staff file, the contact settings and the
  // users. The usage in it counts from the start of the month.
  function overviewOf(entry: AccountEntry): AdminAccountOverviewDto {
    const { account, file, business } = entry;
    const users = directory.usersOf(entry);
    // The contact is the first administrator, or simply the first user where there is none. An
    // account without users has no owner, and its contact fields become empty strings.
    const owner = users.find(({ isAdministrator }) => isAdministrator) ?? users[0];
    return {
      accountId: account.id,
      companyName: account.companyName,
      signUpDate: file.signUpUTC,
      subscriptionCancelledDate: clockTime(mainOffice, account.closedUTC),
      accountTypeId: file.accountTypeId,
      partnerId: file.partnerId,
      carrierId: file.carrierId,
      twilioAccountSid: file.twilioAccountSid,
      hubSpotCompanyId: file.hubSpotCompanyId,
      authViaIsLiveMode: account.payments.isLive,
      authViaMerchantId: account.payments.settings.merchantName ?? undefined,
      stopMessage: file.stopMessage,
      optedOutOfStopMessage: file.optedOutOfStopMessage,
      accountLockedReasonId: account.lockedReasonId,
      contactFirstName: owner?.firstName ?? '',
      contactLastName: owner?.lastName ?? '',
      contactEmail: owner?.userName ?? '',
      contactPhoneNumber: owner?.mfaPhoneNumber ?? '',
      ...accountSettings(business, account.id).contacts,
      users: users.length,
      dashboards: directory.dashboardsOf(entry).length,
      currentUsage: usageLine(dashboardsEver(entry), monthStart()).total,
      tenDLC: isRegistered(account.registration) ? 1 : 0,
      isVerified: account.isVerified,
      isSalesQualified: file.isSalesQualified,
      isEmailVerified: account.isEmailVerified,
      isHIPAA: account.isHIPAA,
      highDashboardCountAllowed: account.highDashboardCountAllowed,
      is10DLCOnboardingExempt: file.isRegistrationExempt,
      isMFAEmailEnabled: account.isMFAEmailEnabled,
      country: file.country,
      state: file.state,
      city: file.city,
      streetAddress: file.streetAddress,
      postalCode: file.postalCode,
    };
  }

  router.on('GET', 'webservices/adminportal/partners/lookup', (): AdminPartnerLookupDto[] =>
    directory.partners.map(({ id, name }) => ({ id, name })),
  );
  router.on('GET', 'webservices/adminportal/lockedreasons', () => lockReasons);

  router.on('GET', 'webservices/adminportal/account/:id', ({ path }) => overviewOf(directory.account(path.id)));
  router.on('PUT', 'webservices/adminportal/account/:id', ({ path, body }) => {
    const entry = directory.account(path.id);
    const { account, file } = entry;
    // Only the fields listed here are taken from the body. The page may send the whole overview
    // back, as the tests do, and the rest of it has no effect through this route.
    const wanted = read(body, {
      accountTypeId: optional(number),
      companyName: text,
      stopMessage: text,
      optedOutOfStopMessage: flag,
      accountLockedReasonId: optional(number),
      partnerId: optional(number),
      isVerified: flag,
      isSalesQualified: flag,
      highDashboardCountAllowed: flag,
      carrierId: optional(number),
    });
    // Checked before the first assignment, so a refused request changes nothing.
    if (!wanted.companyName.trim()) throw new HttpError(400, 'An account needs a company name.');
    const { companyName, isVerified, highDashboardCountAllowed } = wanted;
    Object.assign(account, { companyName, isVerified, highDashboardCountAllowed });
    // Account type and carrier keep their value when the request leaves them out.
    file.accountTypeId = wanted.accountTypeId ?? file.accountTypeId;
    file.carrierId = wanted.carrierId ?? file.carrierId;
    // Unlike the type and the carrier, a partner that is left out is removed.
    file.partnerId = wanted.partnerId;
    file.isSalesQualified = wanted.isSalesQualified;
    file.stopMessage = wanted.stopMessage;
    file.optedOutOfStopMessage = wanted.optedOutOfStopMessage;
    // Both 0 and a missing reason become undefined, which is how an account without a lock is
    // stored.
    const lockedReasonId = wanted.accountLockedReasonId || undefined;
    // Saving other settings leaves the lock as it was, and returning here keeps the users
    // connected. A change from one reason to another, such as 2 to 3, does go on.
    if (lockedReasonId === account.lockedReasonId) return;
    // Stored before the users are disconnected, so that a client that reconnects at once meets the
    // new state.
    account.lockedReasonId = lockedReasonId;
    for (const user of directory.usersOf(entry)) {
      // The event has to go out before the connection is closed, or the client would not hear why.
      // Null tells it that the lock has ended.
      hub.sendToUser(user, 'accountLocked', lockedReasonId ?? null);
      hub.disconnectUser(user);
    }
  });

  router.on('GET', 'webservices/adminportal/account/:id/usage', ({ path }): AdminAccountUsageDto => {
    // One list feeds both the summary and the rows, so the two cover the same dashboards.
    const dashboards = dashboardsEver(directory.account(path.id));
    return {
      ...usageSummary(dashboards),
      dashboards: dashboards.map((owned) => ({
        dashboardId: owned.dashboard.id,
        phoneNumber: owned.dashboard.phoneNumber,
        description: owned.dashboard.description,
        ...usageLine([owned]),
      })),
    };
  });
  router.on('GET', 'webservices/accountusage/report', ({ query }) => {
    const entry = directory.account(query.get('accountId'));
    // Both days count.
    const from = Date.parse(query.get('startDate') ?? '') || 0;
    // Parsing a plain date gives its midnight, so one day is added to reach the end of it. Without
    // a valid date the sum is NaN, which falls back to Infinity and leaves the range open; the
    // start falls back to 0 in the same way.
    const to = Date.parse(query.get('endDate') ?? '') + day || Infinity;
    // Each dashboard is passed to usageLine on its own, which gives it a line of its own in the
    // report.
    const rows = dashboardsEver(entry).map((owned) => {
      const { total, sent, received, deliveryRate } = usageLine([owned], from, to);
      // The file takes text cells. A rate of 97.6 is written as 98, and the heading carries the
      // percent sign.
      const figures = [total, sent, received, Math.round(deliveryRate)].map(String);
      // The order of the cells has to match the headings below.
      return [owned.dashboard.description, formatted(owned.dashboard.phoneNumber), ...figures];
    });
    const head = ['Dashboard', 'Phone Number', 'Total', 'Sent', 'Received', 'Delivery Rate (%)'];
    return csvFile(`usage-${entry.account.id}.csv`, [head, ...rows]);
  });

  router.on('GET', 'webservices/adminportal/account/:id/integrations', ({ path }): AdminAccountIntegrationsDto => {
    const { account, business } = directory.account(path.id);
    // Integrations are filtered by account id here, as the list in the business can hold those of
    // other accounts.
    const connected = business.integrations.filter(({ accountId }) => accountId === account.id);
    return {
      integrations: connected.map(({ provider, connectedUTC }) => ({ name: provider.name, startDate: connectedUTC })),
    };
  });

  router.on('PUT', 'webservices/adminportal/account/:id/tendlc-exempt', ({ path, body }) => {
    // Stored in the staff file, from where the overview shows it as is10DLCOnboardingExempt.
    directory.account(path.id).file.isRegistrationExempt = read(body, { isExempt: flag }).isExempt;
  });
  router.on('PUT', 'webservices/adminportal/account/:id/mfa-email', ({ path, body }) => {
    // The flag is on the account and holds for the sign-in of its users, who are then asked for a
    // code sent by email.
    directory.account(path.id).account.isMFAEmailEnabled = read(body, { isEnabled: flag }).isEnabled;
  });
  router.on('PUT', 'webservices/adminportal/account/:id/hubspot-company', ({ path, body }) => {
    directory.account(path.id).file.hubSpotCompanyId = read(body, { hubSpotCompanyId: text }).hubSpotCompanyId;
  });
  router.on('PUT', 'webservices/adminportal/account/:id/contacts', ({ path, body }) => {
    const { account, business } = directory.account(path.id);
    const settings = accountSettings(business, account.id);
    // The checks are built from the names already in the settings, each one as text. A contact
    // field added there is accepted here without another change.
    const checks = Object.fromEntries(Object.keys(settings.contacts).map((name) => [name, text]));
    // The object is replaced, not merged, so the body must bring all the contact fields.
    settings.contacts = read(body, checks as Record<keyof Omit<AdminAccountContactsDto, 'accountId'>, typeof text>);
  });
  router.on('PUT', 'webservices/adminportal/account/:id/address', ({ path, body }) => {
    // read() returns the checked address, which is then merged into the file; the other staff
    // settings in it stay.
    Object.assign(directory.account(path.id).file, read<AdminAccountAddress>(body, addressChecks));
  });

  router.on('POST', 'webservices/adminportal/account/:id/verification-email', ({ path }) =>
    emailVerification.send(directory.account(path.id).account),
  );
  router.on('PUT', 'webservices/adminportal/account/:id/email-verified', ({ path, body }) => {
    const { account } = directory.account(path.id);
    account.isEmailVerified = read(body, { isVerified: flag }).isVerified;
    // Goes to the group of the account, such as account_1, so its open clients can update without
    // loading again.
    hub.send(`account_${account.id}`, 'accountEmailVerifiedChanged', account.isEmailVerified);
  });
  router.on('POST', 'webservices/adminportal/account/:id/hipaa', ({ path, body }) => {
    const { twilioAccountSid, twilioSecret } = read(body, { twilioAccountSid: text, twilioSecret: text });
    if (!twilioAccountSid || !twilioSecret) throw new HttpError(400, 'Twilio does not know this account.');
    const { account, file } = directory.account(path.id);
    // Nothing in these routes sets this back to false, so staff can turn it on here but not off.
    account.isHIPAA = true;
    file.twilioAccountSid = twilioAccountSid;
  });

  router.on('DELETE', 'webservices/adminportal/account/:id', ({ path, query }) => {
    const entry = directory.account(path.id);
    // Deleting twice keeps the first closing time. The account is marked, not removed, so staff
    // can still find it.
    entry.account.closedUTC ??= new Date().toISOString();
    // Blocking is an extra that the query must ask for. A later request without it doesn't lift
    // the block.
    if (query.get('block') === 'true') entry.file.isBlocked = true;
    // The closing time alone would leave tokens already handed out in use, so those of each user
    // are revoked here.
    for (const user of directory.usersOf(entry)) tokens.revoke(user);
  });
}
