import { Component, input, output } from '@angular/core';
import type { UploadedMedia } from '../../business/media/media-item';
import { DOCUMENT_ICON } from './vlm-attachment';
import { VlmAttachmentImg } from './vlm-attachment-img';

/** The files of what is being edited, each to look at and to take out again. */
@Component({
  selector: 'vlm-attachment-list',
  imports: [VlmAttachmentImg],
  template: `
    @for (attachment of attachments(); track $index) {
      <div role="listitem">
        <button
          type="button"
          class="attachment-item__view"
          [attr.aria-label]="'View ' + (attachment.filename || 'attachment ' + ($index + 1))"
          (click)="view.emit(attachment)"
        >
          @if (attachment.isVideo) {
            <video autoplay loop playsinline [muted]="true" [src]="attachment.url"></video>
          } @else {
            <img alt="" vlmAttachmentImg [src]="attachment.isPdf ? documentIcon : attachment.url" />
          }
        </button>
        @if (attachment.filename) {
          <span class="attachment-item__name">{{ attachment.filename }}</span>
        }
        <button
          type="button"
          class="vlm-area-trash-button"
          [title]="'Remove ' + (attachment.filename || 'attachment ' + ($index + 1))"
          (click)="remove.emit(attachment)"
        >
          <i class="fal fa-trash"></i>
        </button>
      </div>
    }
  `,
  styleUrl: './vlm-attachment-list.scss',
  host: { role: 'list', '[hidden]': '!attachments().length' },
})
export class VlmAttachmentList<T extends UploadedMedia> {
  readonly attachments = input.required<readonly T[]>();
  readonly view = output<T>();
  readonly remove = output<T>();

  protected readonly documentIcon = DOCUMENT_ICON;
}
