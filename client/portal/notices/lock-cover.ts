import { Component } from '@angular/core';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { LockedOutComponent } from '../../sign-in/locked-out';

/** Covers the window while the account is locked. What is being written in pages and dialogs waits under it. */
@Component({ selector: 'vlm-lock-cover', imports: [LockedOutComponent], template: '<vlm-locked-out />' })
export class LockCover extends DialogBase {
  static readonly modalIdentifier = 'vlm-lock-cover';

  constructor() {
    super();
    // It takes the focus, and a field that is saved when it is left would be refused and go back to what is stored.
    const opened = new AbortController();
    const options = { capture: true, signal: opened.signal };
    for (const type of ['blur', 'focusout']) {
      window.addEventListener(type, (event) => event.stopImmediatePropagation(), options);
    }
    queueMicrotask(() => opened.abort());
  }

  override mayClose(): boolean {
    return false;
  }
}
