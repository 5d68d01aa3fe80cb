import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface MainDialog2InfoData {
  header?: string;
  /** Markup; outside texts in it go through `escapeMarkup`. */
  content?: string;
  closeButtonText?: string;
}

@Component({
  selector: 'vlm-main-dialog2-info',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <header>
      <h2>{{ data.header }}</h2>
      <button type="button" class="vlm-icon-button" aria-label="Close" title="Close" (click)="answer()">
        <i class="fal fa-xmark"></i>
      </button>
    </header>
    <p [innerHTML]="data.content"></p>
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" [vlmBackButton]="10" (click)="answer()">{{
        data.closeButtonText
      }}</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmMainDialog2InfoComponent extends DialogBase<MainDialog2InfoData, never> {
  static readonly modalIdentifier = 'VlmMainDialog2InfoComponent_MODAL';
  protected readonly data = this.getData();
}
