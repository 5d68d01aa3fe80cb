/*
 * Edits a copy of the request that the caller passes in, and answers that copy when the conversion
 * is confirmed. The two inputs write straight into it, so fields without an input, such as the
 * account id, travel through unchanged.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import type { AdminHipaaConversionRequest } from '../api/admin-account-dto';

/** Asks for the Twilio account that an account in HIPAA mode texts with. */
@Component({
  selector: 'vlm-admin-account-convert-hippa-dialog',
  imports: [FormsModule, VlmBlackInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Convert Account to HIPAA" />
    <vlm-dialog3-body>
      <vlm-black-input
        label="Twilio Account SID"
        placeholder="e.g. AC12c3d4b5…"
        [(ngModel)]="request.twilioAccountSid"
      />
      <vlm-black-input
        label="Twilio Auth Token"
        type="password"
        placeholder="e.g. AC12c3d4b5…"
        [(ngModel)]="request.twilioSecret"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Cancel" primaryText="Convert Account" (onSumbit)="answer(request)" />
  `,
  styles: `
    vlm-black-input + vlm-black-input {
      margin-top: var(--space-4);
    }
  `,
})
export class AdminAccountConvertHipaaDialogComponent extends DialogBase<
  AdminHipaaConversionRequest,
  AdminHipaaConversionRequest
> {
  /**
   * The spread makes a shallow copy, so typing does not alter the caller's object. It is a plain
   * object, not a signal: the inputs change its properties in place, and answer(request) reads
   * them at the click.
   */
  protected readonly request = { ...this.getData() };
}
