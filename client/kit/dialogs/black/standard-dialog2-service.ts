import { inject, Service } from '@angular/core';
import type { DialogOptions } from '../dialog-records';
import { DialogService } from '../dialog-service';
import type { BlackConfirmActionData } from './vlm-black-confirm-action-dialog';
import { VlmBlackConfirmActionDialogComponent } from './vlm-black-confirm-action-dialog';
import type { DangerActionConfig, DangerActionResult } from './vlm-confirm-danger-action-dialog';
import { VlmConfirmDangerActionDialogComponent } from './vlm-confirm-danger-action-dialog';

const black = (customClass = ''): Partial<DialogOptions> => ({
  customClass: `vlm-black-dialog-theme ${customClass}`,
  backButtonIndex: 15,
});

/** The staff portal's dark questions and details. */
@Service()
export class StandardDialog2Service {
  private readonly dialogService = inject(DialogService);

  async confirmDangerAction(config: DangerActionConfig, customClass?: string): Promise<boolean> {
    return (await this.confirmDangerActionWithResult(config, customClass))?.result === true;
  }

  async confirmDangerActionWithResult(
    config: DangerActionConfig,
    customClass?: string,
  ): Promise<DangerActionResult | undefined> {
    return this.dialogService.ask(VlmConfirmDangerActionDialogComponent, config, black(customClass));
  }

  async confirmAction(config: BlackConfirmActionData, customClass?: string): Promise<boolean> {
    return (await this.dialogService.ask(VlmBlackConfirmActionDialogComponent, config, black(customClass))) === true;
  }

  /** Opens a dialog that the page declares with `vlm-dialog`. */
  async showBlackDetails(id: string, data: unknown, customClass?: string): Promise<boolean> {
    return !!(await this.dialogService.openDialog(id, data, black(customClass))).result;
  }
}
