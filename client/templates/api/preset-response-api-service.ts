import { inject, Service } from '@angular/core';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { PresetResponseDto } from '../../business/lookups/lookups-dto';
import type { PresetResponse } from '../../business/lookups/templates';
import type { AddedFile } from '../../composer/form/form-message';
import type { EditingTemplate } from '../editing-template';
import type { SavedTemplate } from './preset-response-map-service';
import { PresetResponseMapService } from './preset-response-map-service';
import type { TemplateUpdateResponseDto } from './template-dto';

const { presetResponses } = apiPaths;

/** Changes a dashboard's message templates. */
@Service({ autoProvided: false })
export class PresetResponseApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly mapService = inject(PresetResponseMapService);

  async createPresetResponse(template: Partial<PresetResponse>, files?: readonly AddedFile[]): Promise<PresetResponse> {
    const form = new FormData();
    this.appendTemplate(form, template);
    this.appendFiles(form, files);
    return this.lookupMapService.mapPresetResponse(
      await this.authApiService.post<PresetResponseDto>(presetResponses, form),
    );
  }

  async updatePresetResponse(editing: EditingTemplate): Promise<SavedTemplate> {
    const form = new FormData();
    form.append('Id', String(editing.template.id));
    this.appendTemplate(form, editing.template);
    form.append('removingAttachmentIds', editing.removedAttachments.map(({ id }) => id).join(','));
    this.appendFiles(form, editing.addedAttachments);
    const saved = await this.authApiService.put<TemplateUpdateResponseDto>(presetResponses, form);
    return this.mapService.mapTemplateUpdateResponseToPresetResponse(saved);
  }

  deletePresetResponse(id: number): Promise<unknown> {
    return this.authApiService.delete([presetResponses, id]);
  }

  /** Stores the templates' sort keys, which is done unless the answer says that it is not. */
  async reorderPresetResponses(templates: readonly PresetResponse[]): Promise<{ WasSuccessful: boolean }> {
    const order = this.mapService.mapToChangePresetResponseOrderDto(templates);
    const path = [presetResponses, 'reorder'] as const;
    return { WasSuccessful: true, ...(await this.authApiService.put<{ WasSuccessful: boolean } | null>(path, order)) };
  }

  updateResponseTemplateFolder(id: number, folderId?: number): Promise<unknown> {
    return this.authApiService.put([presetResponses, id, 'template-folders', this.folderText(folderId)]);
  }

  private appendTemplate(form: FormData, { locationId, name, response, templateFolderId }: Partial<PresetResponse>) {
    form.append('LocationId', String(locationId));
    form.append('Name', name ?? '');
    form.append('Response', response ?? '');
    form.append('TemplateFolderId', this.folderText(templateFolderId));
  }

  private appendFiles(form: FormData, files: readonly AddedFile[] = []): void {
    for (const { blob } of files) form.append('attachments', blob);
  }

  /** The server reads "undefined" as no folder. */
  private folderText(folderId: number | undefined): string {
    return String(folderId || undefined);
  }
}
