/*
 * Asks the user to type END and answers true once the word fits. The button and the Enter key both
 * lead to confirm, while the button's disabled state follows the same check. P2pCampaignService
 * ends the campaign only on a truthy answer, so true must not be given on any other path.
 */
import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../core/config/app-config';
import { DialogBase } from '../kit/dialogs/dialog-base';
import { dialogParts } from '../kit/dialogs/frame/dialog-parts';
import { VlmMdInput } from '../kit/inputs/text/vlm-md-input';

/** Has the end of a campaign confirmed by a typed word, since nothing brings it back. */
@Component({
  selector: 'vlm-end-p2p-campaign-dialog',
  imports: [FormsModule, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="End Campaign" />
    <vlm-dialog3-body>
      <h3>Hold up!</h3>
      <p>We want to make super sure you want to end your campaign because…</p>
      <p><b>THIS CANNOT BE UNDONE!</b></p>
      <p>When you end a campaign:</p>
      <p class="points">
        · Sent messages cannot be recalled and we can’t get them back.<br />
        · Once delivery to initial recipients is finished, the campaign will be marked as complete.<br />
        · <a target="_blank" rel="noopener" [href]="helpLink">Learn more here.</a>
      </p>
      <p>Still want to End Campaign? <b>This is the point of no return!</b></p>
      <p>Type <b>END</b> in the box and select <b>Confirm</b></p>
      <vlm-md-input
        label="Type END"
        autocomplete="off"
        required
        supressErrors
        [permanentErrorSpace]="false"
        [(ngModel)]="userInput"
        (keydown.enter)="confirm()"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      dismissiveText="No, please go back"
      destructiveText="Confirm"
      [destructiveDisabled]="!userInputValid()"
      (onSumbit)="confirm()"
    />
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
    }

    .points {
      padding-left: var(--space-3);
    }
  `,
})
export class EndP2pCampaignDialogComponent extends DialogBase<undefined, true> {
  protected readonly helpLink = `${AppConfig.zentoriaLink}/ending-a-campaign`;
  /**
   * Holds the text exactly as typed, and the check normalizes it: " End " is trimmed and raised to
   * END and passes, while "ending" or an empty box does not.
   */
  protected readonly userInput = signal('');
  /** Telephones begin a word with a single capital. */
  protected readonly userInputValid = computed(() => this.userInput().trim().toUpperCase() === 'END');

  protected confirm(): void {
    // Enter in the box calls this even while the button is disabled, so the condition is needed
    // here as well; without it, Enter on an empty box would end the campaign.
    if (this.userInputValid()) this.answer(true);
  }
}
