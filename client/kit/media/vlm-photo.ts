import { Component, output, ViewEncapsulation } from '@angular/core';
import { PictureBase } from './picture-base';

/** Takes its look from the page it stands on. */
@Component({
  selector: 'vlm-photo',
  template: `
    @if (isPictureExist()) {
      <img class="vlm-photo" [src]="picture()" [alt]="fullName()" (error)="isPictureExist.set(false)" />
    } @else {
      <div
        class="vlm-photo short-letters"
        [class]="className()"
        [attr.role]="fullName() ? 'img' : null"
        [attr.aria-label]="fullName() || null"
      >
        {{ shortLetters() }}
      </div>
    }
  `,
  styleUrl: './vlm-photo.scss',
  encapsulation: ViewEncapsulation.None,
})
export class VlmPhoto extends PictureBase {
  /** Never fires; some templates listen to it. */
  readonly onEdit = output<void>();
}
