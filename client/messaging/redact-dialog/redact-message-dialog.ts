import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { RedactMessageData } from '../message-requests';

@Component({ selector: 'vlm-redact-message-dialog', template: 'Redact Message' })
export class RedactMessageDialogComponent extends DialogBase<RedactMessageData, true> {
  static readonly modalIdentifier = 'RedactMessageDialogComponent_MODAL';

  override get dialogId(): string {
    return RedactMessageDialogComponent.modalIdentifier;
  }
}
