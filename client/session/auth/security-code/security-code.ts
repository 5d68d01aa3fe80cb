import { Component, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { FormsModule, NgModel } from '@angular/forms';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { VlmErrorsSlot } from '../../../kit/inputs/control/vlm-errors-slot';
import { VlmFocusService } from '../../../kit/inputs/control/vlm-focus-service';
import { VlmCodeInput } from '../../../kit/inputs/text/vlm-code-input';
import { ResendLink } from './resend-link';

/** The step in which a dialog takes the code that was texted to a new number. */
@Component({
  selector: 'vlm-security-code',
  imports: [FormsModule, ResendLink, TelPipe, VlmCodeInput, VlmErrorsSlot],
  template: `
    <p>
      Please enter the 6-digit code we sent via SMS to <b class="vlm-numbers">{{ phone() | vlmTel }}</b>
    </p>
    <vlm-code-input [showErrors]="codeError()" ngModel (ngModelChange)="codeEntered($event)">
      <ng-template vlmErrorsSlot>
        @if (codeError()) {
          <span>Error with verification code entry</span>
        }
      </ng-template>
    </vlm-code-input>
    <p>
      Didn’t receive the code?
      <vlm-resend-link [sendDate]="sendDate" (press)="resend.emit()">Resend</vlm-resend-link> or
      <vlm-resend-link [sendDate]="sendDate" (press)="changeNumber.emit()">change the number</vlm-resend-link>
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class SecurityCodeComponent {
  readonly phone = input('');
  readonly codeError = input(false);
  readonly codeInput = output<string>();
  readonly resend = output();
  readonly changeNumber = output();

  protected readonly sendDate = new Date();
  private readonly enteredCode = signal('');
  private readonly codeModel = viewChild.required(NgModel);

  constructor() {
    const vlmFocusService = inject(VlmFocusService);
    effect(() => {
      if (!this.codeError() || !this.enteredCode()) return;
      // With the refused code still there, the first digit of the next one would make a whole and wrong code again.
      this.enteredCode.set('');
      this.codeModel().control.setValue('');
      vlmFocusService.focus('vlm-code-input');
    });
  }

  protected codeEntered(code: string): void {
    this.enteredCode.set(code);
    this.codeInput.emit(code);
  }
}
