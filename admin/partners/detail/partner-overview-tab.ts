/*
 * Shows the id, sign-up date and status of a partner in read-only fields. The data comes from the
 * record that AdminPartnerPage has loaded, so opening this tab sends no request of its own. Until
 * the record is there, the optional chaining leaves the fields without values, and the failure
 * message or the spinner appears below them.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmContentSpinner } from '@client/kit/dialogs/spinners/vlm-content-spinner';
import { VlmBlackInput } from '@client/kit/inputs/black/vlm-black-input';
import { VlmLoadFailed } from '@client/kit/requests/vlm-load-failed';
import { AdminPartnerPage } from './admin-partner-page';

@Component({
  selector: 'vlm-partner-overview-tab',
  imports: [FormsModule, LocalDatePipe, VlmBlackInput, VlmContentSpinner, VlmLoadFailed],
  template: `
    @let partner = overview.value();
    <div class="vlm-admin-fields">
      <vlm-black-input readonly label="ID" [ngModel]="partner?.id" />
      <vlm-black-input readonly label="Sign Up Date" [ngModel]="partner?.signUpDate | vlmLocalDate: 'MM/dd/yyyy'" />
      <vlm-black-input readonly label="Status" [ngModel]="partner?.status" />
    </div>
    @if (overview.hasFailed()) {
      <vlm-load-failed (onRetry)="overview.reload()">This partner could not be loaded.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="overview.isLoading()" />
  `,
  styleUrl: './partner-fields.scss',
})
export class PartnerOverviewTab {
  /**
   * Works just for a component inside AdminPartnerPage, since injection fails anywhere else. A
   * reload from here also renews what the heading and the contact tab show.
   */
  protected readonly overview = inject(AdminPartnerPage).overview;
}
