import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface InfoFullGrayData {
  header?: string;
  text?: string;
  cancelText?: string;
  /** Classes of the icon above the text. */
  iconClass?: string;
}

@Component({
  selector: 'vlm-info-full-gray-dialog',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    @if (data.iconClass; as icon) {
      <i class="vlm-message__icon {{ icon }}"></i>
    }
    <p>{{ data.text }}</p>
    <footer>
      <vlm-button2
        class="vlm-passive-button vlm-text vlm-default-action"
        [vlmBackButton]="10"
        (click)="answer(false)"
        >{{ data.cancelText || 'Okay' }}</vlm-button2
      >
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmInfoFullGrayDialogComponent extends DialogBase<InfoFullGrayData, boolean> {
  static readonly modalIdentifier = 'VlmInfoFullGrayDialogComponent_MODAL';
  protected readonly data = this.getData();
}
