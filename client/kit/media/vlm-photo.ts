import { Component, output, ViewEncapsulation } from '@angular/core';
import { PictureBase } from './picture-base';

/** Takes its look from the page it stands on. */
@Component({
  selector: 'vlm-photo',
  templateUrl: './picture.html',
  styleUrl: './vlm-photo.scss',
  encapsulation: ViewEncapsulation.None,
})
export class VlmPhoto extends PictureBase {
  /** Never fires; some templates listen to it. */
  readonly onEdit = output<void>();
  protected override readonly block = 'vlm-photo';
}
