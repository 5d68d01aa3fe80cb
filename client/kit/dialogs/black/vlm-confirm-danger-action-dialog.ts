import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmBackButton } from '../../../core/platform/directives/vlm-back-button';
import { VlmBlackAreaInput } from '../../inputs/black/vlm-black-area-input';
import { VlmButton } from '../buttons/vlm-button';
import { DialogBase } from '../dialog-base';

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
  imports: [FormsModule, VlmBackButton, VlmBlackAreaInput, VlmButton],
  template: `
    <h2>{{ data.header }}</h2>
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
    <footer>
      <vlm-button class="vlm-black-action-button vlm-default-action" [vlmBackButton]="15" (click)="cancel()">{{
        data.cancelText
      }}</vlm-button>
      <vlm-button class="vlm-danger-action-confirm-button" [disabled]="!isValid()" (onClick)="submit()">{{
        data.confirmText
      }}</vlm-button>
    </footer>
  `,
  styleUrl: '../standard/message-dialog.scss',
  styles: `
    vlm-black-area-input {
      margin-top: var(--space-4);
    }
  `,
})
export class VlmConfirmDangerActionDialogComponent extends DialogBase<DangerActionConfig, DangerActionResult> {
  static readonly modalIdentifier = 'VlmConfirmDangerActionDialogComponent_MODAL';
  protected readonly data = this.getData();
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
