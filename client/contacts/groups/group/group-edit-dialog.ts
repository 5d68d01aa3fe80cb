import { Component } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmGroupTabs } from './vlm-group-tabs';

/** One group on a phone; opened with its id. */
@Component({
  selector: 'vlm-group-edit-dialog',
  imports: [VlmGroupTabs],
  template: `<vlm-group-tabs [groupId]="groupId" (onCancel)="answer()" />`,
})
export class GroupEditDialogComponent extends DialogBase<number> {
  protected readonly groupId = this.getData();

  /** What is typed is saved as soon as its field is left. */
  protected override holdsWork(): boolean {
    return false;
  }
}
