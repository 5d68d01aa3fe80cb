/*
 * Edits the name directly in the request and lets the user on once it holds more than blanks.
 */
import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmEditInput } from '../../../kit/inputs/text/vlm-edit-input';
import type { CampaignRequest } from '../campaign-request';
import type { CampaignStep } from './campaign-steps';

/** Asks how the campaign is called. */
@Component({
  selector: 'vlm-p2p-campaign-compose-name',
  imports: [FormsModule, VlmEditInput, dialogParts],
  template: `
    <vlm-dialog3-body>
      <vlm-edit-input
        placeholder="Name your campaign"
        aria-label="Name your campaign"
        required
        pattern=".*\\S.*"
        errorText="Please name your campaign."
        [supressErrors]="!request().isNameMissed()"
        [ngModel]="request().name()"
        (ngModelChange)="request().name.set($event)"
        (keydown.enter)="next()"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      primaryText="Next"
      [primaryDisabled]="request().isNameMissed() && !request().isNamed()"
      (onSumbit)="next()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class CampaignName {
  readonly request = input.required<CampaignRequest>();
  readonly onStep = output<CampaignStep>();

  protected next(): void {
    // Set with a good name too: from then on, emptying the box shows the error and shuts Next at
    // once. Enter and the button both come through here.
    this.request().isNameMissed.set(true);
    // "Spring" goes on, while "   " stays here, since the name is trimmed for this test just as
    // the pattern of the box asks for a visible character.
    if (this.request().isNamed()) this.onStep.emit('message');
  }
}
