import type { OnboardingStatus } from '../sms-hosting-records';
import { isHosted, isWithCarrier } from '../sms-hosting-records';

/** The step that follows once a letter is signed, by what has become of the number. */
export function afterSignature(status: OnboardingStatus): string | undefined {
  if (isHosted(status)) return 'step10-completed';
  return isWithCarrier(status) ? 'step10-loa-signed' : undefined;
}
