/*
 * Runs the two actions that put a dialog before the user. To create a campaign it checks the
 * current dashboard and its right to send, then opens the wizard. To disconnect it asks for
 * confirmation, deletes through the API service and answers with a boolean, from which the caller
 * updates its own state.
 */
import { inject, Service } from '@angular/core';
import { IntegrationsService } from '../../integrations';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { attempt } from '../../kit/requests/attempt';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { canSendCampaigns } from '../lists/campaign-gate';
import { P2pNotHighVolumeDialogComponent } from '../lists/campaign-gate-dialog';
import { VotebuilderApiService } from './api/votebuilder-api-service';
import type { VanList } from './van-list';

/** Texts the people on a VoteBuilder list, and ends the connection with VoteBuilder. */
@Service()
export class VotebuilderService {
  private readonly dialogService = inject(DialogService);
  private readonly integrationsService = inject(IntegrationsService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly votebuilderApiService = inject(VotebuilderApiService);

  readonly deleting = attempt('Manager');

  /** The campaign is sent from the current dashboard. */
  async createCampaign(vanList: VanList): Promise<void> {
    const phoneNumberId = this.permissionsService.currentLocationId;
    // Without a current dashboard there is nothing to send from, so the call ends silently.
    if (!phoneNumberId) return;
    // Checked before the wizard opens, so that nobody fills in a campaign that the dashboard
    // cannot send.
    if (!canSendCampaigns(this.permissionsService)) {
      await this.dialogService.ask(P2pNotHighVolumeDialogComponent);
      return;
    }
    // The wizard is imported when this function is called, which keeps its code from loading along
    // with the page.
    const load = async () => (await import('./wizard/van-campaign-wizard')).VanP2pCampaignWizardComponent;
    // The wizard receives these two values as its data. The dashboard is fixed at this point:
    // switching to another one later does not change the sender.
    await this.dialogService.ask(load, { phoneNumberId, vanList }, { size: 'xl' });
  }

  /** Answers whether the integration is gone. */
  async disconnect(): Promise<boolean> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete VoteBuilder integration?',
      preText: 'Once this integration is deleted, VoteBuilder lists will no longer be available.',
      postText: 'You may reconnect this integration at any time.',
      destructiveText: 'Delete integration',
    });
    if (!isConfirmed) return false;
    const isDeleted = await this.deleting.run('There was error delete integration.', () =>
      this.votebuilderApiService.deleteIntegration(),
    );
    // After a failed deletion the integration counts as still there, and no message about success
    // appears.
    if (!isDeleted) return false;
    // Not awaited, so the caller learns of the deletion at once and need not wait for the message
    // to be closed.
    void this.integrationsService.showMessage({
      crmIconClass: 'votebuilder-icon vlm-large-icon vlm-mr10 vlm-integration-icon',
      messageClass: 'message-text-font20',
      messageBold: 'The VoteBuilder integration has been deleted.',
      cancelText: 'Close',
    });
    return true;
  }
}
