import { DestroyRef, Directive, inject } from '@angular/core';
import type { Subscription } from 'rxjs';
import { DialogLocalService } from './dialog-local-service';
import type { DialogClass } from './dialog-records';
import { DialogService } from './dialog-service';
import { Modal } from './modal';

/** Taken off while the dialog closes; see the dialogs' styles. */
const ACTION_MENU_CLASS = 'vlm-dialog-action-menu';

/** The base of every dialog component. `D` is what it is opened with, `R` what it answers. */
@Directive()
export abstract class DialogBase<D = unknown, R = unknown> {
  readonly dialogService = inject(DialogService);
  /** None for a component that is shown without a dialog around it. */
  readonly dialogLocalService = inject(DialogLocalService, { optional: true }) ?? undefined;
  /** While true, a backdrop click that the dialog itself listens to does not close it. */
  preventClose = false;
  /** Whether the dialog stays when its user goes on to another page. */
  outlivesPage = false;

  /** None for a component that is shown without a dialog around it. */
  protected readonly modal = inject(Modal, { optional: true }) ?? undefined;
  /** What it was opened with. */
  protected readonly data = this.getData();
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogEvents: Subscription;
  private backdropTimer?: ReturnType<typeof setTimeout>;
  private backdropClicks?: Subscription;

  constructor() {
    const timer = setTimeout(() => this.addClass(ACTION_MENU_CLASS), 2000);
    this.dialogEvents = this.dialogService.subscribeDialogEvent(({ id, name, options }) => {
      if (id !== this.dialogId) return;
      if (name === 'onOpen') this.dialogLocalService?.initDialog(options);
      if (name !== 'onAnyCloseEvent') return;
      this.removeClass(ACTION_MENU_CLASS);
      this.dialogEvents.unsubscribe();
    });
    this.dialogEvents.add(() => clearTimeout(timer));
    this.destroyRef.onDestroy(() => this.unsubscribeCloseOutside());
  }

  /** The identifier under which the dialog is open. */
  get dialogId(): string {
    return this.modal?.id ?? (this.constructor as DialogClass).modalIdentifier ?? '';
  }

  getData(): D {
    return this.dialogService.getData<D, R>(this.dialogId)?.data as D;
  }

  /** Whether the dialog has begun to close: what its user did before is no longer wanted. */
  get isClosing(): boolean {
    return this.destroyRef.destroyed || this.modal?.isOpen() === false;
  }

  /** Sets what the opener will get; the dialog stays open. */
  setResult(value?: R): void {
    // By now the identifier may belong to the next dialog of this kind.
    if (this.destroyRef.destroyed) return;
    const record = this.dialogService.getData<D, R>(this.dialogId);
    if (record) record.result = value;
  }

  /** Sets the result and closes; without a result the opener takes it as dismissed. */
  answer(value?: R): void {
    if (this.destroyRef.destroyed) return;
    this.setResult(value);
    this.dialogService.closeDialog(this.dialogId);
  }

  /** Whether its user may go, by one of its controls or else by what can be a slip. A promise only where it asks. */
  mayClose(isMeant: boolean): boolean | Promise<boolean> {
    if (isMeant || !this.holdsWork()) return true;
    // What is on its way can't be discarded any more, and would be lost if it failed.
    return !this.modal?.isLocked && this.discards();
  }

  /** Whether its user would lose something by a slip. */
  protected holdsWork(): boolean {
    return !!this.modal?.typed.isLeft();
  }

  private async discards(): Promise<boolean> {
    const load = async () => (await import('./standard/vlm-destructive-dialog')).VlmDestructiveDialogComponent;
    const question = {
      header: 'Discard Changes?',
      preText: 'What you have entered here has not been saved.',
      cancelText: 'Keep Editing',
      destructiveText: 'Discard',
    };
    const customClass = this.modal?.options.customClass;
    return (await this.dialogService.ask(load, question, { customClass, backButtonIndex: 15 })) === true;
  }

  /** Whether a click on the backdrop may close the dialog. */
  closeAtBackdrop(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** Lets the dialog itself decide on backdrop clicks; it is opened with `dismissable` false. */
  subscribeCloseOutside(): void {
    this.backdropTimer = setTimeout(() => {
      this.backdropClicks = this.modal?.backdropClick$.subscribe(async () => {
        if ((await this.closeAtBackdrop()) && !this.preventClose) void this.modal?.leave();
      });
    }, 1000);
  }

  unsubscribeCloseOutside(): void {
    clearTimeout(this.backdropTimer);
    this.backdropClicks?.unsubscribe();
    this.dialogEvents.unsubscribe();
  }

  addClass(name: string): void {
    this.getModalElement()?.classList.add(name);
  }

  removeClass(name: string): void {
    this.getModalElement()?.classList.remove(name);
  }

  getModalElement(): HTMLElement | undefined {
    return this.dialogService.getModalSafe(this.dialogId)?.element;
  }
}
