/*
 * Loads a brand into an editable copy, or starts with an empty one, and stores it when the form is
 * submitted. The loaded record feeds the edited one, whose value the fields show and replace. A
 * save goes through the shared attempt, which supplies the busy state, and reads the brand again
 * before it posts. The dialog closes only after a save that succeeded.
 */
import { Component, inject, viewChild } from '@angular/core';
import { FormsModule, NgForm } from '@angular/forms';
import type { TenDlcCompanyDetails } from '@client/business/registration/tendlc-records';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '@client/kit/requests/attempt';
import { editedRecord } from '@client/kit/requests/edited-record';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { TendlcCompanyFields } from '@client/registration';
import { AdminAccountApiService } from './api/admin-account-api-service';

export interface BrandRegistrationData {
  accountId: number;
  /** None for a new brand. */
  tCRBrandId?: string;
}

/** Registers a company of an account with the carriers, or corrects it. Answers whether it was saved, if that was tried. */
@Component({
  selector: 'vlm-brand-registration-dialog',
  imports: [FormsModule, TendlcCompanyFields, VlmContentSpinner, VlmLoadFailed, dialogParts],
  template: `
    <vlm-dialog3-header [header]="(data.tCRBrandId ? 'Edit' : 'Create') + ' Brand'" />
    <form #form="ngForm" (ngSubmit)="submit()">
      <vlm-dialog3-body>
        @if (brand(); as details) {
          <vlm-tendlc-company-fields [details]="details" (detailsChange)="brand.set($event)" />
        } @else if (loading.hasFailed()) {
          <vlm-load-failed (onRetry)="loading.reload()">The brand could not be loaded.</vlm-load-failed>
        }
      </vlm-dialog3-body>
      <vlm-dialog3-footer
        primaryText="Save"
        [primaryDisabled]="!brand() || (form.submitted && form.invalid)"
        [primaryLoading]="saving.busy()"
      />
    </form>
    <vlm-content-spinner local [show]="loading.isLoading() || saving.busy()" />
  `,
  styleUrl: './registration-dialog.scss',
})
export class BrandRegistrationDialog extends DialogBase<BrandRegistrationData, Promise<boolean>> {
  private readonly adminAccountApiService = inject(AdminAccountApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * Undefined until the template has been drawn, hence the optional call in `submit`.
   */
  protected readonly form = viewChild(NgForm);

  protected readonly loading = loadedRecord({
    owner: () => this.data,
    load: () => this.load(),
    failure: 'There was error loading Account 10DLC company',
  });
  /**
   * Keeps what is typed apart from what was loaded. On a save, the changes are laid over a fresh
   * read, so fields that somebody else has filled in meanwhile survive.
   */
  private readonly edited = editedRecord(this.loading.value);
  protected readonly brand = this.edited.value;
  /**
   * Its `busy` drives both the button and the spinner.
   */
  protected readonly saving = attempt();
  /** A second try, after its answer was lost, makes nothing twice. */
  private readonly requestUid = crypto.randomUUID();

  protected async submit(): Promise<void> {
    // The button is disabled for an invalid form only once the form has been submitted. The first
    // press with invalid fields therefore gets this far and has to be stopped here.
    if (!this.brand() || this.form()?.invalid) return;
    // Nothing is sent yet: the attempt below runs this. `load` serves as the fresh read, and
    // `details` is that read with the edits applied.
    const save = () =>
      this.edited.save(
        () => this.load(),
        (details) =>
          this.adminAccountApiService.upsertTenDlcRegistration(this.data.accountId, details, this.requestUid),
      );
    const storing = this.saving.run('There was error save brand.', save);
    // Answered already now: it may be stored although the dialog is closed meanwhile, or after an answer that was lost.
    this.setResult(storing);
    // After a failure the dialog stays open with the entered values, ready for another try.
    if (!(await storing)) return;
    this.vlmNotificationService.showSuccess('Brand has been saved successfully.');
    // Closes the dialog. The promise has been fulfilled by now, so whoever opened it gets the
    // result without waiting.
    this.answer(storing);
  }

  private async load(): Promise<TenDlcCompanyDetails> {
    const { accountId, tCRBrandId } = this.data;
    return tCRBrandId ? this.adminAccountApiService.getTendlcCompany(accountId, tCRBrandId) : {};
  }
}
