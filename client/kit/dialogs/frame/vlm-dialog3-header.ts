import { Component, inject, input, signal } from '@angular/core';
import { DialogLocalService } from '../dialog-local-service';

@Component({
  selector: 'vlm-dialog3-header',
  template: `
    <h2 class="vlm-dialog3-header__title">{{ header() }}</h2>
    @if (hasCloseButton()) {
      <button
        type="button"
        class="vlm-icon-button"
        title="Close"
        [attr.data-testid]="(testIdPrefix() && testIdPrefix() + '-') + 'dialog-close-button'"
        (click)="dialogLocalService?.closeDialog()"
      >
        <i class="fal fa-xmark"></i>
      </button>
    }
  `,
  styleUrl: './vlm-dialog3-header.scss',
})
export class VlmDialog3Header {
  readonly header = input<string>();
  readonly testIdPrefix = input('');

  protected readonly dialogLocalService = inject(DialogLocalService, { optional: true });
  protected readonly hasCloseButton = signal(false);

  constructor() {
    this.dialogLocalService?.subscribeInit(({ showCloseButton }) => this.hasCloseButton.set(showCloseButton));
  }
}
