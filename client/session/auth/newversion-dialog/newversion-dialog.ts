import { Component } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';

/** Offers to load the page anew; its result is true when the user wants that. */
@Component({
  selector: 'vlm-new-version-dialog',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-header header="New Version Available" />
    <vlm-dialog3-body>
      <img src="vlm-assets/images/confetti.svg" alt="" />
      <h3>A new version of Velmora is ready!</h3>
      <p>Refresh your browser for the best possible experience.</p>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Refresh" (onSumbit)="answer(true)" />
  `,
  styles: `
    vlm-dialog3-body {
      text-align: center;
    }

    img {
      display: block;
      width: 160px;
      max-width: 100%;
      margin: 0 auto var(--space-4);
    }

    p {
      margin-top: var(--space-2);
      color: var(--text-muted);
    }
  `,
})
export class NewversionDialogComponent extends DialogBase<undefined, true> {
  override outlivesPage = true;
}
