import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton } from '../buttons/vlm-button';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';

export interface FailHeaderlessData {
  header?: string;
  hint?: string;
  errorMessage1?: string;
  errorMessage2?: string;
  tryText?: string;
  hint2?: string;
  link?: string;
  /** Classes of the icon above the texts. */
  icon?: string;
}

@Component({
  selector: 'vlm-fail-headerless-dialog',
  imports: [VlmBackButton, VlmButton, VlmButton2],
  template: `
    <h2>{{ data.header }}</h2>
    @if (data.icon; as icon) {
      <i class="vlm-message__icon {{ icon }}"></i>
    }
    @if (data.hint; as hint) {
      <p>{{ hint }}</p>
    }
    <p>
      {{ data.errorMessage1 }}
      @if (data.errorMessage2; as message) {
        <br />{{ message }}
      }
    </p>
    <footer>
      <vlm-button class="vlm-main-primary-button vlm-default-action" [vlmBackButton]="15" (click)="answer()">{{
        data.tryText
      }}</vlm-button>
    </footer>
    @if (data.hint2; as hint) {
      <p class="vlm-message__hint">
        {{ hint }}
        @if (data.link; as link) {
          <vlm-button2 class="vlm-text" (onClick)="answer(true)">{{ link }}</vlm-button2>
        }
      </p>
    }
  `,
  styleUrl: './message-dialog.scss',
  host: { class: 'vlm-headerless' },
})
export class VlmFailHeaderlessDialogComponent extends DialogBase<FailHeaderlessData, true> {
  static readonly modalIdentifier = 'VlmFailHeaderlessDialogComponent_MODAL';
  protected readonly data = this.getData();
}
