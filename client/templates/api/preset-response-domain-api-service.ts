import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { TemplateFolderDto } from '../../business/lookups/lookups-dto';
import type { TemplateFolder } from '../../business/lookups/templates';

const { templateFolders } = apiPaths.messaging;

/** The folders of the message templates, and which templates were used lately. */
@Service()
export class PresetResponseDomainApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly lookupMapService = inject(LookupMapService);

  /** The ids of the templates used last, the latest at the end. */
  async getRecentResponses(locationId: LocationId): Promise<number[]> {
    const path = ['location', locationId, apiPaths.presetResponses, 'recent'] as const;
    return (await this.authApiService.get<number[]>(path)) ?? [];
  }

  setRecentResponse(templateId: number, locationId: LocationId): Promise<unknown> {
    return this.authApiService.put(['location', locationId, apiPaths.presetResponses, templateId, 'recent']);
  }

  /** Adds a folder whose id is 0, and renames any other. */
  async upsertTemplateFolder(folder: TemplateFolder): Promise<TemplateFolder> {
    const body = this.lookupMapService.mapToTemplateFolderDto(folder);
    const saved = await this.authApiService.put<TemplateFolderDto>(templateFolders, body);
    return this.lookupMapService.mapTemplateFolder(saved);
  }

  /** Its templates stay, in no folder. */
  deleteTemplateFolder(id: number): Promise<unknown> {
    return this.authApiService.delete([templateFolders, id]);
  }

  /** Stores the folders' sort keys. */
  reorderTemplateFolders(folders: readonly TemplateFolder[]): Promise<unknown> {
    const reorder = folders.map(({ id, sortKey }) => ({ id, sortInd: sortKey }));
    return this.authApiService.put([templateFolders, 'reorder'], { reorder });
  }
}
