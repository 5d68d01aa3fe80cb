import { inject, Service, signal } from '@angular/core';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import type { MmsMedia, UploadedMedia } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';

const KB = 1024;

/** Where files are added. It has a list of its own, which must follow when others change the message's. */
export interface MediaUploader {
  show(medias: UploadedMedia[]): void;
  add(files: File[]): void;
  remove(media: UploadedMedia): void;
  clear(): void;
}

/** The files that go with the message of one composer. */
@Service({ autoProvided: false })
export class ComposeAttachments {
  private readonly restrictions = inject(ATTACHMENTS_RESTRICTIONS);
  /** The files as the host gave them; those of a form are stored and deleted only with it. */
  private stored: UploadedMedia[] = [];
  /** Files that came before the uploader. */
  private early: File[] = [];

  readonly medias = signal<UploadedMedia[]>([]);
  /** Files are on their way, and the message has to wait. */
  readonly isUploading = signal(false);
  /** What a form has to store and to delete. */
  changes?: AttachmentChanges;
  /** None before it was first needed. */
  private uploader?: MediaUploader;

  setUploader(uploader: MediaUploader | undefined): void {
    this.uploader = uploader;
    if (uploader) uploader.add(this.early.splice(0));
  }

  add(files: File[]): void {
    if (this.uploader) this.uploader.add(files);
    else this.early.push(...files);
  }

  remove(media: UploadedMedia): void {
    this.uploader?.remove(media);
  }

  set(medias: UploadedMedia[]): void {
    this.stored = medias;
    this.changes = undefined;
    this.medias.set(medias);
    this.uploader?.show(medias);
  }

  clear(): void {
    this.stored = [];
    this.early = [];
    this.changes = undefined;
    this.medias.set([]);
    this.isUploading.set(false);
    this.uploader?.clear();
  }

  /** Takes over all changes since the host gave its files. */
  change(changes: AttachmentChanges): void {
    const deleted = new Set(changes.deleted.map(({ url }) => url));
    this.changes = changes;
    this.medias.set([...this.stored.filter(({ url }) => !deleted.has(url ?? '')), ...changes.added]);
  }

  /** Adds the files of a template that are not there yet: all of them or, with the reason, none. */
  addCopies(medias: readonly MmsMedia[], isAllowVideo: boolean): string | undefined {
    const list = [...this.medias()];
    for (const { url, mimeType, size } of medias) {
      if (list.some((media) => media.url === url)) continue;
      const total = list.reduce((sum, media) => sum + (media.size ?? 0), 0);
      const check = this.restrictions.checkFile(undefined, size / KB, list.length, total / KB, isAllowVideo);
      if (check.result === UploadFileCheck.MaxFileNumbersExceed) return check.message;
      list.push({ url, mimeType, size, shouldBeCopied: true, filename: fileNameIn(url) });
    }
    if (list.length > this.medias().length) this.set(list);
    return undefined;
  }
}

function fileNameIn(url: string): string {
  return url.split('?')[0].split('/').at(-1) ?? '';
}
