import type { OnInit } from '@angular/core';
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import type { AttachmentRestrictions, FileCheckResult } from '../../business/media/file-check';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { Modal } from '../dialogs/modal';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import type { AttachmentChanges, LoaderAttachment } from './attachment-records';
import { commonTypes, findCommonFault, typeOf } from './file-limits';
import { acceptList, readAsDataUrl } from './file-reading';
import { VlmAttachmentDrop } from './vlm-attachment-drop';
import { VlmAttachmentList } from './vlm-attachment-list';
import { VlmLightboxService } from './vlm-lightbox-service';

const KB = 1024;
const READING_DELAY = 100;

/** Collects the pictures, videos and documents of what is being edited. It sends nothing; its host does. */
@Component({
  selector: 'vlm-image-loader',
  imports: [VlmAttachmentDrop, VlmAttachmentList],
  templateUrl: './vlm-image-loader.html',
  styleUrl: './vlm-image-loader.scss',
})
export class VlmImageLoaderComponent implements OnInit {
  /** The stored attachments; a new list replaces what is shown. */
  readonly attachments = input<readonly UploadedMedia[] | null>();
  readonly isAllowVideo = input<boolean>();
  /** Go by the limits of the feature that hosts the loader, when it supplies any. */
  readonly useRestrictionService = input<boolean>();
  /** Takes files only while `attachments` is empty. */
  readonly singleFileMode = input<boolean>();
  /** On a phone, offer its camera, library and files. */
  readonly supportNative = input<boolean>();
  /** Accepted and not shown. */
  readonly hint1 = input<unknown>();
  readonly hint2 = input<unknown>();
  readonly hint3 = input<unknown>();
  readonly attachmentInfoTemplate = input<unknown>();

  readonly onChanges = output<AttachmentChanges>();

  /** Files picked here and still shown; hosts empty both lists after saving. */
  addedAttachments: LoaderAttachment[] = [];
  /** Stored attachments that were removed here. */
  deletedAttachments: LoaderAttachment[] = [];

  readonly mmsMedias = linkedSignal(() => (this.attachments() ?? []).map((media) => this.toStored(media)));
  readonly isAllowAdd = signal(true);
  readonly maxTotalNumber = signal(0);
  /** Files on their way into the list. */
  private readonly reading = signal<readonly File[]>([]);
  readonly isImageUploading = computed(() => this.reading().length > 0);

  protected readonly isPanelShown = computed(() => !this.singleFileMode() || !this.attachments()?.length);
  protected readonly restrictions = signal<AttachmentRestrictions | undefined>(undefined);
  protected readonly acceptedTypes = computed(() => {
    const limits = this.restrictions();
    if (!limits) return commonTypes(!!this.isAllowVideo());
    const videos = this.isAllowVideo() ? limits.acceptedVideoTypes : [];
    return [...videos, ...limits.acceptedImageTypes1, ...limits.acceptedImageTypes2];
  });
  protected readonly accept = computed(() => acceptList(this.acceptedTypes()));
  protected readonly fileTypesStr = computed(() => {
    const names = this.acceptedTypes().filter((type) => type !== 'jpeg');
    return names.sort().join(', ');
  });
  protected readonly isNative = computed(() => !!this.supportNative() && this.platformService.isNativeDevice());

