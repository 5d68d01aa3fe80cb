import { Component, computed, ElementRef, inject, signal, viewChild } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VlmSpinner } from '../dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { acceptList, bytesOf, readAsDataUrl } from './file-reading';
import { TakeFiles } from './take-files';
import type { CropperOptions } from './vlm-photo-cropper';
import { VlmPhotoCropper } from './vlm-photo-cropper';

const { types, maxSizeKb, minWidth, minHeight } = AppConfig.photo;

/** The body of dialogs that take a photo of a person: choose a picture, then crop it. */
@Component({
  selector: 'vlm-photo-picker',
  imports: [TakeFiles, VlmPhotoCropper, VlmSpinner],
  templateUrl: './vlm-photo-picker.html',
  styleUrl: './vlm-photo-picker.scss',
})
export class VlmPhotoPicker {
  /** The chosen picture, as a data address. */
  readonly picture = signal('');

  protected readonly accept = acceptList(types);
  protected readonly isReading = signal(false);
  /** Never larger than the room that the dialog has. */
  protected readonly cropperOptions = computed<CropperOptions | undefined>(() => {
    if (!this.picture()) return undefined;
    const { boundary, viewport } = AppConfig.cropper;
    return { boundary: { ...boundary, width: Math.min(boundary.width, this.host.clientWidth) }, viewport };
  });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly platformService = inject(PlatformService);
  protected readonly isNative = this.platformService.isNativeDevice();
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly cropper = viewChild(VlmPhotoCropper);
  private readonly toastContainer = viewChild.required<ElementRef<HTMLElement>>('toasts');

  /** What the user cut out. */
  async getPhoto(): Promise<File> {
    const address = (await this.cropper()?.getCroppieResult()) ?? '';
    return new File([bytesOf(address)], 'photo.png', { type: 'image/png' });
  }

  protected async handleFile(file: File | undefined): Promise<void> {
    if (!file) return;
    this.isReading.set(true);
    try {
      const picture = await readAsDataUrl(file);
      const refusal = await this.check(file, picture);
      if (refusal) this.showError(refusal);
      else this.picture.set(picture);
    } catch {
      this.showError('The picture could not be read.');
    } finally {
      this.isReading.set(false);
    }
  }

  protected async takePhoto(): Promise<void> {
    await this.handleFile((await this.platformService.takePhoto())?.file);
  }

  protected async browsePicture(): Promise<void> {
    await this.handleFile((await this.platformService.browsePicture())?.file);
  }

  protected async browseFiles(): Promise<void> {
    await this.handleFile((await this.platformService.browseFiles([...types]))?.file);
  }

  private showError(message: string): void {
    this.vlmNotificationService.showError(message, undefined, { toastContainer: this.toastContainer().nativeElement });
  }

  private async check(file: File, picture: string): Promise<string | undefined> {
    const type = file.type.split('/').at(-1) ?? '';
    if (!(types as readonly string[]).includes(type)) return 'Only png, jpg or jpeg pictures are allowed.';
    if (file.size > maxSizeKb * 1024) return 'The picture must be under 1MB.';
    const { naturalWidth, naturalHeight } = await this.vlmMediaService.loadImage(picture);
    if (naturalWidth >= minWidth && naturalHeight >= minHeight) return undefined;
    return `The picture must be at least ${minWidth}px x ${minHeight}px.`;
  }
}
