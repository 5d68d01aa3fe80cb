import { Component } from '@angular/core';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface WarningChangesData {
  text?: string;
  /** Markup; outside texts in it go through `escapeMarkup`. */
  hint?: string;
  saveText?: string;
  discardText?: string;
}

export interface WarningChangesResult {
  save: boolean;
  discard: boolean;
  /** The move may go on at once; else the screen discards its changes first. */
  move: boolean;
}

@Component({
  selector: 'vlm-warning-changes-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header header="Save Changes?" />
    <vlm-dialog3-body hasSecondaryButton>
      <i class="vlm-message__icon fas fa-hand"></i>
      <h3>{{ data.text }}</h3>
      <p class="vlm-message__hint" [innerHTML]="data.hint"></p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="data.saveText"
      [secondaryText]="data.discardText"
      (onSumbit)="answer({ save: true, discard: false, move: true })"
      (onSecondarySubmit)="answer({ save: false, discard: true, move: false })"
    />
  `,
  styleUrl: './message-dialog.scss',
  styles: `
    i.vlm-message__icon {
      color: var(--color-orange-04);
    }
  `,
})
export class WarningChangesDialogComponent extends DialogBase<WarningChangesData, WarningChangesResult> {
  constructor() {
    super();
    // The opener's own object gets the label, too.
    this.data.discardText ||= 'Discard changes';
  }
}
