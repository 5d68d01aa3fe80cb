import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { filter } from 'rxjs';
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

  constructor() {
    super();
    // A link in the dialog leads to another page.
    const starts$ = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
    starts$.pipe(takeUntilDestroyed()).subscribe(() => this.answer());
  }
}
