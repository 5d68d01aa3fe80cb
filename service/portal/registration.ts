/*
 * Lets staff list, add, change and remove the brands and campaigns of an account, working on the
 * same records its users have. Requests look up the account, then the brand or campaign within it,
 * and hand the content to the shared functions that store it. An account holds its first brand in
 * `registration` and more in `otherRegistrations`; in the same way a brand holds its first
 * campaign itself and more in `otherUseCases`. What each request made is remembered by its
 * `requestUid`, so a repeat changes it.
 */
import type { AdminTenDlcBrandDto, AdminTenDlcCampaignDto } from '../../admin/account/tendlc/api/admin-tendlc-dto.ts';
import type { BrandRegistrationDto } from '../../client/business/registration/tendlc-dto.ts';
import { addOptInDocuments, withOpenDocument } from '../account/opt-in-documents.ts';
import { tellCompanyStage, throughput } from '../account/registration.ts';
import { registrationsOf, storeCompany, storeUseCase, useCasesOf } from '../account/registrations.ts';
import type { Registration, UseCaseRegistration } from '../business/records.ts';
import { notRegistered } from '../business/sample/registration.ts';
import { clockTime, mainOffice } from '../business/time-zones.ts';
import { number, optional, read, text } from '../http/checks.ts';
import { requestUid } from '../http/request-uid.ts';
import { HttpError } from '../http/router.ts';
import type { PortalParts } from './portal.ts';
import type { AccountEntry } from './records.ts';

/**
 * A function, since each campaign needs an object of its own to be written into.
 */
const newUseCase = (): UseCaseRegistration => ({ useCase: {}, useCaseStage: notRegistered.useCaseStage });

