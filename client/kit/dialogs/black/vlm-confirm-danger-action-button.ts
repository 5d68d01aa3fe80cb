import { Directive, inject, input } from '@angular/core';
import { VlmButton } from '../buttons/vlm-button';
import { StandardDialog2Service } from './standard-dialog2-service';
import type { DangerActionConfig } from './vlm-confirm-danger-action-dialog';

export interface DangerActionBinding {
  data: DangerActionConfig;
  customClass?: string;
}

/** Lets a button report its click only after a confirmation. */
@Directive({ selector: 'vlm-button[vlmConfirmDangerActionDialog]', host: { '(click)': 'ask($event)' } })
export class VlmConfirmDangerActionButton {
  readonly vlmConfirmDangerActionDialog = input.required<DangerActionBinding>();
  private readonly standardDialog2Service = inject(StandardDialog2Service);
  private readonly button = inject(VlmButton);

  constructor() {
    this.button.supress = true;
  }

  protected async ask(event: Event): Promise<void> {
    event.preventDefault();
    event.stopPropagation();
    if (this.button.loading() || this.button.disabled()) return;
    const { data, customClass } = this.vlmConfirmDangerActionDialog();
    if (await this.standardDialog2Service.confirmDangerAction(data, customClass)) this.button.onClick.emit(event);
  }
}
