/*
 * Stands between ComposeAttachments and whichever of two loaders the config asks for. Once its
 * view exists it registers itself with the service, which then sends it files, removals and new
 * lists; what the loader reports goes back the other way. Reports from a loader are followed by
 * onChange, while show() and clear() emit nothing, as those changes come from the service.
 */
import type { AfterViewInit, OnDestroy } from '@angular/core';
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import type { AttachmentChanges } from '../../kit/media/attachment-records';
import { VlmImageLoaderComponent } from '../../kit/media/vlm-image-loader';
import { VlmMmsAttachments2 } from './vlm-mms-attachments2';
import type { ComposeConfig } from '../compose-config';
import type { MediaUploader } from './compose-attachments';
import { ComposeAttachments } from './compose-attachments';

/** The uploader that the host wants: for a message that is sent, or for a form that is saved. */
@Component({
  selector: 'vlm-compose-uploader',
  imports: [VlmImageLoaderComponent, VlmMmsAttachments2],
  template: `
    @if (config().attachments?.useImageLoader) {
      <vlm-image-loader
        [useRestrictionService]="true"
        [hint1]="true"
        [supportNative]="config().attachments?.imageLoaderSupportNative"
        [attachments]="stored()"
        [isAllowVideo]="isAllowVideo()"
        (onChanges)="imageLoaderAttachmentChanges($event)"
      />
    } @else {
      <vlm-mms-attachments2
        [isAllowVideo]="isAllowVideo()"
        [isOpened]="isOpened()"
        [inDialog]="inDialog()"
        [pdfWarning]="config().attachments?.pdfWarning ?? false"
        (onChanges)="onAttachementsChanged($event)"
        (onUploading)="showComing($event)"
      />
    }
  `,
})
export class ComposeUploader implements MediaUploader, AfterViewInit, OnDestroy {
  readonly config = input<ComposeConfig>({});
  readonly isAllowVideo = input(false);
  readonly isOpened = input(false);
  readonly inDialog = input(false);
  readonly onChange = output();

  protected readonly attachments = inject(ComposeAttachments);
  /** A new list starts the loader anew, so it is only for what comes from outside of it. */
  protected readonly stored = signal<UploadedMedia[]>(this.attachments.medias());
  /**
   * One of these two is undefined, depending on useImageLoader, hence the optional calls below.
   */
  private readonly imageLoader = viewChild(VlmImageLoaderComponent);
  private readonly mmsAttachmentsComponent = viewChild(VlmMmsAttachments2);

  ngAfterViewInit(): void {
    // The panel gets its list by this call, not by an input. It has to come before setUploader(),
    // which at once hands over the files that came early.
    if (this.attachments.medias().length) this.mmsAttachmentsComponent()?.setMmsAttachments(this.attachments.medias());
    this.attachments.setUploader(this);
  }

  ngOnDestroy(): void {
    // Files added from now on wait in the service until an uploader registers again.
    this.attachments.setUploader(undefined);
  }

  show(medias: UploadedMedia[]): void {
    this.stored.set(medias);
    this.mmsAttachmentsComponent()?.setMmsAttachments(medias);
  }

  clear(): void {
    this.stored.set([]);
    this.imageLoader()?.clear();
    this.mmsAttachmentsComponent()?.clear();
  }

  add(files: File[]): void {
    const uploader = this.imageLoader() ?? this.mmsAttachmentsComponent();
    // Each file is started without waiting for the one before it.
    for (const file of files) void uploader?.handleFile(file);
  }

  /** Takes away one file as if it had been done in the panel. */
  remove(media: UploadedMedia): void {
    const loader = this.imageLoader();
    const item = loader?.mmsMedias().find(({ url }) => url === media.url);
    if (item) {
      // The service's list is not set here: its set() would discard the recorded changes, and with
      // them the files that a form still has to delete.
      loader?.removeMMSAttachment(item);
      return;
    }
    // The service calls show() on this element in turn, so the panel drops the file as well.
    this.attachments.set(this.attachments.medias().filter((other) => other !== media));
    this.onChange.emit();
  }

  protected imageLoaderAttachmentChanges(changes: AttachmentChanges): void {
    // change() does not call show(), so the loader is not started anew by its own report.
    this.attachments.change(changes);
    this.onChange.emit();
  }

  protected showComing(files: UploadedMedia[]): void {
    // An empty list matters only if it ends an upload; otherwise the host would be told of a
    // change that is none.
    if (!files.length && !this.attachments.isUploading()) return;
    this.attachments.coming.set(files);
    this.onChange.emit();
  }

  protected onAttachementsChanged(medias: UploadedMedia[]): void {
    // The signal is set directly, since the service's set() would hand the list back through
    // show() to the panel that has just reported it.
    this.attachments.medias.set(medias);
    this.onChange.emit();
  }
}
