import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { DialogLocalService } from '../../kit/dialogs/dialog-local-service';
import { VlmDialog3Body } from '../../kit/dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../../kit/dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

/** A form in a dialog, as long as it is told to be. */
@Component({
  selector: 'vlm-sample-dialog',
  imports: [VlmButton2, VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      @for (field of fields; track field) {
        <label>{{ field }} <input /></label>
      }
      <vlm-button2 class="vlm-outline" (onClick)="openAnother()">Open another dialog</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="toasts.showInfo('A toast above the dialog')">Toast</vlm-button2>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save Contact" [secondaryText]="data.secondary" (onSumbit)="answer('saved')" />
  `,
  styles: `
    label {
      display: grid;
      gap: var(--space-1);
      margin-bottom: var(--space-3);
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    input {
      height: var(--control);
      padding: 0 var(--space-3);
      border: 1px solid var(--line-strong);
      border-radius: var(--radius-sm);
      background: var(--surface);
    }

    vlm-button2 {
      margin-right: var(--space-2);
    }
  `,
  providers: [DialogLocalService],
})
export class SampleDialog extends DialogBase<{ header: string; rows: number; secondary?: string }, string> {
  static readonly modalIdentifier = 'SampleDialog_MODAL';
  readonly dialogId = SampleDialog.modalIdentifier;
  protected readonly toasts = inject(VlmNotificationService);
  protected readonly data = this.getData();
  protected readonly fields = Array.from({ length: this.data.rows }, (_, index) => `Field ${index + 1}`);

  protected openAnother(): void {
    void this.dialogService.openDialog('showcase-details', 'Dana Okafor');
  }
}
