import { Component, ViewEncapsulation } from '@angular/core';

/** The look of thumbnails. */
@Component({
  selector: 'vlm-attachment-styles',
  template: '',
  styleUrl: './attachment-styles.scss',
  encapsulation: ViewEncapsulation.None,
})
export class AttachmentStyles {}
