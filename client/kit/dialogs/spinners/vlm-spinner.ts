import { Component, input } from '@angular/core';

/** The turning circle itself. "vlm-wide" centres it in its parent's width, "vlm-cover" lays it over the parent. */
@Component({
  selector: 'vlm-spinner',
  template: `
    @if (show()) {
      <img class="vlm-spinner" alt="" [src]="image()" />
    }
  `,
  styleUrl: './vlm-spinner.scss',
})
export class VlmSpinner {
  readonly show = input<boolean>();
  readonly image = input('vlm-assets/images/running-circle-content.gif');
}
