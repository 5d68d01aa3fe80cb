/*
 * Turns the steps of finding, buying, hosting and signing for a number into HTTP calls. Most go
 * through the onboarding client that the auth service holds, while the purchase and the e-mail
 * check use the auth service itself. Nothing is cached or caught here, so a failed call rejects to
 * the caller, which decides what to show.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type {
  HostedPhoneNumber,
  HostingEligibility,
  HostingStatus,
  LoaSubmission,
  OnboardingLoaRequest,
} from '../sms-hosting-records';

const paths = {
  purchasePhoneNumber: 'PhoneNumbers/PurchasePhoneNumber',
  onbCreateHostedPhoneNumber: 'hostedPhoneNumber',
  onbSearchPhones: 'phoneNumbersLookup',
  onbCheckHostingEligibility: 'phoneNumbers/hostingEligibility',
  onbSubmitLoa: 'phoneNumbers/hosting',
  onbCheckHostingStatus: 'status',
  onbSetNotificationOnReady: 'readyNotificationChannels',
  verifyEmail: 'Authentication/VerifyEmail',
};

/** Finds, buys and hosts numbers. */
@Service()
export class SmsHostingApiService {
  private readonly authApiService = inject(AuthApiService);
  /**
   * Taken from the field above, so the two must stay in this order: fields are set from top to
   * bottom.
   */
  private readonly onboarding = this.authApiService.onboarding;

  getOnbAvailableNumbers(areaCode: number, countryCode: string): Promise<Answered<{ phoneNumbers: string[] }>> {
    return this.onboarding.get(paths.onbSearchPhones, { areaCode, countryCode });
  }

  purchasePhoneNumber(countryCode: string, phoneNumber: string): Promise<HostedPhoneNumber> {
    return this.authApiService.post(paths.purchasePhoneNumber, { countryCode, phoneNumber });
  }

  checkOnbHostingEligibility(phoneNumber: string): Promise<HostingEligibility> {
    return this.onboarding.get(paths.onbCheckHostingEligibility, { phoneNumber });
  }

  onbCreateHostedPhoneNumber(countryCode: string, phoneNumber: string): Promise<HostedPhoneNumber> {
    return this.onboarding.post(paths.onbCreateHostedPhoneNumber, { countryCode, phoneNumber });
  }

  onbSubmitLoa(request: OnboardingLoaRequest, isSignedByAnother: boolean): Promise<LoaSubmission> {
    // Who signs travels apart from the letter, as a third argument, so the request keeps to the
    // fields of the letter itself.
    return this.onboarding.post(paths.onbSubmitLoa, request, { isSignedByAnother });
  }

  getOnbHostingStatus(locationId: LocationId): Promise<HostingStatus> {
    return this.onboarding.get(paths.onbCheckHostingStatus, { locationId });
  }

  onbSubmitNotificationPhone(locationId: LocationId, phoneNumber: string): Promise<unknown> {
    return this.onboarding.post(paths.onbSetNotificationOnReady, { locationId, phoneNumber });
  }

  /** Also for somebody who is not signed in: the link of the e-mail says enough. */
  async verifyEmail(accountId: number, code: string): Promise<{ result: boolean }> {
    // The request is built by hand because it goes out through requestUnauthorized, which takes a
    // finished request rather than a path and a body.
    const url = this.authApiService.url(paths.verifyEmail);
    const request = this.authApiService.createPostRequest(url, { accountId, code });
    // Unwraps the answer, so callers get { result } alone. A false result is a normal answer and
    // does not throw; callers have to look at it.
    return (await this.authApiService.requestUnauthorized<{ result: boolean }>(request)).data;
  }
}
