import { Component } from '@angular/core';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface InfoData {
  header?: string;
  message?: string;
}

@Component({
  selector: 'vlm-info-dialog',
  imports: [VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    <p>
      <b>{{ data.message }}</b>
    </p>
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" (onClick)="answer(false)">Close</vlm-button2>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmInfoDialogComponent extends DialogBase<InfoData, boolean> {
  static readonly modalIdentifier = 'VlmInfoDialogComponent_MODAL';
  protected readonly data = this.getData();
}
