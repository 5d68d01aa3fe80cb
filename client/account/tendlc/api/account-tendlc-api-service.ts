import { inject, Service } from '@angular/core';
import type { UploadedMedia } from '../../../business/media/media-item';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { FileDownloadService } from '../../../core/api/file-download-service';
import type { TenDlcCompanyDetails, TenDlcState, TenDlcUseCaseDetails } from '../tendlc-records';
import type { TenDlcOptInFormKind } from '../tendlc-tables';
import { AccountTendlcMapService } from './account-tendlc-map-service';
import type { BrandRegistrationDto, TenDlcStateDto, UseCaseDetailsDto } from './tendlc-dto';
import { TenDlcMapService } from './tendlc-map-service';

const paths = {
  tendlcState: '10dlc/state',
  tendlcCompany: '10dlc/company',
  tendlcUseCase: '10dlc/useCase',
  optInDocument: '10dlc/optInDocument',
};

/** Registers the account's company and its use case with the carriers. */
@Service()
export class AccountTendlcApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly fileDownloadService = inject(FileDownloadService);
  private readonly mapService = inject(AccountTendlcMapService);
  private readonly tenDlcMapService = inject(TenDlcMapService);

  async getTenDlcState(): Promise<TenDlcState> {
    return this.mapService.mapTenDlcState(await this.authApiService.get<TenDlcStateDto>(paths.tendlcState));
  }

  /** Empty before anything was entered. */
  async getTendlcCompany(): Promise<TenDlcCompanyDetails> {
    const company = await this.authApiService.get<BrandRegistrationDto | null>(paths.tendlcCompany);
    return this.tenDlcMapService.mapTenDlcCompanyDetails(company ?? {});
  }

  /** Keeps a draft, or submits the company. */
  saveTenDlcRegistration(details: TenDlcCompanyDetails, doComplete: boolean): Promise<unknown> {
    const company = this.tenDlcMapService.mapTendlcBrandRegistration(details);
    return this.authApiService.post(paths.tendlcCompany, company, { doComplete });
  }

  async getTendlcUseCaseDetails(): Promise<TenDlcUseCaseDetails> {
    const useCase = await this.authApiService.get<UseCaseDetailsDto | null>(paths.tendlcUseCase);
    return this.tenDlcMapService.mapTendlcUseCaseDetails(useCase ?? {});
  }

  /** Keeps a draft, or submits the use case. */
  saveTendlcUseCase(details: TenDlcUseCaseDetails, doComplete: boolean): Promise<unknown> {
    const useCase = this.tenDlcMapService.mapTendlcUseCaseDto(details);
    return this.authApiService.post(paths.tendlcUseCase, useCase, { doComplete });
  }

  /** Answers with the address of the stored document. */
  async uploadTenDlcDoc({ blob, filename }: UploadedMedia): Promise<string> {
    const form = new FormData();
    form.append('file', blob!, filename);
    const answer = await this.authApiService.post<{ FileUrl?: string } | null>(paths.optInDocument, form);
    if (!answer?.FileUrl) throw new Error('The document was not stored.');
    return answer.FileUrl;
  }

  /** Opens a form that contacts opt in with; to be called within the click. */
  async downloadTenDlcOptInForm(optInFormParam: TenDlcOptInFormKind): Promise<void> {
    try {
      await this.fileDownloadService.openUrl('', async () => {
        const answer = await this.authApiService.get<{ url?: string } | null>(paths.optInDocument, { optInFormParam });
        if (!answer?.url) throw new Error('No download URL received from server');
        if (!/^https?:/i.test(answer.url)) throw new Error('The address of the form is none of the web.');
        return answer.url;
      });
    } catch (error) {
      console.log('Failed to download file:', error);
      throw error;
    }
  }
}
