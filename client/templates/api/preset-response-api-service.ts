import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { PresetResponseDto } from '../../business/lookups/lookups-dto';
import type { PresetResponse, PresetResponseMms } from '../../business/lookups/templates';
import type { EditingTemplate } from '../editing-template';
import type { SavedTemplate } from './preset-response-map-service';
import { PresetResponseMapService } from './preset-response-map-service';
import type { TemplateUpdateResponseDto } from './template-dto';

/** Changes a dashboard's message templates. */
@Service({ autoProvided: false })
export class PresetResponseApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly mapService = inject(PresetResponseMapService);

  async createPresetResponse(
    template: Partial<PresetResponse>,
    files?: readonly PresetResponseMms[],
  ): Promise<PresetResponse> {
    const form = new FormData();
    this.appendTemplate(form, template);
    this.appendFiles(form, files);
    const created = await this.sendForm<PresetResponseDto>(this.authApiService.createPostRequest(this.url(), form));
    return this.lookupMapService.mapPresetResponse(created);
  }

  async updatePresetResponse(editing: EditingTemplate): Promise<SavedTemplate> {
    const form = new FormData();
    form.append('Id', String(editing.template.id));
    this.appendTemplate(form, editing.template);
    form.append('removingAttachmentIds', editing.removedAttachments.map(({ id }) => id).join(','));
    this.appendFiles(form, editing.addedAttachments);
    const saved = await this.sendForm<TemplateUpdateResponseDto>(
      this.authApiService.createPutRequest(this.url(), form),
    );
    return this.mapService.mapTemplateUpdateResponseToPresetResponse(saved);
  }

  deletePresetResponse(id: number): Promise<unknown> {
    return this.send(this.authApiService.createDeleteRequest(this.url(id)));
  }

  /** Stores the templates' sort keys. */
  reorderPresetResponses(templates: readonly PresetResponse[]): Promise<{ WasSuccessful: boolean }> {
    const order = this.mapService.mapToChangePresetResponseOrderDto(templates);
    return this.send(this.authApiService.createPutRequest(this.url('reorder'), order));
  }

  updateResponseTemplateFolder(id: number, folderId?: number): Promise<unknown> {
    const url = this.url(id, 'template-folders', this.folderText(folderId));
    return this.send(this.authApiService.createPutRequest(url));
  }

  private appendTemplate(form: FormData, { locationId, name, response, templateFolderId }: Partial<PresetResponse>) {
    form.append('LocationId', String(locationId));
    form.append('Name', name ?? '');
    form.append('Response', response ?? '');
    form.append('TemplateFolderId', this.folderText(templateFolderId));
  }

  private appendFiles(form: FormData, files: readonly PresetResponseMms[] = []): void {
    for (const { blob } of files) if (blob) form.append('attachments', blob);
  }

  /** The server reads "undefined" as no folder. */
  private folderText(folderId: number | undefined): string {
    return String(folderId || undefined);
  }

  private url(...path: (string | number)[]): string {
    return [this.authApiService.getWSRoot(), apiPaths.presetResponses, ...path].join('/');
  }

  private sendForm<T>(request: ApiRequest): Promise<T> {
    request.autoContentType = true;
    return this.send(request);
  }

  private async send<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
