import { Component, ViewEncapsulation } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';

/** What is absent leaves its place empty. */
export interface IntegrationMessage {
  /** The classes that draw the integration's icon. */
  crmIconClass?: string;
  /** Further classes of the message. */
  messageClass?: string;
  message1?: string;
  messageBold?: string;
  message2?: string;
  cancelText?: string;
}

/** A short message about an integration, under its icon and that of Velmora. */
@Component({
  selector: 'vlm-integration-message-dialog',
  imports: [VlmDialog3Body],
  template: `
    <vlm-dialog3-body>
      <div class="vlm-integration-message__icons">
        <i class="fas" [class]="data.crmIconClass" aria-hidden="true"></i>
        <i class="fal fa-xmark" aria-hidden="true"></i>
        <img alt="" src="vlm-assets/images/velmora-mark.svg" />
      </div>
      <p class="vlm-integration-message__text" [class]="data.messageClass">
        {{ data.message1 }}<b>{{ data.messageBold }}</b
        >{{ data.message2 }}
      </p>
      <button type="button" class="vlm-link" (click)="answer()">{{ data.cancelText }}</button>
    </vlm-dialog3-body>
  `,
  styleUrl: './integration-message-dialog.scss',
  // The classes of icon and message come from the integrations.
  encapsulation: ViewEncapsulation.None,
})
export class IntegrationMessageDialogComponent extends DialogBase<IntegrationMessage, never> {}
