import type { OnboardingStatus } from '../../client/account/onboarding/sms-hosting-records.ts';
import type { Dashboard } from '../business/records.ts';

const statusIds: Record<OnboardingStatus, number> = {
  notStarted: 0,
  loaSubmitted: 5,
  loaSigned: 6,
  carrierProcessing: 6,
  failed: 10,
  completed: 8,
  hosted: 8,
};

/** How far a number is, by the id that the client and the service's staff know it by. */
export function numberStatusId({ hosting }: Dashboard): number {
  return hosting?.statusId ?? statusIds[hosting?.status ?? 'hosted'];
}

/** What its users are told of a status. Those that only staff tell apart are all steps of the carrier. */
export function onboardingStatusOf(statusId: number): OnboardingStatus {
  const known: OnboardingStatus[] = ['notStarted', 'loaSubmitted', 'completed', 'failed'];
  return known.find((status) => statusIds[status] === statusId) ?? 'carrierProcessing';
}
