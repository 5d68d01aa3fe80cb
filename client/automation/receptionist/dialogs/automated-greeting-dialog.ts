/*
 * Lets the user edit the company name and the phone number of the greeting. Both boxes are bound
 * to the base class's copy of the settings, so typing does not touch the record that the dialog
 * was opened with. The form calls the inherited save() only while it is valid; the base then
 * stores the changes and answers with the result. The button is not disabled before the first
 * submit, even if a box is still empty.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { ReceptionistMode } from '../receptionist';
import { ReceptionistEditDialogBase } from './receptionist-edit-dialog-base';

/** Asks for what callers are told of the company. */
@Component({
  selector: 'vlm-automated-greeting-dialog',
  imports: [FormsModule, VlmMdInput, VlmPhone, dialogParts],
  template: `
    <vlm-dialog3-header header="Automated Greeting" />
    <form #form="ngForm" (ngSubmit)="form.valid && save()">
      <vlm-dialog3-body>
        <p>Callers hear your company’s name and the number that they can call.</p>
        <vlm-md-input
          name="organizationName"
          label="Company name"
          smaxlength="100"
          required
          [(ngModel)]="settings.organizationName"
        />
        <vlm-md-input
          name="phoneNumber"
          label="Phone number"
          type="tel"
          required
          vlmPhone
          checkDirty
          [(ngModel)]="settings.phoneNumber"
        />
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="form.submitted && form.invalid"
        [primaryLoading]="saving.busy()"
      />
    </form>
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class AutomatedGreetingDialogComponent extends ReceptionistEditDialogBase {
  /**
   * Sent only if the dialog was opened with enableMode; otherwise save() keeps the mode that the
   * server has by then.
   */
  protected override readonly mode = ReceptionistMode.automatedGreeting;
}
