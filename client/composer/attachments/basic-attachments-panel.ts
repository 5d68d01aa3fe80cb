/*
 * Takes one file at a time, tests it, uploads it and adds the stored result to the MmsUploads that
 * belongs to this panel. A file picked through PlatformService goes through handleFirst() too, so
 * it meets the same test as the others.
 */
import { Component, computed, inject, input } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import type { UploadedMedia } from '../../business/media/media-item';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { commonTypes, findCommonFault } from '../../kit/media/file-limits';
import { acceptList } from '../../kit/media/file-reading';
import { TakeFiles } from '../../kit/media/take-files';
import { VlmAttachmentList } from '../../kit/media/vlm-attachment-list';
import { VlmLightboxService } from '../../kit/media/vlm-lightbox-service';
import { MmsUploads } from './mms-uploads';

/** Attachments within the limits that hold everywhere, without those of an account. */
@Component({
  selector: 'vlm-basic-attachments-panel',
  imports: [TakeFiles, VlmAttachmentList, VlmSpinner],
  templateUrl: './basic-attachments-panel.html',
  styleUrl: './mms-attachments.scss',
  providers: [MmsUploads],
})
export class BasicAttachmentsPanelComponent {
  readonly isAllowVideo = input(false);

  protected readonly uploads = inject(MmsUploads);
  /**
   * The accept list and browseFiles() both build on this, so they offer the same types when
   * isAllowVideo changes.
   */
  protected readonly acceptedTypes = computed(() => commonTypes(this.isAllowVideo()));
  protected readonly accept = computed(() => acceptList(this.acceptedTypes()));
  protected readonly isNative = inject(PlatformService).isNativeDevice();
  protected readonly helpLink = `${AppConfig.zentoriaLink}/sending-an-image`;

  private readonly platformService = inject(PlatformService);
  private readonly vlmLightboxService = inject(VlmLightboxService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * Further files in the list are ignored, and an empty list does nothing.
   */
  protected async handleFirst([file]: File[]): Promise<void> {
    if (!file) return;
    // The test is given the bytes already used, so it has to run anew for each file.
    const fault = findCommonFault(file, this.uploads.used().bytes, this.isAllowVideo());
    if (fault) {
      this.vlmNotificationService.showError(fault);
      return;
    }
    try {
      const stored = await this.uploads.upload(file);
      // An upload can end with no result and no error; then nothing is added. Name and size are
      // those of the chosen file and win over any in the stored result.
      if (stored) this.uploads.add({ ...stored, filename: file.name, size: file.size });
    } catch (error) {
      this.vlmNotificationService.showFailure('There was an error uploading the attachment.', error);
    }
  }

  protected async browseFiles(): Promise<void> {
    const picked = await this.platformService.browseFiles(this.acceptedTypes());
    // Wrapped in a list, as handleFirst() expects one. If nothing was picked, the panel stays as
    // it is.
    if (picked) await this.handleFirst([picked.file]);
  }

  protected async view(attachment: UploadedMedia): Promise<void> {
    const medias = this.uploads.medias();
    // The place is found by identity, so the attachment must be one of the objects in this list; a
    // copy would give -1.
    await this.vlmLightboxService.showImages(medias, medias.indexOf(attachment));
  }
}
