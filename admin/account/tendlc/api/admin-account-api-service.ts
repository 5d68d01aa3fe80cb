/*
 * Sends the registration calls of one account to addresses below its `tendlc` path, and turns the
 * answers into the records that lists and dialogs work with. Reads fetch a DTO and pass it through
 * a map service, while saves map the edited record back first and then post it. The service keeps
 * no state, so a caller hands in the account id each time and a request id with each save.
 * Failures are not caught here and stay with the caller.
 */
import { inject, Service } from '@angular/core';
import type { BrandRegistrationDto, UseCaseDetailsDto } from '@client/business/registration/tendlc-dto';
import { TenDlcMapService } from '@client/business/registration/tendlc-map-service';
import type { TenDlcCompanyDetails, TenDlcUseCaseDetails } from '@client/business/registration/tendlc-records';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { AdminTenDlcBrand } from '../admin-tendlc-records';
import type { AdminTenDlcBrandDto } from './admin-tendlc-dto';
import { AdminTendlcMapService } from './admin-tendlc-map-service';

/**
 * Gives the address as separate segments: `pathOf(7, 'brands', 'B-1')` becomes
 * `['adminportal/account', 7, 'tendlc', 'brands', 'B-1']`.
 */
const pathOf = (accountId: number, ...parts: (string | number)[]) =>
  ['adminportal/account', accountId, 'tendlc', ...parts] as const;

/** Registers the companies of an account, and what they text for, with the carriers. */
@Service()
export class AdminAccountApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminTendlcMapService = inject(AdminTendlcMapService);
  private readonly tenDlcMapService = inject(TenDlcMapService);

  async getTenDlcBrands(accountId: number): Promise<AdminTenDlcBrand[]> {
    const brands = await this.authApiService.get<AdminTenDlcBrandDto[]>(pathOf(accountId));
    // No answer at all counts as an account without brands.
    return (brands ?? []).map((brand) => this.adminTendlcMapService.mapAdminTenDLCBrand(brand));
  }

  async getTendlcCompany(accountId: number, tcrBrandId: string): Promise<TenDlcCompanyDetails> {
    const company = await this.authApiService.get<BrandRegistrationDto>(pathOf(accountId, 'brands', tcrBrandId));
    return this.tenDlcMapService.mapTenDlcCompanyDetails(company);
  }

  /** A company without a brand id is a new one. */
  upsertTenDlcRegistration(accountId: number, details: TenDlcCompanyDetails, requestUid: string): Promise<void> {
    const company = this.tenDlcMapService.mapTendlcBrandRegistration(details);
    // The request id is spread in last, so a mapped field of the same name could not replace it.
    return this.authApiService.post(pathOf(accountId, 'brands'), { ...company, requestUid });
  }

  async getTendlcUseCase(accountId: number, campaignId: number): Promise<TenDlcUseCaseDetails> {
    const path = pathOf(accountId, 'campaigns', campaignId);
    return this.tenDlcMapService.mapTendlcUseCaseDetails(await this.authApiService.get<UseCaseDetailsDto>(path));
  }

  /** A use case without an id is a new one. */
  upsertTendlcUseCase(
    accountId: number,
    tcrBrandId: string,
    details: TenDlcUseCaseDetails,
    requestUid: string,
  ): Promise<void> {
    const useCase = this.tenDlcMapService.mapTendlcUseCaseDto(details);
    // The address names the brand alone. The id of an existing use case travels in the body.
    return this.authApiService.post(pathOf(accountId, 'brands', tcrBrandId, 'campaigns'), { ...useCase, requestUid });
  }

  deleteTendlcCampaign(accountId: number, campaignId: number): Promise<void> {
    // Wants the numeric `campaignId`, not the text `id` that a campaign row carries as well.
    return this.authApiService.delete(pathOf(accountId, 'campaigns', campaignId));
  }
}
