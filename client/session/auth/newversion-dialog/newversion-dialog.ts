import { Component } from '@angular/core';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../../kit/dialogs/dialog-base';

/** Offers to load the page anew; its result is true when the user wants that. */
@Component({
  selector: 'vlm-new-version-dialog',
  imports: [VlmBackButton, VlmButton2],
  template: `
    <header>
      <h2>New Version Available</h2>
      <button type="button" class="vlm-icon-button" aria-label="Cancel" title="Cancel" (click)="answer()">
        <i class="fal fa-xmark"></i>
      </button>
    </header>
    <main>
      <img src="vlm-assets/images/confetti.svg" alt="" />
      <h3>A new version of Velmora is ready!</h3>
      <p>Refresh your browser for the best possible experience.</p>
    </main>
    <footer>
      <vlm-button2 class="vlm-passive-button vlm-text" [vlmBackButton]="10" (click)="answer()">Cancel</vlm-button2>
      <vlm-button2 class="vlm-default-action" (onClick)="answer(true)">Refresh</vlm-button2>
    </footer>
  `,
  styleUrl: './newversion-dialog.scss',
})
export class NewversionDialogComponent extends DialogBase<undefined, true> {
  static readonly modalIdentifier = 'NewversionDialogComponent_MODAL';

  override get dialogId(): string {
    return NewversionDialogComponent.modalIdentifier;
  }
}
