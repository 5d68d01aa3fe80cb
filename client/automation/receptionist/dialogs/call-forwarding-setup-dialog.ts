/*
 * Edits the number that calls are forwarded to, and warns when the setup is left undone. One
 * signal picks the view: a first attempt to close without a stored number turns the warning on and
 * is refused, and a second one is let through. The warning's button leads back to the form, where
 * what was typed is still in the settings. Saving is left to the base class.
 */
import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { ReceptionistMode } from '../receptionist';
import { ReceptionistEditDialogBase } from './receptionist-edit-dialog-base';

/** Asks for the voice line that calls go on to. Left without one, it first says what is missing. */
@Component({
  selector: 'vlm-call-forwarding-setup-dialog',
  imports: [FormsModule, VlmMdInput, VlmPhone, dialogParts],
  template: `
    <vlm-dialog3-header [header]="isIncomplete() ? 'Call Forwarding: Setup Incomplete' : 'Call Forwarding: Setup'" />
    @if (isIncomplete()) {
      <vlm-dialog3-body>
        <p>You’ve added Call Forwarding to your account, but have not completed the setup process.</p>
        <p>Please add your number to enable this feature.</p>
      </vlm-dialog3-body>
      <vlm-dialog3-footer dismissiveText="Close" primaryText="Add Number" (onSumbit)="returnToSetup()" />
    } @else {
      <form #form="ngForm" (ngSubmit)="form.valid && save()">
        <vlm-dialog3-body>
          <p>Forward calls to:</p>
          <vlm-md-input
            name="callForwardingPhoneNumber"
            label="Phone number"
            type="tel"
            required
            vlmPhone
            checkDirty
            [(ngModel)]="settings.callForwardingPhoneNumber"
          />
        </vlm-dialog3-body>
        <vlm-dialog3-footer
          primaryText="Save"
          [primaryDisabled]="form.submitted && form.invalid"
          [primaryLoading]="saving.busy()"
        />
      </form>
    }
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class CallForwardingSetupDialogComponent extends ReceptionistEditDialogBase {
  protected override readonly mode = ReceptionistMode.callForwarding;
  protected readonly isIncomplete = signal(false);

  /**
   * What counts is the number that the dialog was opened with, not the one in the box: a number
   * that was typed but not saved still brings the warning. With a stored number, the base class
   * decides.
   */
  override mayClose(isMeant: boolean): boolean | Promise<boolean> {
    if (this.data.receptionist.settings.callForwardingPhoneNumber) return super.mayClose(isMeant);
    // Read before the signal is set; afterwards it would be true even on the first attempt, and
    // the warning would never hold the dialog open.
    const isTold = this.isIncomplete();
    this.isIncomplete.set(true);
    return isTold;
  }

  protected returnToSetup(): void {
    // This also starts the warning afresh: the next attempt to close from the form is refused once
    // more.
    this.isIncomplete.set(false);
  }
}
