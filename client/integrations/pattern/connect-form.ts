/*
 * Builds a small form out of a list of entries and emits what was typed once the form is valid.
 * Angular's form collects the values under the entries' names, so the component keeps no copy of
 * its own. Sending them is left to the parent, which reports back through `isConnecting`.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmMdPassword } from '../../kit/inputs/text/vlm-md-password';

/**
 * The name identifies the entry in the loop and is also its key in the emitted record, so two
 * entries of one form must not share it.
 */
interface Entry {
  name: string;
  label: string;
  /** As far as it is known already. */
  value?: string;
  /**
   * Shows a password input that starts empty; a `value` given along with it is not used.
   */
  isSecret?: boolean;
}

/** Asks for what another system knows the account by, and forgets it when the form goes. The caption stands inside. */
@Component({
  selector: 'vlm-connect-form',
  imports: [FormsModule, VlmButton2, VlmMdInput, VlmMdPassword],
  template: `
    <form #form="ngForm" (ngSubmit)="form.valid && onConnect.emit(form.value)">
      @for (entry of entries(); track entry.name) {
        @if (entry.isSecret) {
          <vlm-md-password autocomplete="off" required [name]="entry.name" [label]="entry.label" ngModel />
        } @else {
          <vlm-md-input
            required
            smaxlength="500"
            [name]="entry.name"
            [label]="entry.label"
            [ngModel]="entry.value ?? ''"
          />
        }
      }
      <vlm-button2 submit class="vlm-solid" [disabled]="form.submitted && form.invalid" [loading]="isConnecting()"
        ><ng-content
      /></vlm-button2>
    </form>
  `,
  styles: `
    :host,
    form {
      display: grid;
      justify-items: start;
      gap: var(--space-3);
      width: 100%;
    }

    vlm-md-input,
    vlm-md-password {
      width: 100%;
      max-width: 440px;
    }
  `,
})
export class ConnectForm {
  readonly entries = input.required<readonly Entry[]>();
  /**
   * Sets the button's loading state. Thanks to the transform, the bare attribute counts as true.
   */
  readonly isConnecting = input(false, { transform: booleanAttribute });
  /** The entries by their names. */
  readonly onConnect = output<Record<string, string>>();
}
