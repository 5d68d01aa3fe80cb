import { Component } from '@angular/core';
import { PictureBase } from './picture-base';

/** A circle as large as its place allows, with the initials in capitals. */
@Component({
  selector: 'vlm-user-picture',
  templateUrl: './picture.html',
  styleUrl: './vlm-user-picture.scss',
})
export class VlmUserPicture extends PictureBase {
  protected override readonly block = 'vlm-user-picture';
}
