import { booleanAttribute, Component, input, signal } from '@angular/core';
import { ControlErrors } from '../control/control-errors';
import { focusOnRequest } from '../control/focus-on-request';
import { optionalNumber } from '../control/input-transforms';
import { FieldBox } from './field-box';
import { LabelledInputBase } from './labelled-input-base';

@Component({
  selector: 'vlm-md-password',
  imports: [ControlErrors, FieldBox],
  template: `
    <div class="vlm-md-input__container vlm-md-password__container" [class.vlm-no-label]="!label()">
      <input
        #box
        class="vlm-md-input__input"
        placeholder=" "
        [type]="isShown() ? 'text' : 'password'"
        [attr.autocomplete]="autocomplete()"
        [attr.tabindex]="tabNum()"
        [vlmFieldBox]="this"
      />
      <label class="vlm-md-input__label" [for]="boxId">{{ label() }}</label>
      <button
        type="button"
        class="vlm-md-password__toggler"
        aria-label="Show password"
        [class.show-password]="isShown()"
        [attr.aria-pressed]="isShown()"
        (click)="isShown.set(!isShown())"
      >
        <i class="far fa-eye-slash" aria-hidden="true"></i>
        <i class="far fa-eye" aria-hidden="true"></i>
      </button>
    </div>
    <div class="vlm-md-input__errors" [id]="errorsId">
      <vlm-control-errors [field]="this" />
    </div>
  `,
  styleUrl: './labelled-input.scss',
  host: { '[class.suppress-label-down]': 'suppressLabelDown()' },
})
export class VlmMdPassword extends LabelledInputBase<string> {
  readonly suppressLabelDown = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string>();
  readonly tabNum = input(undefined, { transform: optionalNumber });
  readonly focusId = input('password');

  protected readonly isShown = signal(false);

  constructor() {
    super();
    focusOnRequest(this.focusId, () => this.box.focus());
  }

  /** Blanks at the ends belong to a password. */
  protected override read(box: HTMLInputElement): string {
    return box.value;
  }
}
