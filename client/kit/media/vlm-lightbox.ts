import type { ElementRef } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { Component, computed, inject, signal, viewChild, ViewEncapsulation } from '@angular/core';
import type { SafeResourceUrl } from '@angular/platform-browser';
import { DomSanitizer } from '@angular/platform-browser';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { VlmLongPress } from '../../core/platform/directives/vlm-long-press';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogBase } from '../dialogs/dialog-base';
import { VlmContentSpinner } from '../dialogs/spinners/vlm-content-spinner';
import { DocumentService } from './document-service';
import type { LightboxMedia, LightboxModel } from './lightbox-records';
import { PinchZoom } from './pinch-zoom';
import { DOCUMENT_ICON } from './vlm-attachment';

/** Shows pictures, videos and documents over the whole window, one at a time. */
@Component({
  selector: 'vlm-lightbox',
  imports: [LocalDatePipe, PinchZoom, VlmContentSpinner, VlmLongPress],
  templateUrl: './vlm-lightbox.html',
  styleUrl: './vlm-lightbox.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    // A list from which it was opened stays open behind it.
    vlmPopperIgnore: '',
    '(window:resize)': 'recalcMaxBoundaries(currentMedia())',
    '(window:keydown)': 'onKeydown($event)',
  },
})
export class VlmLightboxComponent extends DialogBase<LightboxModel> {
  readonly model = this.getData();
  readonly index = signal(this.model.startIndex);
  readonly currentMedia = signal<LightboxMedia | undefined>(undefined);
  readonly loading = signal(false);
  readonly hasFailed = signal(false);
  readonly inSharing = signal(false);

  /** The document itself, when it can be shown nowhere else. */
  protected readonly frame = computed<SafeResourceUrl | undefined>(() => {
    const media = this.currentMedia();
    const isInside = media?.isPdf && this.documentService.isShownInside(media);
    return isInside ? this.sanitizer.bypassSecurityTrustResourceUrl(media.url) : undefined;
  });
  protected readonly documentIcon = DOCUMENT_ICON;
  private readonly documentService = inject(DocumentService);
  private readonly platformService = inject(PlatformService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly zoomArea = viewChild<ElementRef<HTMLElement>>('zoomArea');
  private lastLoad = 0;

  constructor() {
    super();
    void this.setByImageIndex();
  }

  async setByImageIndex(): Promise<void> {
    const load = ++this.lastLoad;
    this.hasFailed.set(false);
    const media = await this.setImage(this.model, this.index()).catch(() => undefined);
    // The user may have moved on while the picture was loading.
    if (load !== this.lastLoad) return;
    this.currentMedia.set(media);
    this.hasFailed.set(!media);
    setTimeout(() => load === this.lastLoad && this.recalcMaxBoundaries(media), 10);
    setTimeout(() => load === this.lastLoad && this.loading.set(false), 100);
  }

  async setImage(model: LightboxModel, index: number): Promise<LightboxMedia> {
    this.loading.set(true);
    const item = model.medias[index];
    if (!item) throw new Error('Invalid image index.');
    const isVideo = this.vlmMediaService.isVideo(item);
    const isPdf = this.documentService.isDocument(item);
    if (isPdf) return { url: this.documentService.addressOf(item) ?? '', isVideo, isPdf };
    const url = item.url ?? '';
    if (isVideo) return { url, isVideo, isPdf };
    const { naturalWidth: width, naturalHeight: height } = await this.vlmMediaService.loadImage(url);
    return { url, isVideo, isPdf, width, height };
  }

  prevImage(): void {
    if (this.index() < 1) return;
    this.index.update((index) => index - 1);
    void this.setByImageIndex();
  }

  /** The last item is followed by the first. */
  nextImage(): void {
    const count = this.model.medias.length;
    if (count < 2) return;
    this.index.update((index) => (index + 1) % count);
    void this.setByImageIndex();
  }

  close(): void {
    this.dialogService.closeDialog(this.dialogId);
  }

  /** Fits the picture into the area that the window leaves for it. */
  recalcMaxBoundaries(media: LightboxMedia | undefined): void {
    const area = this.zoomArea()?.nativeElement;
    if (!area || !media?.width || !media.height) return;
    const { clientWidth, clientHeight } = area;
    const ratio = media.width / media.height;
    let maxWidth: number;
    let maxHeight: number;
    if (clientWidth >= clientHeight) {
      maxWidth = Math.min(Math.round(ratio * clientHeight), clientWidth);
      maxHeight = Math.round(maxWidth / ratio);
    } else {
      maxHeight = Math.min(Math.round(clientWidth / ratio), clientHeight);
      maxWidth = Math.round(maxHeight * ratio);
    }
    const style = { 'max-width': `${maxWidth}px`, 'max-height': `${maxHeight}px` };
    this.currentMedia.set({ ...media, maxWidth, maxHeight, style });
  }

  /** A long press shares the picture with the phone's other programs. */
  async share(): Promise<void> {
    const url = this.currentMedia()?.url;
    const filename = url && /([^/?]*\.[^/?]*)\?/.exec(url)?.[1];
    if (!filename || this.inSharing() || this.platformService.device !== 'android') return;
    this.inSharing.set(true);
    try {
      const blob = await (await fetch(url)).blob();
      await navigator.share({ files: [new File([blob], filename, { type: blob.type })] });
    } catch (error) {
      // Also what the user sees as a cancelled share arrives here.
      console.warn('The picture was not shared.', error);
    } finally {
      this.inSharing.set(false);
    }
  }

  protected onKeydown({ key, target }: KeyboardEvent): void {
    // There the arrows wind the video.
    if (target instanceof HTMLVideoElement) return;
    if (key === 'ArrowLeft') this.prevImage();
    else if (key === 'ArrowRight') this.nextImage();
  }
}
