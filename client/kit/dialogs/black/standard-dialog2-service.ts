import { inject, Service } from '@angular/core';
import type { DialogOptions } from '../dialog-records';
import { DialogService } from '../dialog-service';
import type { BlackConfirmActionData } from './vlm-black-confirm-action-dialog';
import { VlmBlackConfirmActionDialogComponent } from './vlm-black-confirm-action-dialog';
import type { DangerActionConfig, DangerActionResult } from './vlm-confirm-danger-action-dialog';
import { VlmConfirmDangerActionDialogComponent } from './vlm-confirm-danger-action-dialog';

const options = (theme: string, customClass?: string): Partial<DialogOptions> => ({
  customClass: customClass ? `${theme} ${customClass}` : theme,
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
    const { result } = await this.dialogService.showDialog<DangerActionConfig, DangerActionResult>(
      VlmConfirmDangerActionDialogComponent,
      VlmConfirmDangerActionDialogComponent.modalIdentifier,
      config,
      options('vlm-confirm-action-theme', customClass),
    );
    return result;
  }

  async confirmAction(config: BlackConfirmActionData, customClass?: string): Promise<boolean> {
    const { result } = await this.dialogService.showDialog(
      VlmBlackConfirmActionDialogComponent,
      VlmBlackConfirmActionDialogComponent.modalIdentifier,
      config,
      options('vlm-confirm-action-theme', customClass),
    );
    return result === true;
  }

  /** Opens a dialog that the page declares with `vlm-dialog`. */
  async showBlackDetails(id: string, data: unknown, customClass?: string): Promise<boolean> {
    return !!(await this.dialogService.openDialog(id, data, options('vlm-black-dialog-theme', customClass))).result;
  }
}
