import { Component } from '@angular/core';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
import { MessageLines } from './message-lines';

export interface Discard2HeaderBlueData {
  header1?: string;
  header2?: string;
  text1?: string;
  text2?: string;
  discardText?: string;
  backText?: string;
}

@Component({
  selector: 'vlm-discard-2header-blue-dialog',
  imports: [MessageLines, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header1 }}<br />{{ data.header2 }}</h2>
    <vlm-message-lines [text]="data.text1" [name2]="data.text2" />
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text vlm-default-action" (onClick)="answer(false)">{{
        data.backText
      }}</vlm-button2>
      <vlm-button class="vlm-main-primary-button" (onClick)="answer(true)">{{ data.discardText }}</vlm-button>
    </footer>
  `,
  styleUrl: './message-dialog.scss',
  host: { class: 'vlm-headerless' },
})
export class VlmDiscard2HeaderBlueDialogComponent extends DialogBase<Discard2HeaderBlueData, boolean> {
  static readonly modalIdentifier = 'VlmDiscard2HeaderBlueDialogComponent_MODAL';
  protected readonly data = this.getData();
}
