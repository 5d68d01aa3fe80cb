import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';

/** A form in a dialog, as long as it is told to be. */
@Component({
  selector: 'vlm-sample-dialog',
  imports: [FormsModule, VlmButton2, VlmButtonMenuPanel, VlmItemApply, VlmItemsSlot, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body class="vlm-spaced">
      @for (field of fields; track field) {
        <vlm-md-input [label]="field" ngModel />
      }
      <div class="vlm-actions">
        <vlm-button2 class="vlm-outline" (onClick)="toasts.showInfo('A toast above the dialog')">Toast</vlm-button2>
        <vlm-button2 class="vlm-outline" (onClick)="openAnother()">Another dialog</vlm-button2>
        <vlm-button-menu-panel panelMenuId="sample-dialog">
          <ng-template vlmItemsSlot>
            <button type="button" class="vlm-menu-item" vlmItemApply="another" (click)="openAnother()">
              <i class="fal fa-clone"></i>Another dialog
            </button>
          </ng-template>
        </vlm-button-menu-panel>
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save Contact" [secondaryText]="data.secondary" (onSumbit)="answer('saved')" />
  `,
  styles: `
    .vlm-actions {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }
  `,
})
export class SampleDialog extends DialogBase<{ header: string; rows: number; secondary?: string }, string> {
  protected readonly toasts = inject(VlmNotificationService);
  protected readonly fields = Array.from({ length: this.data.rows }, (_, index) => `Custom field ${index + 1}`);

  protected openAnother(): void {
    void this.dialogService.openDialog('showcase-details', 'Dana Okafor');
  }
}
