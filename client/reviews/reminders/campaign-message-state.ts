/*
 * Draws three radio buttons for a message state of 1, 2 or 3. The state shown comes from the owner
 * through an input, and a choice is only emitted, so the owner has to pass the new state back in.
 */
import { Component, inject, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmPopperService } from '../../kit/popups/vlm-popper-service';
import type { SendingOption } from '../review-records';

/** Whether a campaign sends a text by itself, and if so, whose. */
@Component({
  selector: 'vlm-campaign-message-state',
  imports: [FormsModule, VlmRadioButton],
  template: `
    @for (option of options; track option.state) {
      <vlm-radio-button
        [caption]="option.caption"
        [group]="group"
        [value]="option.state"
        [ngModel]="state()"
        (ngModelChange)="onChange.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-5);
    }
  `,
})
export class VlmCampaignMessageState {
  readonly state = input.required<SendingOption>();
  readonly onChange = output<SendingOption>();

  protected readonly group = inject(VlmPopperService).createRandomId('campaignMessage');
  /**
   * The reminder and the thank you templates switch on these same numbers: 1 shows a notice, 2 the
   * standard text and 3 an editor, so a new state needs a case in both.
   */
  protected readonly options: readonly { state: SendingOption; caption: string }[] = [
    { state: 1, caption: 'None' },
    { state: 2, caption: 'Default' },
    { state: 3, caption: 'Custom for this campaign' },
  ];
}
