import { Component, inject, signal } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import type { FileLoaderUpload } from '../../kit/media/vlm-file-loader';
import { VlmFileLoader } from '../../kit/media/vlm-file-loader';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { Sample } from '../sample';
import { sampleDocument, samplePicture } from './sample-media';

@Component({
  selector: 'vlm-showcase-loaders',
  imports: [Sample, VlmFileLoader, VlmImageLoaderComponent],
  template: `
    <vlm-sample name="vlm-image-loader">
      <vlm-image-loader [isAllowVideo]="true" [attachments]="stored" (onChanges)="report($event)" />
    </vlm-sample>
    <vlm-sample name="vlm-image-loader, vlm-simple-mode"><vlm-image-loader class="vlm-simple-mode" /></vlm-sample>
    <vlm-sample name="vlm-image-loader, vlm-vertical-attachments">
      <vlm-image-loader class="vlm-vertical-attachments" [attachments]="stored" />
    </vlm-sample>
    <vlm-sample name="vlm-file-loader">
      <vlm-file-loader [acceptedTypes]="['csv', 'xlsx']" [loading]="isBusy()" (onUpload)="upload($event)" />
    </vlm-sample>
  `,
  styles: `
    vlm-image-loader,
    vlm-file-loader {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class Loaders {
  protected readonly stored = [samplePicture(400, 300, 30), { ...sampleDocument(), isPdf: true }];
  protected readonly isBusy = signal(false);
  private readonly toasts = inject(VlmNotificationService);

  protected report({ added, deleted }: AttachmentChanges): void {
    this.toasts.showInfo(`${added.length} to store, ${deleted.length} to delete`);
  }

  protected upload({ filename }: FileLoaderUpload): void {
    this.isBusy.set(true);
    setTimeout(() => {
      this.isBusy.set(false);
      this.toasts.showSuccess(`${filename} arrived.`);
    }, 1500);
  }
}
