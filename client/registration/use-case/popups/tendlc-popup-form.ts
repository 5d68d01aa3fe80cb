/*
 * Explains opting in by a paper or digital form, with sample wording, and offers such a form for
 * download. The text is projected into TendlcPopupFrame, whose close event is passed on to the
 * parent. The download goes through the API service and leaves the popup open.
 */
import { Component, inject, output } from '@angular/core';
import { OptInDocumentApiService } from '../../../business/registration/opt-in-document-api-service';
import { TenDlcOptInFormKind } from '../../../business/registration/tendlc-tables';
import { TendlcPopupFrame } from './tendlc-popup-frame';

/**
 * The download button has to stay a direct child of the frame: that is how the frame picks it out
 * for its footer, while the rest goes into the body.
 */
@Component({
  selector: 'vlm-account2-tendlc-popup-form',
  imports: [TendlcPopupFrame],
  template: `
    <vlm-tendlc-popup-frame
      icon="fa-file-lines"
      header="Opt-In Method: Paper or Digital Form"
      article="/10dlc-opt-in-options"
      (onClose)="onClose.emit()"
    >
      <p>Sample opt-in messaging:</p>
      <blockquote>
        By checking this box, you agree to receive text messages at the number provided.<br />
        Message frequency may vary. Standard message and data rates may apply. Text HELP for help. Text STOP to cancel.
      </blockquote>
      <p><b>The option to receive messages must be manually selected by the visitor.</b></p>
      <p>Consider using Velmora's information collection form:</p>
      <button type="button" class="vlm-link" (click)="download()">Download form</button>
    </vlm-tendlc-popup-frame>
  `,
  styleUrl: './tendlc-popup.scss',
})
export class TendlcPopupForm {
  readonly onClose = output();
  private readonly api = inject(OptInDocumentApiService);

  /**
   * The click handler does not wait for this promise, so a failure is caught here and logged;
   * otherwise it would end as an unhandled rejection.
   */
  protected async download(): Promise<void> {
    try {
      await this.api.downloadTenDlcOptInForm(TenDlcOptInFormKind.DigitalPaper);
    } catch (error) {
      console.log('Failed to download opt-in form:', error);
    }
  }
}
