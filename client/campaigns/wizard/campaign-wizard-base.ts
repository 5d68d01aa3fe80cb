/*
 * Runs the beginning and the end of a campaign wizard's dialog, while a subclass supplies the
 * request. On init the location's stop message is fetched into that request, and the wizard counts
 * as busy until this has succeeded or failed. After that the wizard service leads: its actions
 * either ask the dialog to close or answer it. Whether the dialog may be left depends on the
 * creation that the same service tracks, and on the doubt noted in the request.
 */
import type { OnInit } from '@angular/core';
import { computed, Directive, inject, signal } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { composerProviders } from '../../composer/composer-providers';
import { leavingMany } from '../../composer/group-messages/send-to-many';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import type { CampaignRequest } from './campaign-request';
import { P2pCampaignWizardService } from './campaign-wizard-service';

/** Each wizard has its own, so that a second one knows nothing of the first. */
export const campaignWizardProviders = [P2pCampaignWizardService, composerProviders, LookupCacheService];

/** Stands in for a notice that could not be loaded. */
const usualStopMessage = 'Text STOP to opt out';

/** What the wizards for campaigns have in common: how they begin, and how they end. */
@Directive()
export abstract class CampaignWizardBase<Data> extends DialogBase<Data, never> implements OnInit {
  protected abstract readonly request: CampaignRequest;
  /**
   * Computed lazily, so the subclass has set its request by the first read. A name of "  Spring "
   * gives "New Campaign – Spring", with a no-break space after the dash; one of blanks gives the
   * bare title.
   */
  protected readonly header = computed(() => {
    const name = this.request.name().trim();
    return name ? `New Campaign –\u00a0${name}` : 'New Campaign';
  });
  private readonly isLoading = signal(true);
  protected readonly isBusy = computed(() => this.isLoading() || this.p2pCampaignWizardService.creating.busy());

  private readonly lookupApiService = inject(LookupApiService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly p2pCampaignWizardService = inject(P2pCampaignWizardService);
  protected readonly subscriptions = unsubscribeAll();

  constructor() {
    super();
    const bus = this.p2pCampaignWizardService;
    this.subscriptions['end'] = bus.subscribeWizardState(({ action }) => {
      // A plain cancel goes through closeDialog, while a confirmed cancel and a sent campaign
      // answer the dialog directly.
      if (action === 'action:cancel') void this.dialogLocalService?.closeDialog();
      else if (action === 'action:cancel-confirm' || action === 'action:message-sent') this.answer();
    });
  }

  /**
   * Not done in the constructor, because the subclass's fields, the request among them, are set
   * only after the base constructor has run.
   */
  ngOnInit(): void {
    void this.loadStopMessage();
  }

  private async loadStopMessage(): Promise<void> {
    const { locationId, stopMessage } = this.request;
    try {
      stopMessage.set((await this.lookupApiService.getStopMessage(locationId)) ?? '');
    } catch (error) {
      stopMessage.set(usualStopMessage);
      this.vlmNotificationService.showFailure('There was error loading location stop message.', error);
    }
    // Reached after a failure too, and only once the stop message is set: the confirmation takes
    // an empty one to mean that nothing has to be agreed to.
    this.isLoading.set(false);
  }

  override mayClose(): boolean | Promise<boolean> {
    // Whoever left while it is being created would not hear of the campaign.
    if (this.p2pCampaignWizardService.creating.busy()) return false;
    // With the outcome unknown, the question below would promise to delete a campaign that the
    // server may already have.
    if (this.request.isInDoubt()) return this.standardDialogService.showDestructiveDialog(leavingMany);
    return this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Campaign?',
      preText: 'This  will permanently delete the campaign and all of its associated data:',
      destructiveText: 'Cancel Campaign',
    });
  }
}
