import { Component, input, output, viewChild } from '@angular/core';
import { VlmLate } from '../kit/late/vlm-late';
import type { ContactEditRequest } from './contact-edit-request';
import { VlmContactEdit } from './edit-dialog/vlm-contact-edit';

/** The contact's form for the place beside a conversation, loaded when it is first shown. */
@Component({
  selector: 'vlm-contact-panel',
  imports: [VlmContactEdit, VlmLate],
  template: `
    <ng-container *vlmLate="load">
      @defer (on immediate) {
        <vlm-contact-edit #form [data]="data()" (onCancel)="onCancel.emit()" />
      }
    </ng-container>
  `,
})
export class VlmContactPanel {
  readonly data = input.required<ContactEditRequest>();
  readonly onCancel = output();
  private readonly form = viewChild<VlmContactEdit>('form');
  protected readonly load = () => import('./edit-dialog/vlm-contact-edit');

  /** Closes it as its own button does, which asks about changes. */
  async close(): Promise<void> {
    const form = this.form();
    if (form) await form.cancel();
    else this.onCancel.emit();
  }
}
