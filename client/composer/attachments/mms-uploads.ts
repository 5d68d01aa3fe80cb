import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { MediaItem, UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { ComposeDraft } from '../drafts/compose-draft';
import { DraftStore } from '../drafts/draft-store';

/** The files of one message: those that are stored for it and those on their way. */
@Service({ autoProvided: false })
export class MmsUploads {
  readonly medias = signal<readonly UploadedMedia[]>([]);
  private readonly running = signal<readonly File[]>([]);
  readonly isRunning = computed(() => this.running().length > 0);
  readonly coming = computed(() => this.running().map(({ name, size }): UploadedMedia => ({ filename: name, size })));
  /** What takes up room, also while it is on its way. */
  readonly used = computed(() => {
    const all = [...this.medias(), ...this.running()];
    return { count: all.length, bytes: all.reduce((sum, { size = 0 }) => sum + size, 0) };
  });

  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly draftStore = inject(DraftStore);
  private readonly draft = inject(ComposeDraft, { optional: true });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.running.set([]));
  }

  /**
   * Stores a file. Nothing comes back when the composer was cleared or left meanwhile: a draft takes the file, or else it
   * is deleted again.
   */
  async upload(file: File): Promise<UploadedMedia | undefined> {
    this.running.update((files) => [...files, file]);
    this.draftStore.coming.update((names) => [...names, file.name]);
    try {
      const { name: filename, size } = file;
      const stored = await this.attachmentsApiService.attachMms({ file, filename, size });
      const media = { ...stored, filename, isPdf: this.vlmMediaService.isDoc(stored.url) };
      if (this.running().includes(file)) return media;
      if (!this.draft?.addFile(media)) this.discard(media);
    } catch (error) {
      if (this.running().includes(file)) throw error;
    } finally {
      this.running.update((files) => files.filter((other) => other !== file));
      this.draftStore.coming.update((names) => names.toSpliced(names.indexOf(file.name), 1));
    }
    return undefined;
  }

  discard({ url }: MediaItem): void {
    if (url) void this.attachmentsApiService.removeMms(url);
  }

  /** Also in the place of the same file that is missing. */
  add(media: UploadedMedia): void {
    const isMissing = ({ url, filename }: UploadedMedia) => !url && filename === media.filename;
    this.medias.update((medias) => [...medias.filter((other) => !isMissing(other)), media]);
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
