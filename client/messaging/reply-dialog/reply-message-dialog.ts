import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { ReplyMessageData, UnsuppressAnswer } from '../message-requests';

@Component({ selector: 'vlm-reply-message-dialog', template: 'Quick Reply' })
export class ReplyMessageDialogComponent extends DialogBase<ReplyMessageData, UnsuppressAnswer> {
  static readonly modalIdentifier = 'ReplyMessageDialogComponent_MODAL';

  override get dialogId(): string {
    return ReplyMessageDialogComponent.modalIdentifier;
  }
}
