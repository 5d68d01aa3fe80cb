/*
 * Explains opting in through a website, with sample wording for the checkbox and an example of how
 * to describe the way to it. The text is static and is projected into TendlcPopupFrame, which
 * supplies the header, the help link and the close button.
 */
import { Component, output } from '@angular/core';
import { TendlcPopupFrame } from './tendlc-popup-frame';

/**
 * There is no button among the projected content, so the footer of the frame holds just the help
 * link.
 */
@Component({
  selector: 'vlm-account2-tendlc-popup-website',
  imports: [TendlcPopupFrame],
  template: `
    <vlm-tendlc-popup-frame
      icon="fa-globe"
      header="Opt-In Method: Opt-In Language on Website"
      article="/10dlc-opt-in-options"
      (onClose)="onClose.emit()"
    >
      <p>
        Websites are required to include language that makes it clear to visitors that they are opting in to messages
        and gives visitors the option to contact you without opting in to messages. Such as:
      </p>
      <blockquote>
        By checking this box, you agree to receive text messages at the number provided.<br />
        Message frequency may vary. Standard message and data rates may apply. Text HELP for help. Text STOP to cancel.
      </blockquote>
      <p><b>The option to receive messages must be manually selected by the visitor.</b></p>
      <p><b>Example instructions for the finding opt in flow on a website:</b></p>
      <blockquote>
        Go to the website, scroll to the bottom of the page, select the Contact button, see the pop up form where opts
        in collected
      </blockquote>
    </vlm-tendlc-popup-frame>
  `,
  styleUrl: './tendlc-popup.scss',
})
export class TendlcPopupWebsite {
  /**
   * Emitted when the frame's close button is clicked; the popup does not remove itself.
   */
  readonly onClose = output();
}
