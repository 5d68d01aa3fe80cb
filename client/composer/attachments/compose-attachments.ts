import { computed, inject, Service, signal } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import type { MmsMedia, UploadedMedia } from '../../business/media/media-item';
import { inTime } from '../../core/api/in-time';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { DraftStore } from '../drafts/draft-store';
import { fileAt } from '../sending/sent-part';

const KB = 1024;
/** Nobody waits longer for what only may be wrong. */
const longestCheck = 10_000;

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
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly draftStore = inject(DraftStore);
  private readonly restrictions = inject(ATTACHMENTS_RESTRICTIONS);
  /** The files as the host gave them; those of a form are stored and deleted only with it. */
  private stored: UploadedMedia[] = [];
  /** Files that came before the uploader. */
  private early: File[] = [];

  readonly medias = signal<UploadedMedia[]>([]);
  /** Files on their way, for which the message has to wait. */
  readonly coming = signal<UploadedMedia[]>([]);
  /** The message was left while these were on their way, and they still are. */
  private readonly late = computed(() =>
    this.medias().filter(({ url, filename = '' }) => !url && this.draftStore.coming().includes(filename)),
  );
  readonly isUploading = computed(() => this.coming().length + this.late().length > 0);
  readonly arrived = computed(() => this.medias().filter((media) => !this.late().includes(media)));
  /** A file that belongs to the message and can't be had: it is gone, or has never arrived. */
  readonly missing = computed(() => this.arrived().find(({ url }) => !url));
  /** Settles once the files of a draft have fresh addresses. */
  renewed?: Promise<void>;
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
    this.coming.set([]);
    this.uploader?.clear();
  }

  /** Gives the files of a draft fresh addresses, and takes away the address of one that is gone. */
  async renew(locationId: LocationId): Promise<void> {
    const medias = this.medias().filter(({ url }) => url);
    if (!medias.length) return;
    try {
      const urls = await inTime(this.renewedUrls(medias, locationId), longestCheck);
      const renewed = new Map(medias.map((media, index) => [fileAt(media), { ...media, url: urls[index] }]));
      // Its user may have changed the list meanwhile.
      this.set(this.medias().map((media) => renewed.get(fileAt(media)) ?? media));
    } catch (error) {
      console.warn('The attachments of a draft may not show.', error);
    }
  }

  /** Takes over all changes since the host gave its files. */
  change(changes: AttachmentChanges): void {
    const deleted = new Set(changes.deleted.map(({ url }) => url));
    this.changes = changes;
    this.medias.set([...this.stored.filter(({ url }) => !deleted.has(url ?? '')), ...changes.added]);
  }

  private async renewedUrls(medias: UploadedMedia[], locationId: LocationId): Promise<(string | undefined)[]> {
    const urls = await this.attachmentsApiService.renewAttachmentUrls(medias, locationId);
    return Promise.all(urls.map(async (url) => ((await this.attachmentsApiService.isGone(url)) ? undefined : url)));
  }

  /** Adds the files of a template that are not there yet: all of them or, with the reason, none. */
  addCopies(medias: readonly MmsMedia[], isAllowVideo: boolean): string | undefined {
    const list = [...this.medias()];
    for (const { url, mimeType, size } of medias) {
      if (list.some((media) => media.url === url)) continue;
      const total = list.reduce((sum, media) => sum + (media.size ?? 0), 0);
      const check = this.restrictions.checkFile(undefined, size / KB, list.length, total / KB, isAllowVideo);
      if (check.result === UploadFileCheck.MaxFileNumbersExceed) return check.message;
      list.push({ url, mimeType, size, shouldBeCopied: true, filename: fileAt({ url }).split('/').at(-1) });
    }
    if (list.length > this.medias().length) this.set(list);
    return undefined;
  }
}
