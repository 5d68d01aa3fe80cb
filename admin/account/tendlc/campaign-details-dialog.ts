/*
 * Shows the registered details of one campaign, for reading only. The campaign is loaded by the
 * ids in the dialog's data, and the template follows the state of that load: details, a retry
 * after a failure, or the spinner. Nothing is edited, so there is no result to hand back and the
 * footer only closes. The minimum height leaves room for the spinner while there are no details
 * yet.
 */
import { Component, inject } from '@angular/core';
import { DialogBase } from '@client/kit/dialogs/dialog-base';
import { dialogParts } from '@client/kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { loadedRecord } from '@client/kit/requests/loaded-record';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { TendlcUsecaseDetails } from '@client/registration';
import { AdminAccountApiService } from './api/admin-account-api-service';

/** What a campaign has been registered with. */
@Component({
  selector: 'vlm-campaign-details-dialog',
  imports: [TendlcUsecaseDetails, VlmContentSpinner, VlmLoadFailed, dialogParts],
  template: `
    <vlm-dialog3-header header="Campaign Details" />
    <vlm-dialog3-body>
      <div class="vlm-admin-loading">
        @if (loading.value(); as details) {
          <vlm-tendlc-usecase-details [details]="details" />
        } @else if (loading.hasFailed()) {
          <vlm-load-failed (onRetry)="loading.reload()">The campaign could not be loaded.</vlm-load-failed>
        }
        <vlm-content-spinner local [show]="loading.isLoading()" />
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-footer dismissiveText="Close" />
  `,
  styles: `
    .vlm-admin-loading {
      position: relative;
      min-height: 160px;
    }
  `,
})
export class CampaignDetailsDialog extends DialogBase<{ accountId: number; campaignId: number }> {
  private readonly adminAccountApiService = inject(AdminAccountApiService);
  /**
   * `owner` names the campaign, and `load` gets that id handed in. The account id is read from the
   * data at the moment of the call.
   */
  protected readonly loading = loadedRecord({
    owner: () => this.data.campaignId,
    load: (campaignId) => this.adminAccountApiService.getTendlcUseCase(this.data.accountId, campaignId),
    failure: 'There was error loading Account 10DLC campaign',
  });
}
