/*
 * Leads through name, message and confirmation, with one request shared by the steps. The step
 * signal decides which of them is seen, and both the step bar and the steps write it. Name and
 * message are merely hidden, so they keep their state as the user moves about, while the
 * confirmation is created on entry and destroyed on leaving. The step bar is inert while the
 * campaign is being created.
 */
import { Component, signal } from '@angular/core';
import { VlmWizardSteps } from '../../../composer/group-messages/vlm-wizard-steps';
import { VlmDialog3Header } from '../../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { CampaignWizardBase, campaignWizardProviders } from '../../wizard/campaign-wizard-base';
import { CampaignName } from '../../wizard/frame/campaign-name';
import type { CampaignStep } from '../../wizard/frame/campaign-steps';
import { campaignSteps } from '../../wizard/frame/campaign-steps';
import type { VanList } from '../van-list';
import { VanCampaignConfirm } from './van-campaign-confirm';
import { VanCampaignMessage } from './van-campaign-message';
import { VanCampaignRequest } from './van-campaign-request';

/**
 * What VotebuilderService passes along when it opens this dialog.
 */
interface VanCampaignData {
  /** The id of the dashboard that sends the campaign. */
  phoneNumberId: LocationId;
  vanList: VanList;
}

/** Creates a campaign for the people on a VoteBuilder list. */
@Component({
  selector: 'vlm-van-p2p-campaign-wizard',
  imports: [CampaignName, VanCampaignConfirm, VanCampaignMessage, VlmContentSpinner, VlmDialog3Header, VlmWizardSteps],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-wizard-steps
      [attr.inert]="p2pCampaignWizardService.creating.busy() ? '' : null"
      [steps]="steps"
      [(step)]="step"
    />
    <vlm-p2p-campaign-compose-name [hidden]="step() !== 'name'" [request]="request" (onStep)="step.set($event)" />
    <vlm-van-p2p-campaign-compose-message
      [hidden]="step() !== 'message'"
      [request]="request"
      (onStep)="step.set($event)"
    />
    @if (step() === 'confirm') {
      <vlm-van-p2p-campaign-compose-confirm [request]="request" (onStep)="step.set($event)" />
    }
    <vlm-content-spinner local [show]="isBusy()" />
  `,
  providers: campaignWizardProviders,
})
export class VanP2pCampaignWizardComponent extends CampaignWizardBase<VanCampaignData> {
  /**
   * Built once per dialog, so the entries last as long as it is open. The data comes from the base
   * class, whose fields are set before those of this class.
   */
  protected readonly request = new VanCampaignRequest(this.data.phoneNumberId, this.data.vanList);
  protected readonly steps = campaignSteps;
  protected readonly step = signal<CampaignStep>('name');
}
