import { Component } from '@angular/core';
import { PictureBase } from './picture-base';

@Component({
  selector: 'vlm-user-picture',
  template: `
    @if (isPictureExist()) {
      <img class="vlm-user-picture" [src]="picture()" [alt]="fullName()" (error)="isPictureExist.set(false)" />
    } @else {
      <div
        class="vlm-user-picture short-letters"
        [class]="className()"
        [attr.role]="fullName() ? 'img' : null"
        [attr.aria-label]="fullName() || null"
      >
        {{ shortLetters() }}
      </div>
    }
  `,
  styleUrl: './vlm-user-picture.scss',
})
export class VlmUserPicture extends PictureBase {}
