import { Component, input, output } from '@angular/core';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { SecurityCodeComponent } from './security-code';

/** Where a dialog stands that sets up a phone for the second factor. */
export type PhoneSetupStep = 'phone' | 'code' | 'resend' | 'success';

/** The steps of such a dialog once the number is entered. */
@Component({
  selector: 'vlm-phone-verification',
  imports: [SecurityCodeComponent, TelPipe, VlmContentSpinner],
  template: `
    @switch (step()) {
      @case ('code') {
        <vlm-content-spinner local [show]="isSubmitting()" />
        <vlm-security-code
          [phone]="phone()"
          [codeError]="codeError()"
          (codeInput)="codeInput.emit($event)"
          (resend)="resend.emit()"
          (changeNumber)="changeNumber.emit()"
        />
      }
      @case ('resend') {
        <div role="status">
          <i class="fas fa-comment-sms" aria-hidden="true"></i>
          <p>
            Fetching a new code for <span class="vlm-numbers">{{ phone() | vlmTel }}</span>
          </p>
        </div>
      }
      @case ('success') {
        <div role="status">
          <i class="fas fa-circle-check" aria-hidden="true"></i>
          <h3>You’re all set!</h3>
          <p>We’ve verified your number, and multi-factor authentication is set up.</p>
          <p>Next time you log in, a 6-digit code will be sent to this phone number.</p>
        </div>
      }
    }
  `,
  styles: `
    div {
      display: grid;
      gap: var(--space-2);
      justify-items: center;
      padding: var(--space-5) 0;
      text-align: center;
    }

    i {
      margin-bottom: var(--space-2);
      color: var(--success);
      font-size: var(--space-7);
    }

    .fa-comment-sms {
      color: var(--accent);
    }
  `,
})
export class PhoneVerification {
  readonly step = input.required<PhoneSetupStep>();
  readonly phone = input.required<string>();
  readonly isSubmitting = input(false);
  readonly codeError = input(false);
  readonly codeInput = output<string>();
  readonly resend = output();
  readonly changeNumber = output();
}
