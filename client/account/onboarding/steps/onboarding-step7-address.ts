/*
 * Collects the signer's details and the address of the business, submits them for the letter and
 * picks the step that follows. Entries go through change() into one request signal, which starts
 * from what the workflow already holds. submit() stores the entries, sends them and reloads the
 * permissions; goOn() then chooses by provider and signer. The two providers' ways differ in the
 * group that is joined, the data that is stored and the waiting step.
 */
import { booleanAttribute, Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { PostalAddress } from '../../../kit/inputs/address/vlm-address-fields';
import { VlmAddressFields } from '../../../kit/inputs/address/vlm-address-fields';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmEmail } from '../../../kit/inputs/validators/edit-validators';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { SmsHostingApiService } from '../api/sms-hosting-api-service';
import { SmsHostingService } from '../sms-hosting-service';
import type { LoaSubmission, OnboardingLoaRequest } from '../sms-hosting-records';
import { HostingProvider } from '../sms-hosting-records';
import { injectHostingGroups } from '../workflow/hosting-group';
import { OnboardingWorkflowService } from '../workflow/onboarding-workflow-service';

const failure = 'There was a problem setting up this phone number.';

/**
 * A full set of blank fields, so that each field of the request is defined even when the workflow
 * holds no earlier entries.
 */
const nothing: OnboardingLoaRequest = {
  phoneNumber: '',
  firstName: '',
  lastName: '',
  email: '',
  jobTitle: '',
  streetAddress: '',
  city: '',
  state: '',
  postalCode: '',
  countryCode: '',
};

/** Who signs the letter of authorisation, and where the business is. */
@Component({
  selector: 'vlm-onboarding-step7-address',
  imports: [FormsModule, VlmAddressFields, VlmButton2, VlmEmail, VlmMdInput],
  templateUrl: './onboarding-step7-address.html',
  styleUrls: ['./step.scss', './onboarding-step7-address.scss'],
})
export class OnboardingStep7Address {
  /**
   * True if the user signs, false if somebody else does. It changes the labels, the submission
   * and, for Bandwidth, the next step.
   */
  readonly isOwnSign = input(false, { transform: booleanAttribute });

  private readonly workflow = inject(OnboardingWorkflowService);
  private readonly api = inject(SmsHostingApiService);
  private readonly joinGroups = injectHostingGroups();
  private readonly permissionsService = inject(PermissionsService);
  private readonly smsHostingService = inject(SmsHostingService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly form = viewChild.required(NgForm);

  /**
   * Read once at creation, so the provider must be in the workflow's state before this step is
   * shown.
   */
  private readonly isBandwidth = this.workflow.state().hostingProvider === HostingProvider.Bandwidth;
  protected readonly countries = this.smsHostingService.countries.map(({ code: id, name }) => ({ id, name }));
  /**
   * Later parts win: blanks first, then earlier entries, then the number and country. An old
   * request can therefore not bring back the number or country of a former check.
   */
  protected readonly request = signal<OnboardingLoaRequest>({
    ...nothing,
    ...this.workflow.state().onboardingLoaRequest,
    phoneNumber: this.workflow.state().phoneNumberToCheck ?? '',
    countryCode: this.smsHostingService.countryOf(this.workflow.state().countryCode).code,
  });
  /**
   * The address fields call it country, the request countryCode. This adds the other name, and
   * changeAddress() translates it back.
   */
  protected readonly address = computed(() => ({ ...this.request(), country: this.request().countryCode }));
  protected readonly fields = ['firstName', 'lastName', 'email', 'jobTitle'] as const;
  protected readonly submitting = this.workflow.ordering;

  protected readonly texts = computed(() => {
    // An empty first part means that the user signs. The e-mail label is then 'Email Address', and
    // 'Signer email Address' for somebody else.
    const [signer, where] = this.isOwnSign()
      ? ['', 'emailed to you']
      : ['Signer ', 'sent to the email address you provide'];
    return {
      introduction: this.isBandwidth
        ? 'Fill out the info below and we will use it to pre-fill your LOA.'
        : `Fill out the info below and the LOA will be ${where}.`,
      firstName: signer ? 'Signer first Name' : 'First Name',
      lastName: signer ? 'Signer last Name' : 'Last Name',
      email: `${signer}${signer ? 'email' : 'Email'} Address`,
      jobTitle: `${signer}${signer ? 'job' : 'Job'} title (e.g. CTO)`,
      button: this.isBandwidth ? 'VIEW LOA' : 'SEND LOA',
    };
  });

  protected enter(field: keyof OnboardingLoaRequest, value: string): void {
    this.change({ [field]: value });
  }

  protected change(part: Partial<OnboardingLoaRequest>): void {
    this.request.update((request) => ({ ...request, ...part }));
  }

  /**
   * A part without a country keeps the present one: a change of the city alone leaves countryCode
   * as it was. Taking country out of the rest keeps a field of that name out of the request.
   */
  protected changeAddress({ country = this.request().countryCode, ...part }: Partial<PostalAddress>): void {
    this.change({ ...part, countryCode: country });
  }

  protected async submit(): Promise<void> {
    const onboardingLoaRequest = this.request();
    // Stored before the form is tested, so that incomplete entries are kept as well when the user
    // leaves and returns.
    await this.workflow.update({ onboardingLoaRequest, countryCode: onboardingLoaRequest.countryCode });
    if (this.form().invalid) return;
    const submission = await this.submitting.run(failure, async () => {
      // The second argument is true when somebody else signs.
      const answer = await this.api.onbSubmitLoa(onboardingLoaRequest, !this.isOwnSign());
      // The waiting steps take the location from the workflow's state, so it has to be there
      // before goOn() changes the step.
      await this.workflow.update({ locationId: answer.locationId, loa: {} });
      // Part of the same run, so goOn() waits until the permissions have been reloaded after the
      // submission.
      await this.permissionsService.reloadPermissions();
      return answer;
    });
    if (submission) await this.goOn(submission);
  }

  private async goOn({ locationId, loa }: LoaSubmission): Promise<void> {
    // For other providers the letter goes out by e-mail, whoever signs, so no address for signing
    // is needed here and the group is that of the location.
    if (!this.isBandwidth) {
      this.joinGroups(locationId);
      this.workflow.workflowEvent({ step: 'step9-await-loa' });
      return;
    }
    // Bandwidth's way can't go on without the letter's data. The user stays on the form, with the
    // location already stored.
    if (!loa) {
      this.vlmNotificationService.showError2(failure, 'Wrong data for Hello Sign service');
      return;
    }
    const { signUrl, clientId: signatureClientId, hostedNumberOrderId } = loa;
    this.joinGroups(hostedNumberOrderId);
    // Awaited, because the signing step reads the address and client id from the state as soon as
    // it has rendered.
    await this.workflow.update({ signUrl, signatureClientId, hostedNumberOrderId });
    // The user signs inside the page; for somebody else only the waiting is left.
    this.workflow.workflowEvent({ step: this.isOwnSign() ? 'step6-hellosign' : 'step9-await-loa-tp' });
  }
}
