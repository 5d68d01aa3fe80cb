import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';

/** The links of a message on phones; opened with the message's id. */
@Component({ selector: 'vlm-click-through-dialog', template: '' })
export class ClickThroughDialogComponent extends DialogBase<number> {
  static readonly modalIdentifier = 'ClickThroughDialogComponent_MODAL';

  override get dialogId(): string {
    return ClickThroughDialogComponent.modalIdentifier;
  }
}
