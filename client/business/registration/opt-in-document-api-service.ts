import { inject, Service } from '@angular/core';
import type { UploadedMedia } from '../media/media-item';
import { AuthApiService } from '../../core/api/auth-api-service';
import { FileDownloadService } from '../../core/api/file-download-service';
import type { TenDlcOptInFormKind } from './tendlc-tables';

const optInDocument = '10dlc/optInDocument';

/** The forms with which contacts opt in, and the documents that show how they do. */
@Service()
export class OptInDocumentApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly fileDownloadService = inject(FileDownloadService);

  /** Answers with the address of the stored document. */
  async uploadTenDlcDoc({ blob, filename }: UploadedMedia): Promise<string> {
    const form = new FormData();
    form.append('file', blob!, filename);
    const answer = await this.authApiService.post<{ FileUrl?: string } | null>(optInDocument, form);
    if (!answer?.FileUrl) throw new Error('The document was not stored.');
    return answer.FileUrl;
  }

  /** Opens a form that contacts opt in with; to be called within the click. */
  async downloadTenDlcOptInForm(optInFormParam: TenDlcOptInFormKind): Promise<void> {
    try {
      await this.fileDownloadService.openUrl('', async () => {
        const answer = await this.authApiService.get<{ url?: string } | null>(optInDocument, { optInFormParam });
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
