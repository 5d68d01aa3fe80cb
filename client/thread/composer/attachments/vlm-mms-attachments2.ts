import { Component, input, output } from '@angular/core';
import type { UploadedMedia } from '../../../core/media/media-item';

/** Where files are added to a message. */
@Component({ selector: 'vlm-mms-attachments2', template: '' })
export class VlmMmsAttachments2 {
  readonly isAllowVideo = input(false);
  /** The composer shows the panel. */
  readonly isOpened = input(false);
  readonly inDialog = input(false);
  readonly pdfWarning = input(false);
  /** The whole list, after each change. */
  readonly onChanges = output<UploadedMedia[]>();
  /** Files are on their way, so that the message has to wait. */
  readonly onUploading = output<boolean>();

  setMmsAttachments(_attachments: UploadedMedia[]): void {}

  clear(): void {}

  async handleFile(_file: File): Promise<void> {}
}
