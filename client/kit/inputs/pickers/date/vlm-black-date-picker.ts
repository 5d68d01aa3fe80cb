import { booleanAttribute, Component, input } from '@angular/core';
import { VlmLate } from '../../../late/vlm-late';
import { VlmPopper } from '../../../popups/vlm-popper';
import { ControlErrors } from '../../control/control-errors';
import { Calendar } from './calendar';
import { VlmDatePicker } from './vlm-date-picker';

/** The date picker of the staff portal. */
@Component({
  selector: 'vlm-black-date-picker',
  imports: [Calendar, ControlErrors, VlmLate, VlmPopper],
  templateUrl: './vlm-date-picker.html',
  styleUrl: './vlm-date-picker.scss',
  host: { '[class.vlm-readonly]': 'readonly()' },
})
export class VlmBlackDatePicker extends VlmDatePicker {
  readonly readonly = input(false, { transform: booleanAttribute });

  protected override isReadonly(): boolean {
    return this.readonly();
  }
}
