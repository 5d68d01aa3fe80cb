import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { TemplateFolderDto } from '../../business/lookups/lookups-dto';
import type { TemplateFolder } from '../../business/lookups/templates';

/** The folders of the message templates, and which templates were used lately. */
@Service()
export class PresetResponseDomainApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly lookupMapService = inject(LookupMapService);

  /** The ids of the templates used last, the latest at the end. */
  getRecentResponses(locationId: number): Promise<number[]> {
    return this.send(this.authApiService.createGetRequest(this.templatesUrl(locationId, 'recent')));
  }

  setRecentResponse(templateId: number, locationId: number): Promise<unknown> {
    return this.send(this.authApiService.createPutRequest(this.templatesUrl(locationId, templateId, 'recent')));
  }

  /** Adds a folder whose id is 0, and renames any other. */
  async upsertTemplateFolder(folder: TemplateFolder): Promise<TemplateFolder> {
    const body = this.lookupMapService.mapToTemplateFolderDto(folder);
    const saved = await this.send<TemplateFolderDto>(this.authApiService.createPutRequest(this.foldersUrl(), body));
    return this.lookupMapService.mapTemplateFolder(saved);
  }

  /** Its templates stay, in no folder. */
  deleteTemplateFolder(id: number): Promise<unknown> {
    return this.send(this.authApiService.createDeleteRequest(this.foldersUrl(id)));
  }

  /** Stores the folders' sort keys. */
  reorderTemplateFolders(folders: readonly TemplateFolder[]): Promise<unknown> {
    const reorder = folders.map(({ id, sortKey }) => ({ id, sortInd: sortKey }));
    return this.send(this.authApiService.createPutRequest(this.foldersUrl('reorder'), { reorder }));
  }

  private templatesUrl(locationId: number, ...path: (string | number)[]): string {
    return [this.authApiService.getWSRoot(), 'location', locationId, apiPaths.presetResponses, ...path].join('/');
  }

  private foldersUrl(...path: (string | number)[]): string {
    return [this.authApiService.getWSRoot(), apiPaths.messaging.templateFolders, ...path].join('/');
  }

  private async send<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
