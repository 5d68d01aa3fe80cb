/*
 * Checks and stores what users enter for a company or a use case, and lists those of an account.
 * Both store functions read the body field by field, test required fields on submission alone, and
 * then replace the stored record while keeping its id and reference. They write into the
 * registration passed in, so callers need no return value.
 */
import type { BrandRegistrationDto, UseCaseDetailsDto } from '../../client/business/registration/tendlc-dto.ts';
import type { Account, Registration, UseCaseRegistration } from '../business/records.ts';
import type { Check } from '../http/checks.ts';
import { flag, listOf, number, optional, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';

export const stages = { notSubmitted: 1, inReview: 2, approved: 3, rejected: 4, vettedApproved: 5 } as const;
/**
 * Hands the value on as it is, which createdBy needs among fields that are otherwise checked by
 * type.
 */
const anything: Check<unknown> = (value) => value;
const entered = <T>(check: Check<T>): Check<T | undefined> => optional(check);

const companyChecks = {
  id: entered(number),
  tenDlcEntityTypeId: entered(number),
  name: entered(text),
  legalName: entered(text),
  ein: entered(text),
  einCountryCode: entered(text),
  brandPhoneNumber: entered(text),
  streetAddress: entered(text),
  city: entered(text),
  state: entered(text),
  postalCode: entered(text),
  countryCode: entered(text),
  email: entered(text),
  stockSymbol: entered(text),
  stockExchangeId: entered(number),
  tenDlcVerticalId: entered(number),
  businessTypeId: entered(number),
  websiteUrl: entered(text),
  privacyPolicyUrl: entered(text),
  termsAndConditionsUrl: entered(text),
  alternateBusinessId: entered(text),
  isCompleted: entered(flag),
  campaignVerificationToken: entered(text),
  businessContactEmail: entered(text),
  createdBy: anything,
  tcrBrandId: entered(text),
};

const useCaseChecks = {
  id: entered(number),
  tenDlcVerticalId: entered(number),
  useCaseId: entered(number),
  description: entered(text),
  sampleMessage1: entered(text),
  sampleMessage2: entered(text),
  sampleMessage3: entered(text),
  sampleMessage4: entered(text),
  optInDescription: entered(text),
  loanOrDirectLending: entered(flag),
  isCompleted: entered(flag),
  refNo: entered(text),
  subUseCaseIds: entered(listOf(number)),
  optInMethodId: entered(number),
  voiceOptInScript: entered(text),
  optInFormURL: entered(text),
  optInWebsiteUrl: entered(text),
  optInInstructions: entered(text),
  privacyPolicyUrl: entered(text),
};

/** The companies of an account, first the one that its users set up. */
export function registrationsOf({ registration, otherRegistrations = [] }: Account): Registration[] {
  // A company gets its id when first saved, so one that was never saved is left out. The entries
  // are the account's own objects, not copies.
  return [registration, ...otherRegistrations].filter(({ company }) => company.id != null);
}

/** What a company texts for, first what its users set up. */
export function useCasesOf(registration: Registration): UseCaseRegistration[] {
  return [registration, ...(registration.otherUseCases ?? [])].filter(({ useCase }) => useCase.id != null);
}

/**
 * Stages 1 and 4 go to 2; a stage of 2, 3 or 5 stays as it is.
 */
const stageAfter = (stage: Registration['companyStage']) =>
  stage === stages.notSubmitted || stage === stages.rejected ? stages.inReview : stage;

/** Keeps a draft of a company or submits it, unless the registry knows it to be wrong. */
export function storeCompany(registration: Registration, body: unknown, isSubmitted: boolean, newId: () => number) {
  const company: BrandRegistrationDto = read(body, companyChecks);
  const { name, legalName, ein, websiteUrl } = company;
  if (isSubmitted) {
    // These checks throw before anything is assigned, so a refused submission leaves the earlier
    // draft as it was.
    if (!name || !legalName || !websiteUrl) throw new HttpError(400, 'Please enter the names and the website.');
    // An EIN that was left out passes; one such as 00-1234567 does not.
    if (ein?.startsWith('00')) throw new HttpError(400, 'No business is registered under this EIN. Please correct it.');
    registration.companyStage = stageAfter(registration.companyStage);
  }
  // Has to look at the old company, before the new one brings an id, so that the time is that of
  // the first save.
  if (registration.company.id == null) registration.companyUTC = new Date().toISOString();
  const id = registration.company.id ?? newId();
  // A company with the new id 7 gets B-1007, and later saves keep it.
  const tcrBrandId = registration.company.tcrBrandId ?? `B-${1000 + id}`;
  // The id, tcrBrandId and isCompleted worked out here follow the spread and so win over those in
  // the body. The other fields are replaced as a whole: one missing from the body is not taken
  // over from the previous draft.
  registration.company = { ...company, id, tcrBrandId, isCompleted: isSubmitted };
}

/** Keeps a draft of a use case, or submits it. */
export function storeUseCase(
  registration: UseCaseRegistration,
  body: unknown,
  isSubmitted: boolean,
  newId: () => number,
) {
  const useCase: UseCaseDetailsDto = read(body, useCaseChecks);
  if (isSubmitted) {
    if (!useCase.description) throw new HttpError(400, 'Please describe the use case.');
    registration.useCaseStage = stageAfter(registration.useCaseStage);
  }
  if (registration.useCase.id == null) registration.useCaseUTC = new Date().toISOString();
  const id = registration.useCase.id ?? newId();
  const refNo = registration.useCase.refNo ?? `C-${1000 + id}`;
  registration.useCase = { ...useCase, id, refNo, isCompleted: isSubmitted };
}
