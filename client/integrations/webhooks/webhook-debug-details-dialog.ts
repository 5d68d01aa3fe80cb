/*
 * Shows one call of a webhook in a dialog: the address, the local day and time, the response code
 * and the text that came back. The debug page passes the chosen row in, and the template reads it
 * without loading anything more. The response goes in by interpolation, so markup within it
 * appears as plain text. An empty response is falsy and takes the other branch, which has neither
 * a text block nor a copy button.
 */
import { Component, signal } from '@angular/core';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';
import type { WebHookInvocation } from './webhook-records';

/** One call to a webhook's address, with what came back. */
@Component({
  selector: 'vlm-webhook-debug-details-dialog',
  imports: [CbContent, LocalDatePipe, VlmButton2, dialogParts],
  template: `
    <vlm-dialog3-header header="Webhook Call" />
    <vlm-dialog3-body>
      <p>
        <b>{{ item.url }}</b>
      </p>
      <p>
        {{ item.timestamp | vlmLocalDate: 'MM-dd-yy' }} at {{ item.timestamp | vlmLocalDate: 'HH:mm:ss' }}, answered
        with
        {{ item.httpResponseCode }}
      </p>
      @if (item.response) {
        <pre>{{ item.response }}</pre>
        <vlm-button2
          class="vlm-outline"
          leftIcon="far fa-copy"
          [cbContent]="item.response"
          (cbOnSuccess)="isCopied.set(true)"
          >{{ isCopied() ? 'Copied' : 'Copy' }}</vlm-button2
        >
      } @else {
        <p>The answer was empty.</p>
      }
    </vlm-dialog3-body>
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
      overflow-wrap: anywhere;
    }

    pre {
      max-height: 50dvh;
      margin: 0 0 var(--space-3);
      padding: var(--space-3);
      overflow: auto;
      border-radius: var(--radius-sm);
      background: var(--surface-sunken);
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
  `,
})
export class WebhookDebugDetailsDialogComponent extends DialogBase<WebHookInvocation> {
  /**
   * Read once, as the dialog is built. It is a plain value and no signal, so the dialog keeps to
   * this one row.
   */
  protected readonly item = this.getData();
  /**
   * Set by the copy button's success event and not set back here, so the button keeps saying
   * 'Copied' for as long as this instance lives.
   */
  protected readonly isCopied = signal(false);
}
