import { Directive, inject, input, output } from '@angular/core';
import { DialogLocalService } from '../dialog-local-service';

/** The controls of a dialog's footer. Only the dismissive one closes the dialog by itself. */
@Directive()
export abstract class DialogFooterBase {
  readonly dismissiveText = input<string | null | undefined>('Cancel');
  readonly onSumbit = output();
  readonly onSecondarySubmit = output();
  readonly onCancel = output();

  private readonly dialogLocalService = inject(DialogLocalService, { optional: true });

  cancel(): void {
    void this.dialogLocalService?.closeDialog();
    this.onCancel.emit();
  }

  submit(): void {
    this.onSumbit.emit();
  }

  secondarySubmit(): void {
    this.onSecondarySubmit.emit();
  }
}