/** The companies of an account and what they text for, as the carriers know them; the same that its own users see. */
export function addAccountRegistration({ router, directory, client }: PortalParts): void {
  /** The ids of what was made, by what the request named it: asked for once more, it is changed. */
  const [madeBrands, madeCampaigns] = [new Map<string, string>(), new Map<string, number>()];

  // Looks among the brands of this account alone, so the id of another account's brand ends in
  // 404.
  function brandOf({ account }: AccountEntry, tcrBrandId: unknown): Registration {
    const brand = registrationsOf(account).find(({ company }) => company.tcrBrandId === tcrBrandId);
    if (!brand) throw new HttpError(404, 'There is no such brand.');
    return brand;
  }

  // The campaign returned can be the brand itself, as a brand carries its first campaign in its
  // own fields. The id comes as text from a path and as a number from a body, hence the
  // conversion.
  function campaignOf({ account }: AccountEntry, id: unknown): { brand: Registration; campaign: UseCaseRegistration } {
    for (const brand of registrationsOf(account)) {
      const campaign = useCasesOf(brand).find(({ useCase }) => useCase.id === Number(id));
      if (campaign) return { brand, campaign };
    }
    throw new HttpError(404, 'There is no such campaign.');
  }

  function rowsOf(entry: AccountEntry): AdminTenDlcBrandDto[] {
    const { account, file } = entry;
    // Compares the objects, not their ids: just the first campaign of the first brand shows the
    // account's dashboards, the others show 0. Without a date of its own a campaign shows the day
    // the account signed up.
    const campaignRow = ({ useCase, useCaseStage, useCaseUTC }: UseCaseRegistration): AdminTenDlcCampaignDto => ({
      id: useCase.refNo ?? '',
      campaignId: useCase.id!,
      useCaseId: useCase.useCaseId,
      tenDlcVerticalId: useCase.tenDlcVerticalId,
      date: clockTime(mainOffice, useCaseUTC ?? file.signUpUTC),
      throughput,
      // All numbers of an account text under what its users set up.
      dashboardCount: useCase === account.registration.useCase ? directory.dashboardsOf(entry).length : 0,
      isUseCaseCompleted: useCase.isCompleted ?? false,
      tenDLCCampaignVerificationStatusId: useCaseStage,
    });
    return registrationsOf(account).map((registration) => ({
      id: registration.company.tcrBrandId ?? '',
      companyId: registration.company.id!,
      date: clockTime(mainOffice, registration.companyUTC ?? file.signUpUTC),
      brandName: registration.company.name ?? '',
      isCompanyCompleted: registration.company.isCompleted ?? false,
      tenDLCBrandVerificationStatusId: registration.companyStage,
      campaigns: useCasesOf(registration).map(campaignRow),
    }));
  }

  router.on('GET', 'webservices/adminportal/account/:id/tendlc', ({ path }) => rowsOf(directory.account(path.id)));

  router.on(
    'GET',
    'webservices/adminportal/account/:id/tendlc/brands/:brandId',
    ({ path }): BrandRegistrationDto => brandOf(directory.account(path.id), path.brandId).company,
  );
  router.on('POST', 'webservices/adminportal/account/:id/tendlc/brands', ({ path, body }) => {
    const entry = directory.account(path.id);
    const { account, business } = entry;
    const wanted = read(body, { tcrBrandId: optional(text), requestUid });
    // An id in the request goes before one remembered from an earlier try. With `||`, an empty id
    // counts as none.
    const tcrBrandId = wanted.tcrBrandId || madeBrands.get(wanted.requestUid);
    // Has to be asked before storing, which gives the company its id.
    const isFirst = account.registration.company.id == null;
    // A known brand is changed, the first fills the account's empty place, and any further one
    // starts from a copy.
    const brand = tcrBrandId ? brandOf(entry, tcrBrandId) : isFirst ? account.registration : { ...notRegistered };
    // Storing comes before remembering and adding: if it refuses the content, neither happens.
    storeCompany(brand, body, true, () => business.newId());
    madeBrands.set(wanted.requestUid, brand.company.tcrBrandId!);
    // A changed brand and the first one are already in the list; just a further one has to be
    // added.
    if (!registrationsOf(account).includes(brand)) (account.otherRegistrations ??= []).push(brand);
    tellCompanyStage(client.hub, account.id, brand);
  });

  router.on('GET', 'webservices/adminportal/account/:id/tendlc/campaigns/:campaignId', ({ path }) =>
    withOpenDocument(client.addresses, campaignOf(directory.account(path.id), path.campaignId).campaign.useCase),
  );
  router.on('POST', 'webservices/adminportal/account/:id/tendlc/brands/:brandId/campaigns', ({ path, body }) => {
    const entry = directory.account(path.id);
    const brand = brandOf(entry, path.brandId);
    const wanted = read(body, { id: optional(number), requestUid });
    const id = wanted.id || madeCampaigns.get(wanted.requestUid);
    const isFirst = brand.useCase.id == null;
    // The same three cases as for brands, except that a brand without a campaign is itself the
    // object to fill.
    const campaign = id ? campaignOf(entry, id).campaign : isFirst ? brand : newUseCase();
    storeUseCase(campaign, body, true, () => entry.business.newId());
    // The id exists once the campaign is stored, so this cannot come earlier.
    madeCampaigns.set(wanted.requestUid, campaign.useCase.id!);
    if (!useCasesOf(brand).includes(campaign)) (brand.otherUseCases ??= []).push(campaign);
  });
  router.on('DELETE', 'webservices/adminportal/account/:id/tendlc/campaigns/:campaignId', ({ path }) => {
    const { brand, campaign } = campaignOf(directory.account(path.id), path.campaignId);
    // Say the brand has campaign A itself and others B and C. Deleting A moves B into the brand
    // and leaves C; deleting B writes A back unchanged and leaves C. Deleting A when it is alone
    // leaves an empty campaign without an id, so the next one made counts as the first.
    const others = brand.otherUseCases ?? [];
    // In the place of the first one comes the next.
    const { useCase, useCaseStage, useCaseUTC } = campaign === brand ? (others[0] ?? newUseCase()) : brand;
    // The brand object has to stay, since it also holds the company. A missing `useCaseUTC` is
    // copied too, which clears the date of the campaign that went.
    Object.assign(brand, { useCase, useCaseStage, useCaseUTC });
    // The first condition drops a deleted further campaign, the second the one that has just moved
    // into the brand.
    brand.otherUseCases = others.filter((other) => other !== campaign && other.useCase !== useCase);
  });

  // `router` comes after the spread, so that the portal's own takes the place of the client's.
  addOptInDocuments({ ...client, router });
}
