import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { DialogBase } from './dialog-base';

/** A dialog that stays built between openings and is told when it opens and closes. */
@Directive()
export abstract class DialogDataContextBase<D = unknown, R = unknown> extends DialogBase<D, R> {
  private readonly opened = signal(false);
  private dataContext?: D;

  constructor() {
    super();
    const events = this.dialogService.subscribeDialogEvent(({ id, isOpen }) => {
      if (id !== this.dialogId) return;
      if (isOpen) this.getDataContext();
      else this.clearDataContext();
      this.opened.set(isOpen);
      this.stateChanged(isOpen);
    });
    inject(DestroyRef).onDestroy(() => events.unsubscribe());
  }

  get isOpened(): boolean {
    return this.opened();
  }

  /** The data of this opening, read once. */
  getDataContext(): D {
    return (this.dataContext ??= this.getData());
  }

  clearDataContext(): void {
    this.dataContext = undefined;
  }

  /** Called at each opening, and twice at each closing: when it starts and when it has ended. */
  abstract stateChanged(isOpen: boolean): void;
}
