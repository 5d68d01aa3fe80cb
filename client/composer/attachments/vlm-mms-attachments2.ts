/*
 * Lets a user paste, drop, pick or photograph files for a message, and reports the resulting list
 * to the parent. The ways of adding a file meet in handleFile(), which checks it, uploads it,
 * checks its stored form again and only then adds it. The list and the files on their way live in
 * an MmsUploads provided per panel, whose signals feed both the checks and the template. The
 * limits come from the injected restrictions; their accepted types are loaded once at the start.
 */
import { NgTemplateOutlet } from '@angular/common';
import type { OnInit } from '@angular/core';
import { Component, computed, effect, ElementRef, inject, input, output, signal } from '@angular/core';
import type { AttachmentRestrictions, FileCheckResult } from '../../business/media/file-check';
import { ATTACHMENTS_RESTRICTIONS, UploadFileCheck } from '../../business/media/file-check';
import type { UploadedMedia } from '../../business/media/media-item';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { PlatformService } from '../../core/platform/platform-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmSpinner } from '../../kit/dialogs/spinners/vlm-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { typeOf } from '../../kit/media/file-limits';
import { acceptList } from '../../kit/media/file-reading';
import { VlmAttachmentDrop } from '../../kit/media/vlm-attachment-drop';
import { VlmAttachmentList } from '../../kit/media/vlm-attachment-list';
import { VlmLightboxService } from '../../kit/media/vlm-lightbox-service';
import { AttachmentsSortPipe } from './attachments-sort-pipe';
import { MmsUploads } from './mms-uploads';

/**
 * The uploads count in bytes, the restrictions in kB, so sizes are divided by this wherever they
 * pass from one to the other.
 */
const KB = 1024;
const { Success, MaxFileNumbers } = UploadFileCheck;

/** Where files are added to a message. */
@Component({
  selector: 'vlm-mms-attachments2',
  imports: [AttachmentsSortPipe, NgTemplateOutlet, VlmAttachmentDrop, VlmAttachmentList, VlmSpinner],
  templateUrl: './vlm-mms-attachments2.html',
  styleUrl: './mms-attachments.scss',
  providers: [MmsUploads],
  host: { '(window:paste)': 'onPaste($event)' },
})
export class VlmMmsAttachments2 implements OnInit {
  readonly isAllowVideo = input(false);
  /** The composer shows the panel. */
  readonly isOpened = input(false);
  /**
   * Has to be set when the composer itself stands in a dialog; otherwise that open dialog would
   * make it refuse its own pastes.
   */
  readonly inDialog = input(false);
  readonly pdfWarning = input(false);
  /** The whole list, after each change. */
  readonly onChanges = output<UploadedMedia[]>();
  /** Files on their way, for which the message has to wait. */
  readonly onUploading = output<UploadedMedia[]>();

  private readonly uploads = inject(MmsUploads);
  private readonly restrictions = inject(ATTACHMENTS_RESTRICTIONS);
  /**
   * Undefined until ngOnInit() has its answer; until then no types are accepted and there is no
   * tooltip.
   */
  private readonly current = signal<AttachmentRestrictions | undefined>(undefined);

  /**
   * The very signal of the uploads, not a copy, so whatever they store or remove shows here at
   * once.
   */
  readonly mmsMedias = this.uploads.medias;
  readonly isImageUploading = this.uploads.isRunning;
  /** What is on its way has its place already. */
  private readonly room = computed(() => {
    // With 8 stored files and 1 on its way the count is 9, so the panel closes before the uploads
    // have finished.
    const { count, bytes } = this.uploads.used();
    return this.restrictions.checkTotal(0, count, bytes / KB);
  });
  readonly isAllowAdd = computed(() => this.room().isAllowAdd);
  readonly maxTotalNumber = computed(() => this.room().maxTotalNumber);

  readonly acceptedTypes = computed(() => {
    const limits = this.current();
    if (!limits) return [];
    const videos = this.isAllowVideo() ? limits.acceptedVideoTypes : [];
    return [...limits.acceptedImageTypes1, ...limits.acceptedImageTypes2, ...videos];
  });
  readonly accept = computed(() => acceptList(this.acceptedTypes()));
  /**
   * A fixed text that is not derived from the loaded limits, so a change of the accepted types has
   * to be made here too.
   */
  readonly fileTypesStr = computed(() => `gif, jpg, png, ${this.isAllowVideo() ? 'mp4, ' : ''}pdf*`);
  readonly toolTipText = computed(() => this.current()?.tooltipText);
  protected readonly hasDocument = computed(() => this.mmsMedias().some(({ isPdf }) => isPdf));
  protected readonly isNative = inject(PlatformService).isNativeDevice();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dialogService = inject(DialogService);
  private readonly platformService = inject(PlatformService);
  private readonly vlmLightboxService = inject(VlmLightboxService);
  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  constructor() {
    // Runs once at the start with an empty list, then after the running files change. Changes made
    // in one go arrive as a single event.
    effect(() => this.onUploading.emit(this.uploads.coming()));
  }

  async ngOnInit(): Promise<void> {
    this.current.set(await this.restrictions.getCurrentRestrictions());
  }

  /** Shows a list that the composer has already. */
  setMmsAttachments(attachments: UploadedMedia[]): void {
    // Does not emit onChanges, as the list comes from the parent. Files still on their way stay
    // so, and are added to the new list when they arrive.
    this.uploads.medias.set(attachments);
  }

