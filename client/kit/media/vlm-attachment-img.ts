import type { OnInit } from '@angular/core';
import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { StyleLoader } from '../popups/style-loader';
import { AttachmentStyles } from './attachment-styles';
import { DOCUMENT_ICON } from './vlm-attachment';

/** Marks a thumbnail and the element around it, once their source is known also by what they show. */
@Directive({ selector: 'img[vlmAttachmentImg]', host: { class: 'vlm-attachment-image' } })
export class VlmAttachmentImg implements OnInit {
  readonly vlmAttachmentDocIcon = input(DOCUMENT_ICON);
  /** These two are without effect. */
  readonly clientHeight = input(48);
  readonly clientWidth = input(48);

  private readonly image = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;

  constructor() {
    inject(StyleLoader).load(AttachmentStyles);
    const observer = new MutationObserver(() => this.setClasses());
    observer.observe(this.image, { attributeFilter: ['src'] });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  ngOnInit(): void {
    this.image.parentElement?.classList.add('vlm-attachment-image__container');
    this.setClasses();
  }

  private setClasses(): void {
    const source = this.image.getAttribute('src');
    if (!source) return;
    if (source.includes(this.vlmAttachmentDocIcon())) {
      this.image.classList.add('vlm-image__doc');
      this.image.parentElement?.classList.add('vlm-doc');
    } else {
      this.image.parentElement?.classList.add('vlm-attachment-image__loaded');
    }
  }
}
