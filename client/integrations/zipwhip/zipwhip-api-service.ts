/*
 * Wraps the requests for both ways of migrating from Zipwhip: by a login, and by uploaded files.
 * Each has a call that reads how far it is, and both of these fill gaps in the answer with a
 * "ready" state, so callers get a complete record even before anything has begun.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../core/api/auth-api-service';
import type {
  ZipwhipFileImport,
  ZipwhipImportRequest,
  ZipwhipIntegrationDto,
  ZipwhipUploadResults,
} from './zipwhip-dto';

const paths = {
  integrations: 'integrations/zipwhip/integration',
  integrationsRetry: 'integrations/zipwhip/integration/retry',
  fileImport: 'integrations/zipwhip/file-import',
};

/**
 * One object stands in for each kind without a file, so callers must not change it in place.
 */
const noFile: ZipwhipFileImport = { status: 'ready', totalRecords: 0, currentMigratedRecords: 0 };
/**
 * Lacks the locationId, which getZipWhipIntegration adds for the dashboard asked about.
 */
const notBegun: Omit<ZipwhipIntegrationDto, 'locationId'> = {
  status: 'ready',
  ...{ Contacts: 0, Groups: 0, Conversations: 0, OptOutAndBlockedContacts: 0, Users: 0, Templates: 0 },
};

@Service()
export class ZipwhipApiService {
  private readonly authApiService = inject(AuthApiService);

  async getZipWhipIntegration(locationId: LocationId): Promise<ZipwhipIntegrationDto> {
    const migration = await this.authApiService.get<ZipwhipIntegrationDto | null>(paths.integrations, { locationId });
    return migration ?? { locationId, ...notBegun };
  }

  runImport(request: ZipwhipImportRequest): Promise<unknown> {
    return this.authApiService.post(paths.integrations, request);
  }

  retryImport(locationId: LocationId): Promise<unknown> {
    // There is no body to send, so undefined holds its place and the location goes third.
    return this.authApiService.post(paths.integrationsRetry, undefined, { locationId });
  }

  async getZipWhipFileImports(locationId: LocationId): Promise<ZipwhipUploadResults> {
    const results = await this.authApiService.get<Partial<ZipwhipUploadResults> | null>(paths.fileImport, {
      locationId,
    });
    // The rest, here the start and update times, is passed on as it came.
    const { contacts, groups, messages, ...times } = results ?? {};
    // Nothing is told of a kind of which no file has come.
    return { contacts: contacts ?? noFile, groups: groups ?? noFile, messages: messages ?? noFile, ...times };
  }

  importFile(locationId: LocationId, file: File): Promise<unknown> {
    const form = new FormData();
    // Form fields hold text, hence the String. The location is called phoneId in this request,
    // unlike in the others.
    form.append('phoneId', String(locationId));
    form.append('file', file);
    return this.authApiService.post(paths.fileImport, form);
  }

  deleteZipWhipFileImports(locationId: LocationId, blobId: string): Promise<unknown> {
    return this.authApiService.delete(paths.fileImport, { locationId, blobId });
  }
}