  /** For the next message; files on their way are given up. */
  clear(): void {
    // Emits no onChanges. An upload given up here ends without a result, even if it fails, so
    // handleFile() stops quietly.
    this.uploads.clear();
  }

  async handleFile(file: File, successText?: string): Promise<void> {
    // No await may come before the upload is started: several files handled in a row are counted
    // correctly only because each is registered as running before the next is checked.
    if (!this.check(file, file.size)) return;
    const stored = await this.store(file);
    // Either the upload failed, which store() has reported, or the file was given up meanwhile.
    if (!stored) return;
    // Its size may have changed, and so may the list.
    const check = this.check(file, stored.size ?? 0);
    // The upload has left the running list by now, so the file was not counted against itself. The
    // refusal is already shown, but the file is stored and has to be deleted again.
    if (!check) {
      this.uploads.discard(stored);
      return;
    }
    // Shown for the second check only, so a disclaimer does not appear twice for one file.
    if (check.disclaimer) this.vlmNotificationService.showInfo(check.disclaimer);
    this.uploads.add(stored);
    this.emitChanges();
    if (successText) this.vlmNotificationService.showSuccess(successText);
  }

  /**
   * Compares by identity, so it needs the object from the list itself, not an equal copy. The
   * stored file is not deleted here.
   */
  protected removeMMSAttachment(attachment: UploadedMedia): void {
    this.uploads.remove(attachment);
    this.emitChanges();
  }

  protected async viewAttachment(attachment: UploadedMedia): Promise<void> {
    const sorted = this.vlmMediaService.sortAttachements(this.mmsMedias());
    // The position has to be that in the sorted list, since this is the list the lightbox gets.
    await this.vlmLightboxService.showImages(sorted, sorted.indexOf(attachment));
  }

  protected async handleFirst([file]: File[]): Promise<void> {
    if (file) await this.handleFile(file);
  }

  protected takePhoto(): Promise<void> {
    return this.handlePicked(this.platformService.takePhoto());
  }

  protected browsePicture(): Promise<void> {
    return this.handlePicked(this.platformService.browsePicture());
  }

  protected browseFiles(): Promise<void> {
    return this.handlePicked(this.platformService.browseFiles(this.acceptedTypes()));
  }

  /**
   * Hears every paste that reaches the window, so it first finds out whether this composer is
   * meant.
   */
  protected onPaste({ target, clipboardData }: ClipboardEvent): void {
    if (!(target instanceof Element) || !this.isMeant(target)) return;
    const items = [...(clipboardData?.items ?? [])];
    // A copied rich text brings a picture of itself.
    if (items.some(({ type }) => type === 'text/rtf')) return;
    // An item that yields no file becomes an empty array, which flatMap drops. The files are taken
    // out at once because clipboard items can't be read after the event is over.
    const pictures = items.filter(({ type }) => type.startsWith('image')).flatMap((item) => item.getAsFile() ?? []);
    // Not awaited, so the uploads run side by side; failures are caught in store().
    for (const picture of pictures) void this.handleFile(picture, 'Image has been pasted');
    // A text that goes into a field is no failed picture.
    if (pictures.length || !this.isOpened() || target.closest('input, textarea, [contenteditable]')) return;
    this.vlmNotificationService.showError('There are no images to paste!');
  }

  /** Whether a paste is for this composer: there may be others on the page and in dialogs over it. */
  private isMeant(target: Element): boolean {
    if (!this.inDialog() && this.dialogService.isAnyDialogOpened()) return false;
    const dialogOf = (element: Element) => element.closest('[role="dialog"]');
    // Both are null when neither stands in a dialog, which counts as the same place.
    if (dialogOf(target) !== dialogOf(this.element)) return false;
    const area = target.closest('.thread-compose__ballon-area');
    // Inside a compose area the paste belongs to the composer around it, opened panel or not.
    // Elsewhere, as on the bare page, only an opened panel takes it.
    return area ? !!this.element.closest('vlm-thread-compose3')?.contains(area) : this.isOpened();
  }

  private async handlePicked(picking: Promise<{ file: File } | undefined>): Promise<void> {
    const picked = await picking;
    // A picking that ends without a file changes nothing and shows no message.
    if (picked) await this.handleFile(picked.file);
  }

  /** The answer for a file that is accepted; a refusal is shown. */
  private check(file: File, size: number): FileCheckResult | undefined {
    const { count, bytes } = this.uploads.used();
    // For 2,048 bytes next to 9 files of 1,024 bytes in all, the rules are asked with 2 kB, 9
    // files and 1 kB.
    const check = this.restrictions.checkFile(typeOf(file), size / KB, count, bytes / KB, this.isAllowVideo());
    // The file that reaches the greatest number still comes in.
    if (check.result === Success || check.result === MaxFileNumbers) return check;
    this.vlmNotificationService.showError(check.message);
    return undefined;
  }

  private async store(file: File): Promise<UploadedMedia | undefined> {
    try {
      return await this.uploads.upload(file);
    } catch (error) {
      // Reached only for files still wanted, as upload() swallows the errors of those given up.
      this.vlmNotificationService.showFailure('There was an error uploading the attachment.', error);
      return undefined;
    }
  }

  private emitChanges(): void {
    // Hands out a copy, so a parent that changes its array does not change the signal's. Callers
    // update the list first, because it is read here.
    this.onChanges.emit([...this.mmsMedias()]);
  }
}
