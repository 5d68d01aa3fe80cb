import { inject, Service } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { DialogService } from '../dialogs/dialog-service';
import { DocumentService } from './document-service';

/** Opens the media viewer. */
@Service()
export class VlmLightboxService {
  private readonly dialogService = inject(DialogService);
  private readonly documentService = inject(DocumentService);

  /** Resolves when the viewer has closed, or at once when it is a document that opens in a window of its own. */
  async showImages(medias: readonly UploadedMedia[], startIndex: number, name?: string, date?: Date): Promise<void> {
    const index = Math.min(startIndex, medias.length - 1);
    const item = medias[index];
    if (!item) return;
    if (this.documentService.isDocument(item) && !this.documentService.isShownInside(item)) {
      await this.documentService.open(item);
      return;
    }
    const load = async () => (await import('./vlm-lightbox')).VlmLightboxComponent;
    const model = { medias, startIndex: index, name, date };
    await this.dialogService.ask(load, model, { customClass: 'vlm-lightbox-theme' });
  }
}
