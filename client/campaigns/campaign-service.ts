/*
 * Runs the two dialogs that change campaigns and acts on their outcome. Once the wizard closes,
 * wizardClosed$ tells subscribers to load their lists anew. Ending asks for confirmation first,
 * then calls the API behind a spinner, and leaves the campaign's page only after success.
 */
import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { NavigationService } from '../core/navigation/navigation-service';
import { addressOf } from '../core/navigation/pages';
import { DialogService } from '../kit/dialogs/dialog-service';
import { VlmSpinnerService } from '../kit/dialogs/spinners/vlm-spinner-service';
import { attempt } from '../kit/requests/attempt';
import { PermissionsService } from '../session/permissions/permissions-service';
import { P2pCampaignsApiService } from './api/campaigns-api-service';
import { EndP2pCampaignDialogComponent } from './end-p2p-campaign-dialog';

/** Begins a campaign with its wizard, and ends one for good. */
@Service()
export class P2pCampaignService {
  private readonly dialogService = inject(DialogService);
  private readonly navigationService = inject(NavigationService);
  private readonly p2pCampaignsApiService = inject(P2pCampaignsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly vlmSpinnerService = inject(VlmSpinnerService);
  readonly ending = attempt('Manager');
  /** Also without an answer the server may have a new campaign. */
  readonly wizardClosed$ = new Subject<void>();

  async createCampaign(): Promise<void> {
    // Without a current dashboard or a manager's rights nothing opens, and wizardClosed$ stays
    // silent too.
    const locationId = this.permissionsService.currentLocationId;
    if (!locationId || !this.permissionsService.isManagerOf()) return;
    // The import sits inside the function, so the wizard's code is fetched only when the function
    // is called.
    const load = async () => (await import('./wizard/p2p-campaign-wizard')).P2pCampaignWizardComponent;
    await this.dialogService.ask(load, locationId, { size: 'xl' });
    this.wizardClosed$.next();
  }

  async endCampaignDialog(campaignId: number): Promise<void> {
    if (!(await this.dialogService.ask(EndP2pCampaignDialogComponent))) return;
    this.vlmSpinnerService.showContentSpinner(true);
    const isEnded = await this.ending.run('There was an error ending this campaign.', () =>
      this.p2pCampaignsApiService.endCampaign(campaignId),
    );
    this.vlmSpinnerService.showContentSpinner(false);
    // Looked up after the request, because the user may have gone elsewhere meanwhile; an earlier
    // check could pull them away from another page.
    const isStillHere = this.navigationService.isUserInThePath(addressOf('p2p-campaign', campaignId));
    if (isEnded && isStillHere) this.navigationService.navigateToP2pCampigns();
  }
}
