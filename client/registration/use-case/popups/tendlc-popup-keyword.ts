/*
 * Explains opting in by texting a keyword and quotes the automated reply. It is fixed text inside
 * TendlcPopupFrame, with no state of its own.
 */
import { Component, output } from '@angular/core';
import { TendlcPopupFrame } from './tendlc-popup-frame';

@Component({
  selector: 'vlm-account2-tendlc-popup-keyword',
  imports: [TendlcPopupFrame],
  template: `
    <vlm-tendlc-popup-frame
      icon="fa-key"
      header="Opt-In Method: Using the built-in “optin” keyword"
      article="/10dlc-keyword-opt-in"
      (onClose)="onClose.emit()"
    >
      <p>
        Contacts opt in by using an opt-in keyword feature provided by Velmora. When someone texts in just the word
        “OPTIN” they will receive this automated reply:
      </p>
      <blockquote>Thank you for opting in to messages from [company name]. To opt out, reply STOP.</blockquote>
    </vlm-tendlc-popup-frame>
  `,
  styleUrl: './tendlc-popup.scss',
})
export class TendlcPopupKeyword {
  /**
   * Repeats the frame's event, since outputs do not bubble to the parent by themselves.
   */
  readonly onClose = output();
}
