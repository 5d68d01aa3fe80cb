import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { StandardDialog2Service } from '../../kit/dialogs/black/standard-dialog2-service';
import { VlmBlackDetailsDialog } from '../../kit/dialogs/black/vlm-black-details-dialog';
import { VlmConfirmDangerActionButton } from '../../kit/dialogs/black/vlm-confirm-danger-action-button';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmConfirmDangerActionControl } from '../../kit/dialogs/black/vlm-confirm-danger-action-control';
import { VlmDialog } from '../../kit/dialogs/vlm-dialog';
import { VlmSquareSwitcher } from '../../kit/inputs/switches/vlm-square-switcher';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-black-dialogs',
  imports: [
    FormsModule,
    Sample,
    VlmBlackDetailsDialog,
    VlmButton,
    VlmButton2,
    VlmConfirmDangerActionButton,
    VlmConfirmDangerActionControl,
    VlmDialog,
    VlmSquareSwitcher,
  ],
  template: `
    <vlm-sample name="StandardDialog2Service">
      <vlm-button2 class="vlm-outline" (onClick)="ask(danger(true))">With a reason</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="ask(danger(false))">Without a reason</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="ask(confirm('Delete User'))">confirmAction</vlm-button2>
      <vlm-button2 class="vlm-outline" (onClick)="ask(confirm())">confirmAction as a notice</vlm-button2>
    </vlm-sample>
    <vlm-sample name="vlmBlackDetailsDialog">
      <vlm-button2
        class="vlm-outline"
        [vlmBlackDetailsDialog]="{ id: 'showcase-brand', dataItem: { brandId: 'BX4K2', name: 'Harbor Dental' } }"
        >Brand</vlm-button2
      >
    </vlm-sample>
    <vlm-sample name="vlmConfirmDangerActionDialog on vlm-button">
      <vlm-button [vlmConfirmDangerActionDialog]="{ data: config }" (onClick)="answer.set('button clicked')"
        >Cancel account</vlm-button
      >
    </vlm-sample>
    <vlm-sample name="vlmConfirmDangerActionDialog on a switch">
      <vlm-square-switcher
        caption="Do not bill"
        [vlmConfirmDangerActionDialog]="{ data: config }"
        [(ngModel)]="isFree"
      />
    </vlm-sample>
    <vlm-sample name="Last answer">{{ answer() }}</vlm-sample>

    <vlm-dialog identifier="showcase-brand">
      <ng-template let-brand>
        <dl>
          <dt>ID</dt>
          <dd>{{ brand.brandId }}</dd>
          <dt>Brand Name</dt>
          <dd>{{ brand.name }}</dd>
        </dl>
      </ng-template>
    </vlm-dialog>
  `,
  styles: `
    dl {
      margin: 0;
      padding: var(--space-5);
    }

    dt {
      color: var(--text-muted);
      font-size: var(--text-sm);
    }

    dd {
      margin: 0 0 var(--space-3);
    }
  `,
})
export class BlackDialogs {
  private readonly dialogs = inject(StandardDialog2Service);
  protected readonly answer = signal('none yet');
  protected readonly isFree = signal(false);
  protected readonly config = {
    header: 'Cancel this account?',
    text: 'Harbor Dental can no longer send texts from the end of the day on.',
    needReason: true,
    reasonPlaceholderText: 'Why is it cancelled?',
    confirmText: 'Cancel account',
    cancelText: 'Keep it',
  };

  protected danger(needReason: boolean): Promise<unknown> {
    return this.dialogs.confirmDangerActionWithResult({ ...this.config, needReason });
  }

  protected confirm(confirmText?: string): Promise<unknown> {
    const data = { header: 'Delete User', text: 'This will <b>permanently</b> delete this user.', confirmText };
    const customClass = confirmText && 'vlm-confirm-action__red-header';
    return this.dialogs.confirmAction({ ...data, cancelText: confirmText ? 'Cancel' : 'Close' }, customClass);
  }

  protected async ask(answer: Promise<unknown>): Promise<void> {
    this.answer.set(JSON.stringify(await answer) ?? 'no value');
  }
}
