/*
 * Derives from the stages of a registration whether it is submitted, rejected or approved, and
 * from that whether numbers can text. Stages 3 and 5 both count as approved. A dashboard is judged
 * by its carrier and the registration of its account; canText looks at its hosting as well, which
 * isRegistrationDue leaves aside.
 */
import type { Business } from '../business/business.ts';
import type { Account, Dashboard, Registration } from '../business/records.ts';

const stage = { notSubmitted: 1, inReview: 2, approved: 3, rejected: 4, vetted: 5 };
const approved = [stage.approved, stage.vetted] as number[];

export const isSubmitted = ({ useCaseStage }: Registration): boolean => useCaseStage !== stage.notSubmitted;

export const isRejected = ({ companyStage, useCaseStage }: Registration): boolean =>
  companyStage === stage.rejected || useCaseStage === stage.rejected;

const isApproved = ({ useCaseStage }: Registration) => approved.includes(useCaseStage);

export const isRegistered = (registration: Registration): boolean =>
  approved.includes(registration.companyStage) && isApproved(registration);

const accountOf = (business: Business, { accountId }: Dashboard) =>
  business.accounts.find(({ id }) => id === accountId)!;

/** The first carrier waits for the approval, the second for the submission alone. */
const isRegisteredFor = ({ carrier }: Dashboard, registration: Registration) =>
  carrier === 1 ? isApproved(registration) : isSubmitted(registration);

/** Whether the account still has something to do, or to wait for, before all of its numbers can text. */
export function isRegistrationDue(business: Business, { id, registration }: Account): boolean {
  const dashboards = business.dashboards.filter(({ accountId }) => accountId === id);
  // An unsubmitted use case is due even for an account without dashboards, for which some alone
  // would answer false.
  return !isSubmitted(registration) || dashboards.some((dashboard) => !isRegisteredFor(dashboard, registration));
}

export function canText(business: Business, dashboard: Dashboard): boolean {
  // A dashboard without a hosting status counts as connected.
  const isConnected = ['completed', 'hosted'].includes(dashboard.hosting?.status ?? 'hosted');
  return isConnected && isRegisteredFor(dashboard, accountOf(business, dashboard).registration);
}
