import { Component, input } from '@angular/core';
import type { SentimentClass } from './review-sentiments';
import { reviewSentiments } from './review-sentiments';

/** A score as one of three faces. */
@Component({
  selector: 'vlm-sentiment-faces',
  template: `
    @for (face of faces; track face.code) {
      <i
        class="fas {{ face.icon }}"
        [style.color]="sentiment() === face.code ? face.color : null"
        [attr.aria-hidden]="sentiment() !== face.code"
        [attr.aria-label]="face.name"
        [attr.role]="sentiment() === face.code ? 'img' : null"
      ></i>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 2px;
      font-size: var(--text-lg);
    }

    i {
      color: var(--color-gray-04);
    }

    /* The icon set has only one such face. */
    .fa-face-frown-slight {
      --fa: '\\f119';
    }
  `,
})
export class VlmSentimentFaces {
  readonly sentiment = input.required<SentimentClass>();
  protected readonly faces = ['negative', 'neutral', 'positive'].map((code) => ({ code, ...reviewSentiments[code] }));
}
