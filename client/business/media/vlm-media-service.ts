import { DOCUMENT } from '@angular/common';
import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { MediaDto, MediaItem, UploadedMedia } from './media-item';

/** Tells documents and videos from pictures, and loads media. */
@Service()
export class VlmMediaService {
  private readonly document = inject(DOCUMENT);
  private readonly http = inject(HttpClient);

  /** Whether an address is that of a PDF: a data address of that type, or a path that ends so. */
  isDoc(url: string | null | undefined): boolean {
    if (!url) return false;
    const [type = '', encoding] = url.split(';');
    if (encoding?.startsWith('base64')) return type.endsWith('application/pdf');
    const [path = ''] = url.split('?');
    return path.endsWith('.pdf');
  }

  /** Only the type tells for a signed address, whose query follows the name of the file. */
  isVideo({ mimeType, url }: MediaItem): boolean {
    return mimeType === 'video/mp4' || !!url?.endsWith('.mp4');
  }

  mapMediaFromUrl(url: string): MediaItem {
    return { url, isVideo: this.isVideo({ url }) };
  }

  mapMediaUploadedFromUrl(url: string): UploadedMedia {
    return { url, isVideo: this.isVideo({ url }), isPdf: this.isDoc(url) };
  }

  mapMediaUploaded({ mimeType, url }: MediaDto): UploadedMedia {
    return { mimeType, url, isVideo: this.isVideo({ mimeType, url }), isPdf: this.isDoc(url) };
  }

  mapMediasUploaded(list: readonly MediaDto[] | null | undefined): UploadedMedia[] {
    return (list ?? []).map((media) => this.mapMediaUploaded(media));
  }

  mapUploadedToMediaDto({ url, mimeType }: MediaItem): MediaDto {
    return { url, mimeType };
  }

  mapUploadedMediasToMediaDto(list: readonly MediaItem[] | null | undefined): MediaDto[] {
    return (list ?? []).map((media) => this.mapUploadedToMediaDto(media));
  }

  /** Documents first, each group in its former order. */
  sortAttachements<T extends MediaItem>(items: readonly T[]): T[] {
    const isDocument = (item: T) => this.isDoc(item.url);
    return [...items.filter(isDocument), ...items.filter((item) => !isDocument(item))];
  }

  /** The loaded picture, for its width and height. */
  loadImage(url: string): Promise<HTMLImageElement> {
    const image = this.document.createElement('img');
    return new Promise((resolve, reject) => {
      const fail = () => reject(new Error('The picture could not be loaded.'));
      image.onload = () => (image.complete && image.naturalWidth > 0 ? resolve(image) : fail());
      image.onerror = fail;
      image.src = url;
    });
  }

  /** A sound of the client's assets, which hold the Base64 text of a WAV file. */
  async getMedia(file: string): Promise<HTMLAudioElement> {
    const sound = await firstValueFrom(this.http.get(`vlm-assets/${file}`, { responseType: 'text' }));
    const audio = this.document.createElement('audio');
    audio.src = `data:audio/wav;base64, ${sound}`;
    return audio;
  }
}
