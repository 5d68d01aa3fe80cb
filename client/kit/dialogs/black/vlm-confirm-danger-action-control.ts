import type { OnInit } from '@angular/core';
import { Directive, inject, input, output } from '@angular/core';
import { NgControl } from '@angular/forms';
import type { BeforeChangeChecker, CheckResult } from '../../inputs/control/before-change-value-accessor';
import { BeforeChangeValueAccessor } from '../../inputs/control/before-change-value-accessor';
import { StandardDialog2Service } from './standard-dialog2-service';
import type { DangerActionBinding } from './vlm-confirm-danger-action-button';
import type { DangerActionConfig, DangerActionResult } from './vlm-confirm-danger-action-dialog';

/** Asks before a switch is turned on, or a control gets a value. Turning it off needs no confirmation. */
@Directive({
  selector: `
    [vlmConfirmDangerActionDialog][ngModel],
    [vlmConfirmDangerActionDialog][formControl],
    [vlmConfirmDangerActionDialog][formControlName],
    [vlmConfirmDangerActionDialog][formField]
  `,
})
export class VlmConfirmDangerActionControl implements OnInit, BeforeChangeChecker<unknown, DangerActionConfig> {
  readonly vlmConfirmDangerActionDialog = input.required<DangerActionBinding>();
  /** Nothing when the user cancelled. */
  readonly vlmConfirmDangerActionResult = output<DangerActionResult | undefined>();

  private readonly ngControl = inject(NgControl, { self: true });
  private readonly standardDialog2Service = inject(StandardDialog2Service);

  ngOnInit(): void {
    const { valueAccessor } = this.ngControl;
    if (valueAccessor instanceof BeforeChangeValueAccessor) {
      valueAccessor.createBeforeCheckCallback(this, this.vlmConfirmDangerActionDialog().data);
    }
  }

  async checkCallback(value: unknown): Promise<CheckResult> {
    if (!value) return { apply: true, val: value };
    const { data, customClass } = this.vlmConfirmDangerActionDialog();
    const outcome = await this.standardDialog2Service.confirmDangerActionWithResult(data, customClass);
    this.vlmConfirmDangerActionResult.emit(outcome);
    return { apply: outcome?.result === true, val: value };
  }
}
