/*
 * Lists the brands of the current account with their campaigns, and opens the dialogs that create,
 * edit, show or delete them. The account id signal owns the list, so a change of account loads
 * other brands. Each action reads that id first and does nothing while there is none. After a
 * dialog has answered, or a deletion has been tried, both the list and the account overview are
 * loaded again.
 */
import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { StandardDialog2Service } from '@client/kit/dialogs/black/standard-dialog2-service';
import { VlmBlackDetailsDialog } from '@client/kit/dialogs/black/vlm-black-details-dialog';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import { DialogService } from '@client/kit/dialogs/dialog-service';
import { VlmNotificationService } from '@client/kit/dialogs/toasts/vlm-notification-service';
import { VlmDialog } from '@client/kit/dialogs/vlm-dialog';
import { VlmSquareSwitcher } from '@client/kit/inputs/switches/vlm-square-switcher';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { wholeList } from '@client/kit/lists/whole-list';
import { VlmButtonMenuPanel } from '@client/kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '@client/kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '@client/kit/popups/vlm-items-slot';
import { attempt } from '@client/kit/requests/attempt';
import { VlmAdminList } from '../../core/list/vlm-admin-list';
import { AdminAccountService } from '../admin-account-service';
import type { AdminTenDlcCampaign } from './admin-tendlc-records';
import { notSubmittedId } from './admin-tendlc-records';
import { AdminAccountApiService } from './api/admin-account-api-service';

/**
 * Shared by the brand and campaign dialogs that open from here; as const keeps size the literal
 * 'l' instead of any string.
 */
const dark = { customClass: 'vlm-black-dialog-theme', backButtonIndex: 15, size: 'l' } as const;

/** How far an account is registered with the carriers: its brands, and the campaigns under each. */
@Component({
  selector: 'vlm-admin-account-tendlc',
  imports: [
    FormsModule,
    LocalDatePipe,
    VlmAdminList,
    VlmBlackDetailsDialog,
    VlmButton2,
    VlmButtonMenuPanel,
    VlmDialog,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
    VlmItemCancel,
    VlmItemsSlot,
    VlmSquareSwitcher,
  ],
  templateUrl: './admin-carrier-registration-tab.html',
  styleUrl: './admin-carrier-registration-tab.scss',
})
export class AdminCarrierRegistrationTab {
  private readonly adminAccountService = inject(AdminAccountService);
  private readonly adminAccountApiService = inject(AdminAccountApiService);
  private readonly dialogService = inject(DialogService);
  private readonly standardDialog2Service = inject(StandardDialog2Service);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly notSubmittedId = notSubmittedId;
  /**
   * closeBrandDetails closes the details dialog by this id, so the template has to declare the
   * dialog under the same one.
   */
  protected readonly brandDetailsId = 'admin-tendlc-brand';
  protected readonly account = this.adminAccountService.accountOverview;
  protected readonly deleting = attempt();
  /**
   * Without a start or compareTexts, the list keeps the defaults of wholeList for order and page
   * size.
   */
  protected readonly brands = wholeList({
    owner: this.adminAccountService.accountId,
    load: (accountId) => this.adminAccountApiService.getTenDlcBrands(accountId),
    failure: 'There was error loading Account 10DLC brands',
  });

  protected updateExempt(isExempt: boolean): void {
    this.adminAccountService.changeTenDlcExempt(isExempt);
  }

  protected closeBrandDetails(): void {
    this.dialogService.closeDialog(this.brandDetailsId);
  }

  /** Opens a brand, or a new one. */
  protected async editBrand(tCRBrandId?: string): Promise<void> {
    const accountId = this.adminAccountService.accountId();
    if (accountId === undefined) return;
    // An undefined tCRBrandId stands for a new brand. The account id was read before the dialog
    // opened, so the dialog keeps to that account.
    const isSaved = await this.dialogService.ask(
      async () => (await import('./brand-registration-dialog')).BrandRegistrationDialog,
      { accountId, tCRBrandId },
      dark,
    );
    // Undefined means that the dialog was dismissed. Any other answer reloads, whatever its value.
    if (isSaved !== undefined) this.reload();
  }

  /** Edits a campaign, in spite of the name by which its row calls this. */
  protected async upsertCompany(campaignId: number): Promise<void> {
    // The row passes just the campaign's number, but the dialog needs its brand too, so the brand
    // is looked up among the rows. For campaign 11 under brand 'B-1' this calls
    // editCampaign('B-1', 11). If no row holds the campaign, nothing opens.
    const brand = this.brands.rows().find(({ campaigns }) => campaigns.some((each) => each.campaignId === campaignId));
    if (brand) await this.editCampaign(brand.id, campaignId);
  }

  /** Opens a campaign of a brand, or a new one. */
  protected async editCampaign(tCRBrandId: string, id?: number): Promise<void> {
    // Here id is the campaign's number, campaignId, and not the campaign's own text id; leaving it
    // out opens an empty registration under the brand.
    const accountId = this.adminAccountService.accountId();
    if (accountId === undefined) return;
    const isSaved = await this.dialogService.ask(
      async () => (await import('./campaign-registration-dialog')).CampaignRegistrationDialog,
      { accountId, tCRBrandId, id },
      dark,
    );
    if (isSaved !== undefined) this.reload();
  }

  protected async showCampaign({ campaignId }: AdminTenDlcCampaign): Promise<void> {
    const accountId = this.adminAccountService.accountId();
    if (accountId === undefined) return;
    // This dialog shows a campaign without an answer that matters here, so nothing is reloaded
    // after it.
    await this.dialogService.ask(
      async () => (await import('./campaign-details-dialog')).CampaignDetailsDialog,
      { accountId, campaignId },
      dark,
    );
  }

  protected async deleteCampaign({ campaignId, useCase }: AdminTenDlcCampaign): Promise<void> {
    const accountId = this.adminAccountService.accountId();
    if (accountId === undefined) return;
    // The overview loads apart from the brands and may not be there yet, hence the general wording
    // as a fallback.
    const companyName = this.account()?.companyName ?? 'this account';
    const isConfirmed = await this.standardDialog2Service.confirmDangerAction({
      header: 'Delete Campaign',
      text: `Carriers will no longer deliver what ${companyName} texts under “${useCase}”. This can't be undone.`,
      confirmText: 'Delete Campaign',
      cancelText: 'Cancel',
    });
    if (!isConfirmed) return;
    // Uses the account id read before the question, so a switch of account in the meantime does
    // not redirect the deletion.
    const send = () => this.adminAccountApiService.deleteTendlcCampaign(accountId, campaignId);
    if (await this.deleting.run('There was error delete campaign.', send, campaignId)) {
      this.vlmNotificationService.showSuccess('Campaign has been deleted successfully.');
    }
    // Runs after a failure as well, so the list shows what is stored then. A question that was not
    // confirmed has returned before this.
    this.reload();
  }

  private reload(): void {
    this.brands.reload();
    // Its overview says whether the registration is complete.
    this.adminAccountService.reloadAccount();
  }
}
