import { booleanAttribute, Component, input } from '@angular/core';
import { ControlErrors } from '../control/control-errors';
import { focusOnRequest } from '../control/focus-on-request';
import { optionalNumber } from '../control/input-transforms';
import { FieldBox } from './field-box';
import { LabelledInputBase } from './labelled-input-base';

@Component({
  selector: 'vlm-md-input',
  imports: [ControlErrors, FieldBox],
  templateUrl: './vlm-md-input.html',
  styleUrl: './labelled-input.scss',
  host: { '[class.suppress-label-down]': 'suppressLabelDown()', '[class.vlm-readonly]': 'readonly()' },
})
export class VlmMdInput extends LabelledInputBase<string> {
  readonly type = input('text');
  /** Tells password managers and the browser what belongs here. */
  readonly autocomplete = input<string>();
  readonly trim = input(true, { transform: booleanAttribute });
  readonly permanentErrorSpace = input(true, { transform: booleanAttribute });
  readonly errorIcon = input(false, { transform: booleanAttribute });
  readonly smaxlength = input(undefined, { transform: optionalNumber });
  readonly suppressLabelDown = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly tabNum = input(undefined, { transform: optionalNumber });
  readonly focusId = input<string>();

  constructor() {
    super();
    focusOnRequest(this.focusId, () => {
      this.box.focus();
      // As with the Tab key: what is typed next takes the place of an earlier name.
      this.box.select();
    });
  }

  protected override read(box: HTMLInputElement): string {
    return this.trim() ? box.value.trim() : box.value;
  }
}
