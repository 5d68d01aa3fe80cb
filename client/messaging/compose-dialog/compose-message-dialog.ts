import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import type { ComposeMessageRequest, UnsuppressAnswer } from '../message-requests';

@Component({ selector: 'vlm-compose-message-dialog', template: 'Compose a Message' })
export class ComposeMessageDialogComponent extends DialogBase<ComposeMessageRequest, UnsuppressAnswer> {
  static readonly modalIdentifier = 'ComposeMessageDialogComponent_MODAL';

  override get dialogId(): string {
    return ComposeMessageDialogComponent.modalIdentifier;
  }
}
