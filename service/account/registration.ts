import type {
  BrandRegistrationDto,
  TenDlcStateDto,
  UseCaseDetailsDto,
} from '../../client/account/tendlc/api/tendlc-dto.ts';
import { fileFor } from '../business/file-kinds.ts';
import type { Account, User } from '../business/records.ts';
import { flag, number, oneOf, optional, read, text } from '../http/checks.ts';
import type { Check } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import { note, page } from '../http/stand-in-page.ts';
import type { Parts } from '../parts.ts';
import { hostingTeller } from './hosting-teller.ts';
import { canText, isRegistered } from './readiness.ts';

const stages = { inReview: 2, approved: 3, rejected: 4, vettedApproved: 5 } as const;
const throughput = 75;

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
  tcrBrandId: anything,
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
  subUseCaseIds: anything as Check<number[]>,
  optInMethodId: entered(number),
  voiceOptInScript: entered(text),
  optInFormURL: entered(text),
  optInWebsiteUrl: entered(text),
  optInInstructions: entered(text),
  privacyPolicyUrl: entered(text),
};

/** What the registry of the carriers knows to be wrong. */
function checkCompany({ name, legalName, ein, websiteUrl }: BrandRegistrationDto): void {
  if (!name || !legalName || !websiteUrl) throw new HttpError(400, 'Please enter the names and the website.');
  if (ein?.startsWith('00')) throw new HttpError(400, 'No business is registered under this EIN. Please correct it.');
}

/** The registration with the carriers. What is submitted waits for their decision, which is simulated. */
export function addRegistration(parts: Parts): void {
  const { router, business, hub, addresses, address, log } = parts;
  const tell = hostingTeller(parts);

  function registrationOf(user: User) {
    const isManager = user.isAdministrator || user.managerOf.length > 0;
    if (!isManager) throw new HttpError(403, 'Only managers can see and change the registration.');
    return business.account(user).registration;
  }
  const waits = ({ companyName }: Account, what: string) =>
    log(`${what} of ${companyName} is in review; "simulate/registration" decides.`);

  router.on('GET', 'webservices/10dlc/state', ({ user }): TenDlcStateDto => {
    const registration = registrationOf(user);
    const { company, companyStage, useCase, useCaseStage } = registration;
    const { id, name } = company;
    if (!id) return { companies: [], isExpertMode: false };
    const { description, refNo } = useCase;
    const useCases = description ? [{ description, throughput, stage: useCaseStage, refNo: refNo ?? undefined }] : [];
    return {
      companies: [{ id, name: name ?? '', stage: companyStage, isRegistered: isRegistered(registration), useCases }],
      isExpertMode: false,
    };
  });

  router.on('GET', 'webservices/10dlc/company', ({ user }): BrandRegistrationDto => registrationOf(user).company);
  router.on('POST', 'webservices/10dlc/company', ({ user, query, body }) => {
    const registration = registrationOf(user);
    if (registration.companyStage !== 1) throw new HttpError(400, 'The company has been submitted already.');
    const company = read(body, companyChecks);
    const isSubmitted = query.get('doComplete') === 'true';
    if (isSubmitted) checkCompany(company);
    registration.company = { ...company, id: registration.company.id ?? business.newId(), isCompleted: isSubmitted };
    if (!isSubmitted) return;
    registration.companyStage = stages.inReview;
    waits(business.account(user), 'The company');
  });

  router.on('GET', 'webservices/10dlc/useCase', ({ user }): UseCaseDetailsDto => registrationOf(user).useCase);
  router.on('POST', 'webservices/10dlc/useCase', ({ user, query, body }) => {
    const registration = registrationOf(user);
    if (registration.useCaseStage !== 1) throw new HttpError(400, 'The use case has been submitted already.');
    const { id, refNo } = registration.useCase;
    const isSubmitted = query.get('doComplete') === 'true';
    const useCase = read(body, useCaseChecks);
    if (isSubmitted && !useCase.description) throw new HttpError(400, 'Please describe the use case.');
    registration.useCase = {
      ...useCase,
      id: id ?? business.newId(),
      refNo: refNo ?? `C-${business.newId()}`,
      isCompleted: isSubmitted,
    };
    if (!isSubmitted) return;
    registration.useCaseStage = stages.inReview;
    waits(business.account(user), 'The use case');
  });

  router.on('POST', 'webservices/10dlc/optInDocument', ({ user, files: [file] }) => {
    registrationOf(user);
    if (!file) throw new HttpError(400, 'Please choose a file.');
    const stored = fileFor(file);
    business.files.set(stored.id, stored);
    return { FileUrl: addresses.of(stored.id) };
  });
  router.on('GET', 'webservices/10dlc/optInDocument', ({ query }) => ({
    url: `${address}/api/opt-in-forms/${encodeURIComponent(query.get('optInFormParam') ?? '')}`,
  }));
  router.on(
    'GET',
    'api/opt-in-forms/:kind',
    ({ path }) =>
      page(
        path.kind === 'Keyword' ? 'Opting in by keyword' : 'Your contact details',
        [
          note('Name: ______________________________'),
          note('Mobile number: ______________________'),
          note('☐ By checking this box, you agree to receive text messages at the number provided.'),
          note('Message frequency may vary. Standard message and data rates may apply.'),
          note('Text HELP for help. Text STOP to cancel.'),
        ].join(''),
        null,
      ),
    { open: true },
  );

  router.on(
    'POST',
    'simulate/registration',
    ({ body }) => {
      const { user: name, decision } = read(body, {
        user: text,
        decision: oneOf('approved', 'rejected', 'vettedApproved'),
      });
      const user = business.userByName(name);
      if (!user) throw new HttpError(400, '"user" must be somebody who can sign in.');
      const { registration } = business.account(user);
      if (registration.companyStage === stages.inReview) {
        registration.companyStage = stages[decision];
        hub.send(`tcr_company_${user.accountId}`, 'tendlcCompanyStatusChanged', {
          companyId: registration.company.id,
          companyVerificationStatusId: registration.companyStage,
        });
      } else if (registration.useCaseStage === stages.inReview) {
        const before = business.dashboardsOf(user).filter((each) => !canText(business, each));
        registration.useCaseStage = stages[decision];
        for (const place of before) if (canText(business, place)) tell(place, 'completed');
      } else throw new HttpError(400, 'Nothing of this account is in review.');
    },
    { open: true },
  );
}
