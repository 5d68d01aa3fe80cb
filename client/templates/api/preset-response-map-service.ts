import { inject, Service } from '@angular/core';
import type { PresetResponse } from '../../business/lookups/templates';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import type { Answered } from '../../core/api/answered';
import type { ChangePresetResponseOrderDto, TemplateUpdateResponseDto } from './template-dto';

/** What a save can change of a template. */
export type SavedTemplate = Pick<PresetResponse, 'id' | 'name' | 'response' | 'templateFolderId' | 'attachments'>;

@Service({ autoProvided: false })
export class PresetResponseMapService {
  private readonly vlmMediaService = inject(VlmMediaService);

  mapToChangePresetResponseOrderDto(templates: readonly PresetResponse[]): ChangePresetResponseOrderDto {
    return { changedOrders: templates.map(({ id, sortKey }) => ({ id, sortKey })) };
  }

  mapTemplateUpdateResponseToPresetResponse(r: Answered<TemplateUpdateResponseDto>): SavedTemplate {
    return {
      id: r.id,
      name: r.name,
      response: r.response,
      templateFolderId: r.templateFolderId ?? undefined,
      attachments: (r.attachments ?? []).map(({ id, mediaUrl: url, mimeType, size }) => ({
        id,
        url,
        mimeType,
        size,
        isVideo: this.vlmMediaService.isVideo({ mimeType, url }),
        isPdf: this.vlmMediaService.isDoc(url),
      })),
    };
  }
}
