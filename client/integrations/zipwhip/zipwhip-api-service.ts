import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { ZipwhipImportRequest, ZipwhipIntegrationDto, ZipwhipUploadResults } from './zipwhip-dto';

const paths = {
  integrations: 'integrations/zipwhip/integration',
  integrationsRetry: 'integrations/zipwhip/integration/retry',
  fileImport: 'integrations/zipwhip/file-import',
};

@Service()
export class ZipwhipApiService {
  private readonly authApiService = inject(AuthApiService);

  getZipWhipIntegration(locationId: number): Promise<ZipwhipIntegrationDto> {
    return this.authApiService.get(paths.integrations, { locationId });
  }

  runImport(request: ZipwhipImportRequest): Promise<unknown> {
    return this.authApiService.post(paths.integrations, request);
  }

  retryImport(locationId: number): Promise<unknown> {
    return this.authApiService.post(paths.integrationsRetry, undefined, { locationId });
  }

  getZipWhipFileImports(locationId: number): Promise<ZipwhipUploadResults> {
    return this.authApiService.get(paths.fileImport, { locationId });
  }

  importFile(locationId: number, file: File): Promise<ZipwhipUploadResults> {
    const form = new FormData();
    form.append('phoneId', String(locationId));
    form.append('file', file);
    return this.authApiService.post(paths.fileImport, form);
  }

  deleteZipWhipFileImports(locationId: number, blobId: string): Promise<unknown> {
    return this.authApiService.delete(paths.fileImport, { locationId, blobId });
  }
}
