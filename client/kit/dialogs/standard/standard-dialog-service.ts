/*
 * Gathers the arguments of a call into the data object of one dialog component and passes both to
 * DialogService through a single private helper. The component's answer comes back the same way,
 * and most methods reduce it to a boolean by comparing it with true, so that undefined and false
 * both read as a refusal. Methods that take a ready data object hand on that very object, and some
 * dialogs write default labels into it.
 */
import { inject, Service } from '@angular/core';
import type { DialogClass } from '../dialog-records';
import { DialogService } from '../dialog-service';
import type { RangeData, RangeResult } from './range-dialog-base';
import { VlmConfirmActionDialogComponent } from './vlm-confirm-action-dialog';
import type { Confirm3Data } from './vlm-confirm3-dialog';
import { VlmConfirm3DialogComponent } from './vlm-confirm3-dialog';
import type { DestructiveData } from './vlm-destructive-dialog';
import { VlmDestructiveDialogComponent } from './vlm-destructive-dialog';
import { VlmFailHeaderlessDialogComponent } from './vlm-fail-headerless-dialog';
import { VlmInfoDialogComponent } from './vlm-info-dialog';
import { VlmInfoFullGrayDialogComponent } from './vlm-info-full-gray-dialog';
import type { MainDialog2InfoData } from './vlm-main-dialog2-info';
import { VlmMainDialog2InfoComponent } from './vlm-main-dialog2-info';
import { VlmSuccessHeaderlessDialogComponent } from './vlm-success-headerless-dialog';
import type { WarningChangesData, WarningChangesResult } from './warning-changes-dialog';
import { WarningChangesDialogComponent } from './warning-changes-dialog';

/**
 * The questions and notices that screens need most, each with one call that settles when its dialog has closed. The
 * last argument adds classes to the dialog. A dialog that is dismissed answers false, or nothing. The ranges come with
 * the date and time pickers, so these two are loaded when they are first asked for.
 */
@Service()
export class StandardDialogService {
  private readonly dialogService = inject(DialogService);

  async mainDialog2Info(data: MainDialog2InfoData, customClass?: string): Promise<boolean> {
    return (await this.show(VlmMainDialog2InfoComponent, data, customClass)) === true;
  }

  /**
   * True means that the user followed the link, which appears only when both hint2 and link are
   * non-empty. The button with tryText closes without a value and so gives false, just as a
   * dismissal does. The icon is a string of CSS classes here.
   */
  async failHeaderlessBack(
    header: string,
    hint: string,
    errorMessage1: string,
    errorMessage2: string,
    tryText: string,
    hint2: string,
    link: string,
    icon?: string,
    customClass?: string,
  ): Promise<boolean> {
    const data = { header, hint, errorMessage1, errorMessage2, tryText, hint2, link, icon };
    return (await this.show(VlmFailHeaderlessDialogComponent, data, customClass)) === true;
  }

  /**
   * There is nothing to decide, so the dialog's result is dropped. An empty cancelText is shown as
   * 'Okay'.
   */
  async infoFullGrayDialog(
    header: string,
    text: string,
    cancelText: string,
    customClass?: string,
    iconClass?: string,
  ): Promise<void> {
    const data = { header, text, cancelText, iconClass };
    await this.show(VlmInfoFullGrayDialogComponent, data, customClass);
  }

  /**
   * True comes from the button with actionText; backText labels the one that refuses. An empty
   * text2 or item leaves its paragraph out.
   */
  async confirmAction(
    header: string,
    text: string,
    text2: string,
    actionText: string,
    backText: string,
    item: string,
    customClass?: string,
  ): Promise<boolean> {
    const data = { header, text, text2, actionText, backText, item };
    return (await this.show(VlmConfirmActionDialogComponent, data, customClass)) === true;
  }

  async showInfo(header: string, message: string, customClass?: string): Promise<boolean> {
    return (await this.show(VlmInfoDialogComponent, { header, message }, customClass)) === true;
  }

  /** Asks what to do with unsaved changes; without an answer the user stays. */
  showWarningChanges(data: WarningChangesData, customClass?: string): Promise<WarningChangesResult | undefined> {
    return this.show(WarningChangesDialogComponent, data, customClass);
  }

  /**
   * Unlike in failHeaderlessBack, the icon is the address of a picture. An empty one leaves the
   * picture out, and an empty closeText becomes 'Close window'.
   */
  async showSuccessHeaderlessBack(
    header: string,
    message: string,
    icon: string,
    closeText: string,
    customClass?: string,
  ): Promise<boolean> {
    const data = { header, message, icon, closeText };
    return (await this.show(VlmSuccessHeaderlessDialogComponent, data, customClass)) === true;
  }

  /**
   * Resolves to undefined when the dialog is dismissed. Saving needs time1 to be before time2;
   * equal times are not accepted.
   */
  async timeRangeGrayDialog(
    header: string,
    time1Name: string,
    time2Name: string,
    time1: Date,
    time2: Date,
    customClass?: string,
  ): Promise<RangeResult | undefined> {
    // Passed on uncalled, so the import starts when the dialog service calls it. A static import
    // of the component would pull the pickers into the code that loads with this service.
    const load = async () => (await import('./vlm-time-range-dialog')).VlmTimeRangeDialogComponent;
    const data: RangeData = { header, time1Name, time2Name, time1, time2 };
    return this.show(load, data, customClass);
  }

  /**
   * Resolves to undefined when the dialog is dismissed. In contrast to the times, both dates may
   * be the same day.
   */
  async dateRangeGrayDialog(
    header: string,
    time1Name: string,
    time2Name: string,
    time1: Date,
    time2: Date,
    customClass?: string,
  ): Promise<RangeResult | undefined> {
    const load = async () => (await import('./vlm-date-range-dialog')).VlmDateRangeDialogComponent;
    const data: RangeData = { header, time1Name, time2Name, time1, time2 };
    // Passes its own backButtonIndex, 10, where the other dialogs take the default of 15.
    return this.show(load, data, customClass, 10);
  }

  /**
   * Missing or empty labels are filled in on the caller's object, so one that is reused for a
   * second call already carries them.
   */
  async showDestructiveDialog(data: DestructiveData, customClass?: string): Promise<boolean> {
    return (await this.show(VlmDestructiveDialogComponent, data, customClass)) === true;
  }

  /**
   * A cancelText of null asks for a dialog without a dismissive button, while an empty or missing
   * one gives 'Cancel'.
   */
  async showConfirm3Dialog(data: Confirm3Data, customClass?: string): Promise<boolean> {
    return (await this.show(VlmConfirm3DialogComponent, data, customClass)) === true;
  }

  /**
   * Takes either a component class or a function that loads one. The type parameters tie the data
   * and the answer to the component, so a wrong data object fails to compile.
   */
  private show<D, R>(
    dialog: DialogClass<D, R> | (() => Promise<DialogClass<D, R>>),
    data: D,
    customClass?: string,
    backButtonIndex = 15,
  ): Promise<R | undefined> {
    return this.dialogService.ask(dialog, data, { customClass, backButtonIndex });
  }
}
