/*
 * Loads the lock reasons when the dialog opens and offers them as radio buttons. The chosen id is
 * held in a signal that both enables the lock button and becomes the answer. If loading fails, a
 * retry takes the place of the buttons.
 */
import { Component, resource, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmRadioButton } from '@client/kit/inputs/switches/vlm-radio-button';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import type { AccountLockReason } from '../../core/admin-records';

export interface LockReasonData {
  companyName: string;
  /**
   * A function instead of a finished list: the dialog can open before the reasons are there, and
   * call it again for a retry. It should reject on failure, because an empty list would show
   * neither reasons nor a retry.
   */
  reasons: () => Promise<AccountLockReason[]>;
}

/** Asks why an account is to be locked, which its users will read. Answers the reason's id. */
@Component({
  selector: 'vlm-admin-lock-reason-dialog',
  imports: [FormsModule, VlmContentSpinner, VlmLoadFailed, VlmRadioButton, dialogParts],
  template: `
    <vlm-dialog3-header header="Lock Account" />
    <vlm-dialog3-body>
      <p>Until it is unlocked, nobody at {{ data.companyName }} can use Velmora. Why is it locked?</p>
      <div class="vlm-reasons" role="radiogroup" aria-label="Reason">
        @if (reasons.error()) {
          <vlm-load-failed (onRetry)="reasons.reload()">The reasons could not be loaded.</vlm-load-failed>
        } @else {
          @for (reason of reasons.value(); track reason.id) {
            <vlm-radio-button
              group="reason"
              required
              supressErrors
              [caption]="reason.reason"
              [value]="reason.id"
              [(ngModel)]="reasonId"
            />
          }
        }
        <vlm-content-spinner local [show]="reasons.isLoading()" />
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer
      dismissiveText="Cancel"
      destructiveText="Lock Account"
      [destructiveDisabled]="!reasonId()"
      (onSumbit)="answer(reasonId())"
    />
  `,
  styles: `
    .vlm-reasons {
      position: relative;
      display: grid;
      gap: var(--space-2);
      min-height: 96px;
      margin-top: var(--space-4);
    }
  `,
})
export class AdminLockReasonDialogComponent extends DialogBase<LockReasonData, number> {
  /**
   * The loader depends on no signal passed as params, so it runs once at the start and again on
   * reload().
   */
  protected readonly reasons = resource({ loader: () => this.data.reasons() });
  /**
   * Undefined until a reason is picked, which keeps the lock button disabled. The check is for a
   * falsy value, so an id of 0 would count as no choice.
   */
  protected readonly reasonId = signal<number | undefined>(undefined);
}
