/*
 * Reports a failure and offers up to two ways on: a link in the text, which answers true, and the
 * primary button, which closes without a value. The opener can thus tell the link from everything
 * else. A dismissive button is ruled out by passing null to the footer.
 */
import { Component } from '@angular/core';
import { VlmButton2 } from '../buttons/vlm-button2';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface FailHeaderlessData {
  header?: string;
  hint?: string;
  errorMessage1?: string;
  /**
   * Follows errorMessage1 on a new line of the same paragraph; if empty, the line break goes as
   * well.
   */
  errorMessage2?: string;
  tryText?: string;
  hint2?: string;
  /**
   * Sits inside the paragraph of hint2, so without that hint the link does not appear either.
   */
  link?: string;
  /** Classes of the icon above the texts. */
  icon?: string;
}

@Component({
  selector: 'vlm-fail-headerless-dialog',
  imports: [VlmButton2, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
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
      @if (data.hint2; as hint) {
        <p class="vlm-message__hint">
          {{ hint }}
          @if (data.link; as link) {
            <vlm-button2 class="vlm-text" (onClick)="answer(true)">{{ link }}</vlm-button2>
          }
        </p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="null" [primaryText]="data.tryText" (onSumbit)="answer()" />
  `,
  styleUrl: './message-dialog.scss',
})
export class VlmFailHeaderlessDialogComponent extends DialogBase<FailHeaderlessData, true> {}
