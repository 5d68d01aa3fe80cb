import { inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { Subject } from 'rxjs';
import { DialogService } from './dialog-service';
import { Modal } from './modal';

export interface DialogLocalOptions {
  showCloseButton: boolean;
}

/** Ties the header and the footer of one dialog to it; the dialog's component provides its own instance. */
@Service({ autoProvided: false })
export class DialogLocalService {
  /** Set by a dialog that has something to say before its close button or "Cancel" may close it. */
  isKept: () => boolean = () => false;

  private readonly dialogService = inject(DialogService);
  private readonly init$ = new Subject<DialogLocalOptions>();
  private readonly close$ = new Subject<void>();
  private id = inject(Modal, { optional: true })?.id ?? '';

  initDialog(id: string, options?: object): void {
    this.id = id;
    this.init$.next({ showCloseButton: true, ...options });
  }

  subscribeInit(callback: (options: DialogLocalOptions) => void): Subscription {
    return this.init$.subscribe(callback);
  }

  subscribeClose(callback: () => void): Subscription {
    return this.close$.subscribe(callback);
  }

  closeDialog(): void {
    if (this.isKept()) return;
    this.close$.next();
    this.dialogService.closeDialog(this.id);
  }

  setResult(value: unknown): void {
    const record = this.dialogService.getData(this.id);
    if (record) record.result = value;
  }
}
