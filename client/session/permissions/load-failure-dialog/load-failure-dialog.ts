import { Component } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { VlmButton } from '../../../kit/dialogs/buttons/vlm-button';
import { DialogBase } from '../../../kit/dialogs/dialog-base';

/** Stands in the empty window when the client could not learn who is signed in; it closes for another try. */
@Component({
  selector: 'vlm-load-failure-dialog',
  imports: [VlmButton],
  template: `
    <h2>There was a problem loading your account.</h2>
    <p>Please try again. If this persists, please text us at {{ phone }}.</p>
    <vlm-button class="vlm-default-action" (onClick)="answer()">Try again</vlm-button>
  `,
  styleUrl: './load-failure-dialog.scss',
})
export class LoadFailureDialogComponent extends DialogBase {
  static readonly modalIdentifier = 'LoadFailureDialogComponent_MODAL';
  protected readonly phone = AppConfig.velmoraPhone;

  override get dialogId(): string {
    return LoadFailureDialogComponent.modalIdentifier;
  }
}
