import { Component, input, output } from '@angular/core';

/** A message bar that its screen shows and takes away. */
@Component({
  selector: 'vlm-local-banner',
  template: `
    @if (show()) {
      <div class="vlm-local-banner" role="status">
        <span class="banner__message">{{ message() }}</span>
        <button type="button" aria-label="Close" (click)="onClose.emit()">
          <i class="fal fa-times-circle banner__close"></i>
        </button>
      </div>
    }
  `,
  styleUrl: './vlm-local-banner.scss',
})
export class VlmLocalBanner {
  readonly message = input<string>();
  readonly show = input<boolean>();
  readonly onClose = output<void>();
}
