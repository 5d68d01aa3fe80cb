import { Directive, viewChildren } from '@angular/core';
import type { Subscription } from 'rxjs';
import { markedClicks } from '../popups/marked-clicks';
import { VlmItemApply } from '../popups/vlm-item-apply';
import { VlmItemCancel } from '../popups/vlm-item-cancel';
import { DialogDataContextBase } from './dialog-data-context-base';

/** A dialog that is a list of options: a click on one of them answers with its value. */
@Directive()
export abstract class OptionListDialogBase<D = unknown, R = unknown> extends DialogDataContextBase<D, R> {
  readonly optionItems = viewChildren<VlmItemApply<R>>(VlmItemApply);
  readonly cancelButtons = viewChildren(VlmItemCancel);

  private readonly choices$ = markedClicks(this.optionItems);
  private readonly cancels$ = markedClicks(this.cancelButtons);
  private clicks?: Subscription;

  get id(): string {
    return this.dialogId;
  }

  stateChanged(isOpen: boolean): void {
    this.clicks?.unsubscribe();
    if (!isOpen) return;
    this.clicks = this.choices$.subscribe((value) => this.submit(value));
    this.clicks.add(this.cancels$.subscribe(() => this.cancel()));
  }

  submit(value: R): void {
    this.answer(value);
  }

  cancel(): void {
    this.answer();
  }
}
