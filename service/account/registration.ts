/*
 * Takes the company and the use case of an account from draft to submission and simulates the
 * decision on them. The company and use case routes share registrationOf, which admits managers
 * and administrators alone and returns the account's own registration, so that storeCompany and
 * storeUseCase change it in place. A submitted item stays in review until simulate/registration is
 * called. That route decides one item a call and tells the dashboards that can text as a result.
 */
import type { TenDlcStateDto } from '../../client/account/tendlc/api/tendlc-state-dto.ts';
import type { BrandRegistrationDto } from '../../client/business/registration/tendlc-dto.ts';
import type { Account, Registration, User } from '../business/records.ts';
import { oneOf, optional, read, text } from '../http/checks.ts';
import { HttpError } from '../http/router.ts';
import type { Parts } from '../parts.ts';
import { hostingTeller } from './hosting-teller.ts';
import { addOptInDocuments, checkDocument, withOpenDocument } from './opt-in-documents.ts';
import { canText, isRegistered } from './readiness.ts';
import { registrationsOf, stages, storeCompany, storeUseCase, useCasesOf } from './registrations.ts';

/** Messages a minute. */
export const throughput = 75;

/** Tells the open pages of an account how far one of its companies is. */
export function tellCompanyStage(hub: Parts['hub'], accountId: number, { company, companyStage }: Registration): void {
  hub.send(`tcr_company_${accountId}`, 'tendlcCompanyStatusChanged', {
    companyId: company.id,
    companyVerificationStatusId: companyStage,
  });
}

/** The registration with the carriers. What is submitted waits for their decision, which is simulated. */
export function addRegistration(parts: Parts): void {
  const { router, business, hub, addresses, log } = parts;
  const tell = hostingTeller(parts);

  function registrationOf(user: User) {
    const isManager = user.isAdministrator || user.managerOf.length > 0;
    if (!isManager) throw new HttpError(403, 'Only managers can see and change the registration.');
    return business.account(user).registration;
  }
  const waits = ({ companyName }: Account, what: string) =>
    log(`${what} of ${companyName} is in review; "simulate/registration" decides.`);

  router.on('GET', 'webservices/10dlc/state', ({ user }): TenDlcStateDto => {
    // Called for its rights check alone; the answer lists the other companies of the account too.
    registrationOf(user);
    // registrationsOf leaves out companies without an id, so the id can be asserted here. A use
    // case without a description is dropped.
    const companies = registrationsOf(business.account(user)).map((registration) => ({
      id: registration.company.id!,
      name: registration.company.name ?? '',
      stage: registration.companyStage,
      isRegistered: isRegistered(registration),
      useCases: useCasesOf(registration).flatMap(({ useCase: { description, refNo }, useCaseStage }) =>
        description ? [{ description, throughput, stage: useCaseStage, refNo: refNo ?? undefined }] : [],
      ),
    }));
    return { companies, isExpertMode: false };
  });

  router.on('GET', 'webservices/10dlc/company', ({ user }): BrandRegistrationDto => registrationOf(user).company);
  router.on('POST', 'webservices/10dlc/company', ({ user, query, body }) => {
    const registration = registrationOf(user);
    // Stage 1 is not submitted, so a draft can be saved again and again until the submission moves
    // the stage to 2.
    if (registration.companyStage !== 1) throw new HttpError(400, 'The company has been submitted already.');
    const isSubmitted = query.get('doComplete') === 'true';
    storeCompany(registration, body, isSubmitted, () => business.newId());
    if (!isSubmitted) return;
    tellCompanyStage(hub, user.accountId, registration);
    waits(business.account(user), 'The company');
  });

  router.on('GET', 'webservices/10dlc/useCase', ({ user }) =>
    withOpenDocument(addresses, registrationOf(user).useCase),
  );
  router.on('POST', 'webservices/10dlc/useCase', ({ user, query, body }) => {
    const registration = registrationOf(user);
    if (registration.useCaseStage !== 1) throw new HttpError(400, 'The use case has been submitted already.');
    // Must run before storeUseCase, which overwrites the document address that the new one is
    // compared with.
    checkDocument(parts, user, read(body, { optInFormURL: optional(text) }), registration.useCase);
    const isSubmitted = query.get('doComplete') === 'true';
    storeUseCase(registration, body, isSubmitted, () => business.newId());
    if (isSubmitted) waits(business.account(user), 'The use case');
  });

  // registrationOf serves as the rights check here: it throws for users who are not managers, and
  // its result is ignored.
  addOptInDocuments(parts, registrationOf);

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
      const registrations = registrationsOf(business.account(user));
      const company = registrations.find(({ companyStage }) => companyStage === stages.inReview);
      // useCasesOf returns the registration itself as its first entry, so setting the stage below
      // changes the account and not a copy.
      const useCase = registrations.flatMap(useCasesOf).find(({ useCaseStage }) => useCaseStage === stages.inReview);
      // A company goes first: with both in review, one call decides the company and a second one
      // the use case.
      if (company) {
        company.companyStage = stages[decision];
        tellCompanyStage(hub, user.accountId, company);
      } else if (useCase) {
        // Taken before the stage changes, to tell afterwards just the dashboards that the decision
        // lets text. With carrier 1, hosting completed and a stage going from 2 to 3, canText
        // turns from false to true; a rejection sets 4 and turns none to true.
        const before = business.dashboardsOf(user).filter((each) => !canText(business, each));
        useCase.useCaseStage = stages[decision];
        for (const place of before) if (canText(business, place)) tell(place, 'completed');
      } else throw new HttpError(400, 'Nothing of this account is in review.');
    },
    { open: true },
  );
}
