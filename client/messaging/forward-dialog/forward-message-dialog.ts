import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { ForwardMessageData, UnsuppressAnswer } from '../message-requests';

@Component({ selector: 'vlm-forward-message-dialog', template: 'Forward Message' })
export class ForwardMessageDialogComponent extends DialogBase<ForwardMessageData, UnsuppressAnswer> {
  static readonly modalIdentifier = 'ForwardMessageDialogComponent_MODAL';

  override get dialogId(): string {
    return ForwardMessageDialogComponent.modalIdentifier;
  }
}
