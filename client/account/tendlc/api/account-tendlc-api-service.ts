/*
 * Reads and stores an account's carrier registration, translating between the server's shapes and
 * the client's records on the way. Reads pass the answer through a map service; writes map the
 * record first and then post it. Company and use case each have one path, which serves for
 * reading, for drafts and for submitting.
 */
import { inject, Service } from '@angular/core';
import type { BrandRegistrationDto, UseCaseDetailsDto } from '../../../business/registration/tendlc-dto';
import { TenDlcMapService } from '../../../business/registration/tendlc-map-service';
import type { TenDlcCompanyDetails, TenDlcUseCaseDetails } from '../../../business/registration/tendlc-records';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { TenDlcState } from '../tendlc-state';
import { AccountTendlcMapService } from './account-tendlc-map-service';
import type { TenDlcStateDto } from './tendlc-state-dto';

const paths = {
  tendlcState: '10dlc/state',
  tendlcCompany: '10dlc/company',
  tendlcUseCase: '10dlc/useCase',
};

/** Registers the account's company and its use case with the carriers. */
@Service()
export class AccountTendlcApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(AccountTendlcMapService);
  private readonly tenDlcMapService = inject(TenDlcMapService);

  async getTenDlcState(): Promise<TenDlcState> {
    return this.mapService.mapTenDlcState(await this.authApiService.get<TenDlcStateDto>(paths.tendlcState));
  }

  /** Empty before anything was entered. */
  async getTendlcCompany(): Promise<TenDlcCompanyDetails> {
    // The server may answer null. An empty object takes its place, since the mapping takes its
    // argument apart and would throw on null.
    const company = await this.authApiService.get<BrandRegistrationDto | null>(paths.tendlcCompany);
    return this.tenDlcMapService.mapTenDlcCompanyDetails(company ?? {});
  }

  /** Keeps a draft, or submits the company. */
  saveTenDlcRegistration(details: TenDlcCompanyDetails, doComplete: boolean): Promise<unknown> {
    const company = this.tenDlcMapService.mapTendlcBrandRegistration(details);
    // Draft and submission send the same body to the same path; only the doComplete parameter
    // tells them apart, so a wrong flag here would submit a draft.
    return this.authApiService.post(paths.tendlcCompany, company, { doComplete });
  }

  async getTendlcUseCaseDetails(): Promise<TenDlcUseCaseDetails> {
    // Null is replaced as for the company; the mapped record then still lists the sub use cases,
    // all unchecked.
    const useCase = await this.authApiService.get<UseCaseDetailsDto | null>(paths.tendlcUseCase);
    return this.tenDlcMapService.mapTendlcUseCaseDetails(useCase ?? {});
  }

  /** Keeps a draft, or submits the use case. */
  saveTendlcUseCase(details: TenDlcUseCaseDetails, doComplete: boolean): Promise<unknown> {
    const useCase = this.tenDlcMapService.mapTendlcUseCaseDto(details);
    return this.authApiService.post(paths.tendlcUseCase, useCase, { doComplete });
  }
}
