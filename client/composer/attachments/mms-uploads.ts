import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { MediaItem, UploadedMedia } from '../../business/media/media-item';

/** The files of one message: those that are stored for it and those on their way. */
@Service({ autoProvided: false })
export class MmsUploads {
  readonly medias = signal<readonly UploadedMedia[]>([]);
  private readonly running = signal<readonly File[]>([]);
  readonly isRunning = computed(() => this.running().length > 0);
  /** What takes up room, also while it is on its way. */
  readonly used = computed(() => {
    const all = [...this.medias(), ...this.running()];
    return { count: all.length, bytes: all.reduce((sum, { size = 0 }) => sum + size, 0) };
  });

  private readonly attachmentsApiService = inject(AttachmentsApiService);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.running.set([]));
  }

  /** Stores a file. Nothing comes back when the message has been cleared meanwhile: the file is deleted again. */
  async upload(file: File): Promise<MediaItem | undefined> {
    this.running.update((files) => [...files, file]);
    try {
      const media = await this.attachmentsApiService.attachMms({ file, filename: file.name, size: file.size });
      if (this.running().includes(file)) return media;
      this.discard(media);
    } catch (error) {
      if (this.running().includes(file)) throw error;
    } finally {
      this.running.update((files) => files.filter((other) => other !== file));
    }
    return undefined;
  }

  discard({ url }: MediaItem): void {
    if (url) void this.attachmentsApiService.removeMms(url);
  }

  add(media: UploadedMedia): void {
    this.medias.update((medias) => [...medias, media]);
  }

  remove(media: UploadedMedia): void {
    this.medias.update((medias) => medias.filter((other) => other !== media));
  }

  /** Also gives up what is on its way. */
  clear(): void {
    this.medias.set([]);
    this.running.set([]);
  }
}
