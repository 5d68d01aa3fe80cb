import { Component, inject, signal, viewChild } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmPhotoCropper } from '../../kit/media/vlm-photo-cropper';
import { VlmPhotoUploadDialogComponent } from '../../kit/media/vlm-photo-upload-dialog';
import { Sample } from '../sample';
import { samplePicture } from './sample-media';

@Component({
  selector: 'vlm-showcase-cropper',
  imports: [Sample, VlmButton2, VlmPhotoCropper],
  template: `
    <vlm-sample name="vlm-photo-cropper">
      <vlm-photo-cropper [cropperOptions]="options" [imageUrl]="picture" />
      <vlm-button2 (onClick)="crop()">Crop</vlm-button2>
      @if (result()) {
        <img alt="The result" [src]="result()" />
      }
    </vlm-sample>
    <vlm-sample name="vlm-photo-upload-dialog">
      <vlm-button2 class="vlm-outline" (onClick)="upload()">Upload Photo</vlm-button2>
      {{ uploaded() }}
    </vlm-sample>
  `,
})
export class Cropper {
  protected readonly picture = samplePicture(1600, 1000, 330).url;
  protected readonly result = signal('');
  protected readonly options = {
    ...AppConfig.cropper,
    boundary: { width: Math.min(AppConfig.cropper.boundary.width, innerWidth - 60), height: 400 },
  };
  protected readonly uploaded = signal('');
  private readonly dialogService = inject(DialogService);
  private readonly cropper = viewChild.required(VlmPhotoCropper);

  protected async crop(): Promise<void> {
    this.result.set(await this.cropper().getCroppieResult());
  }

  protected async upload(): Promise<void> {
    const result = await this.dialogService.ask(VlmPhotoUploadDialogComponent, { header: 'Upload Photo' });
    if (result) this.uploaded.set(result.url);
  }
}
