import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';
import type { DialogRecord } from './dialog-records';

export interface DialogLocalOptions {
  showCloseButton: boolean;
}

interface OpenDialog {
  readonly record: DialogRecord;
  mayClose(isMeant: boolean): Promise<boolean>;
  close(): void;
}

/** Ties the header and the footer of a dialog to it; each dialog has its own. */
export class DialogLocalService {
  private readonly init$ = new Subject<DialogLocalOptions>();
  private readonly close$ = new Subject<void>();

  constructor(private readonly dialog: OpenDialog) {}

  initDialog(options?: object): void {
    this.init$.next({ showCloseButton: true, ...options });
  }

  subscribeInit(callback: (options: DialogLocalOptions) => void): Subscription {
    return this.init$.subscribe(callback);
  }

  subscribeClose(callback: () => void): Subscription {
    return this.close$.subscribe(callback);
  }

  async closeDialog(): Promise<void> {
    if (!(await this.dialog.mayClose(true))) return;
    this.close$.next();
    this.dialog.close();
  }

  setResult(value: unknown): void {
    this.dialog.record.result = value;
  }
}
