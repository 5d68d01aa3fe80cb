import type { OnboardingStatus } from '../../client/account/onboarding/sms-hosting-records.ts';
import { formatted } from '../business/phone-number.ts';
import type { Dashboard } from '../business/records.ts';
import type { Parts } from '../parts.ts';

/** Moves a number on and tells whoever follows it. */
export function hostingTeller({ hub, log }: Pick<Parts, 'hub' | 'log'>) {
  return ({ id, phoneNumber, carrier, hosting }: Dashboard, status: OnboardingStatus): void => {
    if (hosting) {
      hosting.status = status;
      delete hosting.statusId;
    }
    const groups = [`smsHosting_${id}`, ...(hosting && carrier === 2 ? [`smsHosting_${hosting.orderId}`] : [])];
    hub.send(groups, 'onboardingStatusChanged', { status, identifier: id });
    const isReady = status === 'completed' || status === 'hosted';
    if (isReady && hosting?.notifyPhoneNumber) {
      log(`Text to ${formatted(hosting.notifyPhoneNumber)}: ${formatted(phoneNumber)} is ready for texting.`);
    }
  };
}
