import { Component } from '@angular/core';
import { AppConfig } from '../../../core/config/app-config';
import { VlmButton } from '../../../kit/dialogs/buttons/vlm-button';
import { DialogBase } from '../../../kit/dialogs/dialog-base';

/** Says in an empty window what could not be loaded, and answers whether to log out instead of trying again. */
@Component({
  selector: 'vlm-load-failure-dialog',
  imports: [VlmButton],
  template: `
    <h2>{{ getData() }}</h2>
    <p>Please try again. If this persists, please text us at {{ phone }}.</p>
    <footer>
      <vlm-button class="vlm-outline" (onClick)="answer(true)">Log out</vlm-button>
      <vlm-button class="vlm-default-action" (onClick)="answer()">Try again</vlm-button>
    </footer>
  `,
  styleUrl: './load-failure-dialog.scss',
})
export class LoadFailureDialogComponent extends DialogBase<string, boolean> {
  protected readonly phone = AppConfig.velmoraPhone;
}
