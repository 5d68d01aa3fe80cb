import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { LockedOutComponent } from '../../sign-in/locked-out';

/** Covers the window while the account is locked. What is being written in pages and dialogs waits under it. */
@Component({ selector: 'vlm-lock-cover', imports: [LockedOutComponent], template: '<vlm-locked-out />' })
export class LockCover extends DialogBase {
  static readonly modalIdentifier = 'vlm-lock-cover';

  override mayClose(): boolean {
    return false;
  }
}
