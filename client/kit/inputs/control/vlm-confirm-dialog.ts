import type { OnInit, Type } from '@angular/core';
import { Directive, inject, input } from '@angular/core';
import { NgControl } from '@angular/forms';
import type { DialogBase } from '../../dialogs/dialog-base';
import type { DialogOptions } from '../../dialogs/dialog-records';
import { DialogService } from '../../dialogs/dialog-service';
import type { BeforeChangeChecker, CheckResult } from './before-change-value-accessor';
import { BeforeChangeValueAccessor } from './before-change-value-accessor';

export interface ConfirmDialogSettings {
  type: Type<DialogBase>;
  id: string;
  data?: unknown;
  options?: Partial<DialogOptions>;
}

/** Asks by a dialog before a change applies. The model gets the dialog's result; without one nothing changes. */
@Directive({ selector: '[vlmConfirmDialog]' })
export class VlmConfirmDialog implements OnInit, BeforeChangeChecker<unknown> {
  readonly vlmConfirmDialog = input.required<ConfirmDialogSettings>();

  /** The form binding of the element. */
  readonly ngControl = inject(NgControl, { self: true });
  private readonly dialogService = inject(DialogService);

  ngOnInit(): void {
    const { valueAccessor } = this.ngControl;
    if (valueAccessor instanceof BeforeChangeValueAccessor) {
      valueAccessor.createBeforeCheckCallback(this, this.vlmConfirmDialog().data);
    }
  }

  async checkCallback(): Promise<CheckResult> {
    const { type, id, data, options } = this.vlmConfirmDialog();
    const { result } = await this.dialogService.showDialog(type, id, data, options);
    return { apply: result !== undefined, val: result };
  }
}
