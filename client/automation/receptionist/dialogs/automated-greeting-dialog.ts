import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../../kit/inputs/text/vlm-md-input';
import { VlmPhone } from '../../../kit/inputs/validators/edit-validators';
import { ReceptionistMode } from '../receptionist';
import { ReceptionistEditDialogBase } from './receptionist-edit-dialog-base';

/** Asks for what callers are told of the company. */
@Component({
  selector: 'vlm-automated-greeting-dialog',
  imports: [FormsModule, VlmErrorsSlot, VlmMdInput, VlmPhone, dialogParts],
  template: `
    <vlm-dialog3-header header="Automated Greeting" />
    <vlm-dialog3-body>
      <p>Callers hear your company’s name and the number that they can call.</p>
      <form #form="ngForm">
        <vlm-md-input
          name="organizationName"
          label="Company name"
          smaxlength="100"
          required
          [(ngModel)]="settings.organizationName"
          (keydown.enter)="save(!!form.valid)"
        >
          <ng-template vlmErrorsSlot>Required field</ng-template>
        </vlm-md-input>
        <vlm-md-input
          name="phoneNumber"
          label="Phone number"
          type="tel"
          required
          vlmPhone
          checkDirty
          [(ngModel)]="settings.phoneNumber"
          (keydown.enter)="save(!!form.valid)"
        >
          <ng-template vlmErrorsSlot let-errors="errors">
            {{ errors?.['required'] ? 'Required field' : 'Please enter a valid 10 or 11 digits phone number.' }}
          </ng-template>
        </vlm-md-input>
      </form>
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Save"
      [primaryDisabled]="!!form.invalid"
      [primaryLoading]="saving.busy()"
      (onSumbit)="save(!!form.valid)"
    />
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class AutomatedGreetingDialogComponent extends ReceptionistEditDialogBase {
  protected override readonly mode = ReceptionistMode.automatedGreeting;
}