  private readonly provider = inject(ATTACHMENTS_RESTRICTIONS, { optional: true });
  private readonly platformService = inject(PlatformService);
  private readonly vlmLightboxService = inject(VlmLightboxService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  constructor() {
    const count = () => this.addedAttachments.length + this.deletedAttachments.length;
    inject(Modal, { optional: true })?.typed.follow(() => count() > 0);
  }

  async ngOnInit(): Promise<void> {
    this.restrictions.set(await this.limiter?.getCurrentRestrictions());
  }

  /** Empties the loader, also of files that are still being read. */
  clear(): void {
    this.mmsMedias.set([]);
    this.reading.set([]);
    this.addedAttachments = [];
    this.deletedAttachments = [];
    this.isAllowAdd.set(true);
  }

  async handleFile(file: File): Promise<void> {
    const refusal = this.limiter
      ? this.checkByLimits(file)
      : findCommonFault(file, this.used().bytes, !!this.isAllowVideo());
    if (refusal) {
      this.vlmNotificationService.showError(refusal);
      return;
    }
    this.reading.update((files) => [...files, file]);
    // Time for the spinner to show, since reading a large file holds up the page.
    await new Promise((resolve) => setTimeout(resolve, READING_DELAY));
    const url = await this.read(file).catch(() => undefined);
    // It was cleared away meanwhile.
    if (!this.reading().includes(file)) return;
    this.reading.update((files) => files.filter((other) => other !== file));
    if (url === undefined) {
      this.vlmNotificationService.showError(`${file.name} could not be read.`);
      this.checkSize();
      return;
    }
    const attachment = this.toAdded(file, url);
    this.mmsMedias.update((medias) => [...medias, attachment]);
    this.addedAttachments = [...this.addedAttachments, attachment];
    this.emitAttachmentChanges();
  }

  removeMMSAttachment(attachment: LoaderAttachment): void {
    if (attachment.isAdded) this.addedAttachments = this.addedAttachments.filter((other) => other !== attachment);
    else this.deletedAttachments = [...this.deletedAttachments, attachment];
    this.mmsMedias.update((medias) => medias.filter((other) => other !== attachment));
    this.checkSize();
    this.emitAttachmentChanges();
  }

  async viewAttachment(attachment: LoaderAttachment): Promise<void> {
    await this.vlmLightboxService.showImages([attachment], 0);
  }

  takePhoto(): Promise<void> {
    return this.handlePicked(() => this.platformService.takePhoto());
  }

  browsePicture(): Promise<void> {
    return this.handlePicked(() => this.platformService.browsePicture());
  }

  browseFiles(): Promise<void> {
    return this.handlePicked(() => this.platformService.browseFiles(this.acceptedTypes()));
  }

  protected async handleFirst([file]: File[]): Promise<void> {
    if (file) await this.handleFile(file);
  }

  private async handlePicked(pick: () => Promise<{ file: File } | undefined>): Promise<void> {
    if (!this.platformService.isNativeDevice()) return;
    const picked = await pick();
    if (picked) await this.handleFile(picked.file);
  }

  /** Refuses an empty or damaged picture, which nobody could see. */
  private async read(file: File): Promise<string> {
    const url = await readAsDataUrl(file);
    if (file.type.startsWith('image/')) await this.vlmMediaService.loadImage(url);
    return url;
  }

  private get limiter() {
    return this.useRestrictionService() ? this.provider : null;
  }

  /** Everything that takes up room, also what is still being read. */
  private used(): { count: number; bytes: number } {
    const all = [...this.mmsMedias(), ...this.reading()];
    return { count: all.length, bytes: all.reduce((sum, { size }) => sum + size, 0) };
  }

  private checkByLimits(file: File): string | undefined {
    const { count, bytes } = this.used();
    const check = this.limiter?.checkFile(typeOf(file), file.size / KB, count, bytes / KB, !!this.isAllowVideo());
    if (!check) return undefined;
    this.takeOver(check);
    // The file that reaches the greatest number still comes in.
    const isAccepted = check.result === UploadFileCheck.Success || check.result === UploadFileCheck.MaxFileNumbers;
    if (!isAccepted) return check.message;
    if (check.disclaimer) this.vlmNotificationService.showInfo(check.disclaimer);
    return undefined;
  }

  private checkSize(): void {
    const { count, bytes } = this.used();
    const check = this.limiter?.checkTotal(0, count, bytes / KB);
    if (check) this.takeOver(check);
    else this.isAllowAdd.set(true);
  }

  private takeOver({ isAllowAdd, maxTotalNumber }: FileCheckResult): void {
    this.isAllowAdd.set(isAllowAdd);
    this.maxTotalNumber.set(maxTotalNumber);
  }

  private emitAttachmentChanges(): void {
    const describe = ({ url, size, mimeType, isPdf, isVideo }: LoaderAttachment) => {
      return { url, size, mimeType, isPdf, isVideo };
    };
    this.onChanges.emit({
      added: this.addedAttachments.map((item) => ({ ...describe(item), blob: item.blob as File })),
      deleted: this.deletedAttachments.map((item) => ({ ...describe(item), id: item.id })),
    });
  }

  private toStored(media: UploadedMedia): LoaderAttachment {
    const { url = '', mimeType = '', size = 0, isPdf = false, id } = media;
    return {
      filename: '',
      url,
      mimeType,
      size,
      isPdf,
      id,
      isAdded: false,
      isVideo: this.vlmMediaService.isVideo(media),
    };
  }

  private toAdded(file: File, url: string): LoaderAttachment {
    const { name: filename, size, type: mimeType } = file;
    const isVideo = this.vlmMediaService.isVideo({ url, mimeType });
    return {
      filename,
      blob: file,
      url,
      size,
      mimeType,
      isAdded: true,
      isVideo,
      isPdf: this.vlmMediaService.isDoc(url),
    };
  }
}
