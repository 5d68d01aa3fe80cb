/*
 * Leads through the steps of a campaign's registration and stores the result for its brand. The
 * campaign is loaded together with the brand, gets its script, and goes into an editable copy that
 * the steps show and replace. The footer only moves the steps on or back, and the steps in turn
 * tell the dialog when to submit. A save loads everything again, lays the edits over it and posts
 * that. Only a save that succeeded closes the dialog.
 */
import { Component, inject, viewChild } from '@angular/core';
import { TenDlcMapService } from '@client/business/registration/tendlc-map-service';
import type { TenDlcUseCaseDetails } from '@client/business/registration/tendlc-records';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '@client/kit/requests/attempt';
import { editedRecord } from '@client/kit/requests/edited-record';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { TendlcUsecaseScriptService, TendlcUsecaseSteps } from '@client/registration';
import { AdminAccountApiService } from './api/admin-account-api-service';

export interface CampaignRegistrationData {
  accountId: number;
  /** The brand that texts under it. */
  tCRBrandId: string;
  /** None for a new campaign. */
  id?: number;
}

/** Tells the carriers what a brand texts for, or corrects it. Answers whether it was saved, if that was tried. */
@Component({
  selector: 'vlm-campaign-registration-dialog',
  imports: [TendlcUsecaseSteps, VlmContentSpinner, VlmLoadFailed, dialogParts],
  template: `
    <vlm-dialog3-header [header]="(data.id ? 'Edit' : 'Create') + ' Campaign'" />
    <vlm-dialog3-body>
      @if (campaign(); as details) {
        <vlm-tendlc-usecase-steps
          useCaseHeader="Select Use Case:"
          [details]="details"
          (detailsChange)="campaign.set($event)"
          (onSubmit)="submit()"
        />
      } @else if (loading.hasFailed()) {
        <vlm-load-failed (onRetry)="loading.reload()">The campaign could not be loaded.</vlm-load-failed>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="steps()?.isLast() ? 'Submit' : 'Next'"
      [primaryDisabled]="!steps() || steps()?.isBlocked()"
      [primaryLoading]="saving.busy()"
      [secondaryText]="(steps()?.step() ?? 1) > 1 ? 'Back' : null"
      (onSecondarySubmit)="steps()?.back()"
      (onSumbit)="steps()?.next()"
    />
    <vlm-content-spinner local [show]="loading.isLoading() || saving.busy()" />
  `,
  styleUrl: './registration-dialog.scss',
})
export class CampaignRegistrationDialog extends DialogBase<CampaignRegistrationData, Promise<boolean>> {
  private readonly adminAccountApiService = inject(AdminAccountApiService);
  private readonly tenDlcMapService = inject(TenDlcMapService);
  private readonly tendlcUsecaseScriptService = inject(TendlcUsecaseScriptService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /**
   * The steps are drawn only once a campaign is there, so this is undefined during the load and
   * after a failed one. The footer button is disabled for that time.
   */
  protected readonly steps = viewChild(TendlcUsecaseSteps);

  /**
   * A failed read of the brand counts as a failure too, because `load` needs both.
   */
  protected readonly loading = loadedRecord({
    owner: () => this.data,
    load: () => this.load(),
    failure: 'There was error loading Account 10DLC campaign',
  });
  /**
   * How edits and a fresh read are joined is left to the script service, which also adds the
   * script in `load`. The arrow function keeps `this` intact inside `withChanges`.
   */
  private readonly edited = editedRecord(this.loading.value, (...states) =>
    this.tendlcUsecaseScriptService.withChanges(...states),
  );
  protected readonly campaign = this.edited.value;
  protected readonly saving = attempt();
  /** A second try, after its answer was lost, makes nothing twice. */
  private readonly requestUid = crypto.randomUUID();

  /**
   * Called by the steps, not by the footer button, which only calls `next()`. The fields are not
   * checked here, so the steps must not emit before they are complete.
   */
  protected async submit(): Promise<void> {
    const { accountId, tCRBrandId } = this.data;
    // `details` is the campaign as read a moment ago with this dialog's changes on top, not simply
    // what the screen shows.
    const save = () =>
      this.edited.save(
        () => this.load(),
        (details) => this.adminAccountApiService.upsertTendlcUseCase(accountId, tCRBrandId, details, this.requestUid),
      );
    const storing = this.saving.run('There was error save campaign.', save);
    // Answered already now: it may be stored although the dialog is closed meanwhile, or after an answer that was lost.
    this.setResult(storing);
    // A failed save leaves the dialog open, with the steps and their values as they were.
    if (!(await storing)) return;
    this.vlmNotificationService.showSuccess('Campaign has been saved successfully.');
    // Closes the dialog with the same promise that was set as its result before.
    this.answer(storing);
  }

  /** What agents read out names the privacy policy of the brand, unless the campaign has its own. */
  private async load(): Promise<TenDlcUseCaseDetails> {
    const { accountId, tCRBrandId, id } = this.data;
    // Both are asked for at once, and one failure fails the whole load. A new campaign needs no
    // request of its own, so an empty one is mapped on the spot, but its brand is still read for
    // the privacy policy.
    const [details, brand] = await Promise.all([
      id
        ? this.adminAccountApiService.getTendlcUseCase(accountId, id)
        : this.tenDlcMapService.mapTendlcUseCaseDetails({}),
      this.adminAccountApiService.getTendlcCompany(accountId, tCRBrandId),
    ]);
    const privacyPolicyUrl = details.privacyPolicyUrl || brand.privacyPolicyUrl;
    // The script comes last because it needs the address chosen above. If neither has one, the
    // details keep what they came with.
    return this.tendlcUsecaseScriptService.withScript({
      ...details,
      ...(privacyPolicyUrl ? { privacyPolicyUrl } : {}),
    });
  }
}
