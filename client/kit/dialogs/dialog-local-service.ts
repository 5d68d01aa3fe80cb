import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';
import type { Modal } from './modal';

export interface DialogLocalOptions {
  showCloseButton: boolean;
}

/** Ties the header and the footer of a dialog to it; each dialog has its own. */
export class DialogLocalService {
  private readonly init$ = new Subject<DialogLocalOptions>();

  constructor(private readonly modal: Modal) {}

  initDialog(options?: object): void {
    this.init$.next({ showCloseButton: true, ...options });
  }

  subscribeInit(callback: (options: DialogLocalOptions) => void): Subscription {
    return this.init$.subscribe(callback);
  }

  /** Told when the dialog's user goes without an answer, just before it closes. */
  subscribeClose(callback: () => void): Subscription {
    return this.modal.left$.subscribe(callback);
  }

  closeDialog(): void {
    void this.modal.leave(true);
  }

  setResult(value: unknown): void {
    this.modal.record.result = value;
  }
}
