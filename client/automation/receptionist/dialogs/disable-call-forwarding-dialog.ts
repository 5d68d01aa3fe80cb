import { Component } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';

/** Asks whether call forwarding may be given up. */
@Component({
  selector: 'vlm-disable-call-forwarding-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header header="Disable Call Forwarding" />
    <vlm-dialog3-body>
      <p>Are you sure you want to disable Call Forwarding?</p>
      <p>
        Once disabled, callers to this text-only number will no longer be forwarded to your provided voice line. You may
        reenable Call Forwarding at any time.
      </p>
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer destructiveText="Disable" (onSumbit)="answer(true)" />
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class VlmDisableCallForwardingDialogComponent extends DialogBase<undefined, true> {}
