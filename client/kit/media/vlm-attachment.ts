import { computed, Directive, effect, ElementRef, inject, input } from '@angular/core';
import { VlmMediaService } from '../../business/media/vlm-media-service';

export const DOCUMENT_ICON = 'vlm-assets/images/icon-pdf.svg';

/** Shows an attachment on its image: the picture itself, or an icon for a document. */
@Directive({ selector: 'img[vlmAttachment]', host: { '[attr.src]': 'source()' } })
export class VlmAttachment {
  readonly vlmAttachment = input<string | null>();
  readonly vlmAttachmentDocIcon = input(DOCUMENT_ICON);

  private readonly vlmMediaService = inject(VlmMediaService);
  private readonly isDocument = computed(() => this.vlmMediaService.isDoc(this.vlmAttachment()));
  protected readonly source = computed(() =>
    this.isDocument() ? this.vlmAttachmentDocIcon() : this.vlmAttachment() || null,
  );

  constructor() {
    const image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
    effect(() => {
      if (!this.isDocument()) return;
      image.parentElement?.classList.add('message__attachment__doc');
      image.parentElement?.parentElement?.classList.add('message__attachments__doc');
    });
  }
}
