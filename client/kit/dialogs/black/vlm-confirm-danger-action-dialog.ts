import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmBlackAreaInput } from '../../inputs/black/vlm-black-area-input';
import { DialogBase } from '../dialog-base';
import { dialogParts } from '../frame/dialog-parts';

export interface DangerActionConfig {
  header: string;
  text: string;
  /** The user has to give a reason first. */
  needReason?: boolean;
  reasonPlaceholderText?: string;
  confirmText: string;
  cancelText: string;
}

export interface DangerActionResult {
  result: true;
  reason?: string;
  /** When it was given, so that a screen can tell a new reason from one that it has sent. */
  reasonTimestamp?: number;
}

@Component({
  selector: 'vlm-confirm-danger-action-dialog',
  imports: [FormsModule, VlmBlackAreaInput, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <p>{{ data.text }}</p>
      @if (data.needReason) {
        <vlm-black-area-input
          name="actionReason"
          label="Reason"
          required
          smaxlength="512"
          supressErrors
          [placeholder]="data.reasonPlaceholderText"
          [(ngModel)]="reason"
        />
      }
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      [dismissiveText]="data.cancelText"
      [destructiveText]="data.confirmText"
      [destructiveDisabled]="!isValid()"
      (onCancel)="cancel()"
      (onSumbit)="submit()"
    />
  `,
  styles: `
    vlm-black-area-input {
      margin-top: var(--space-4);
    }
  `,
})
export class VlmConfirmDangerActionDialogComponent extends DialogBase<DangerActionConfig, DangerActionResult> {
  protected readonly reason = signal('');

  isValid(): boolean {
    return !this.data.needReason || this.reason() !== '';
  }

  submit(): void {
    const reason = this.data.needReason ? { reason: this.reason(), reasonTimestamp: Date.now() } : {};
    this.answer({ result: true, ...reason });
  }

  cancel(): void {
    this.answer();
  }
}
