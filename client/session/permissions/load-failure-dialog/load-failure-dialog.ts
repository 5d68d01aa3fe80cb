import { Component } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { VlmButton } from '../../../kit/dialogs/buttons/vlm-button';
import { DialogBase } from '../../../kit/dialogs/dialog-base';

/** Says in an empty window what could not be loaded, and closes for another try. */
@Component({
  selector: 'vlm-load-failure-dialog',
  imports: [VlmButton],
  template: `
    <h2>{{ getData() }}</h2>
    <p>Please try again. If this persists, please text us at {{ phone }}.</p>
    <vlm-button class="vlm-default-action" (onClick)="answer()">Try again</vlm-button>
  `,
  styleUrl: './load-failure-dialog.scss',
})
export class LoadFailureDialogComponent extends DialogBase<string> {
  protected readonly phone = AppConfig.velmoraPhone;
}
