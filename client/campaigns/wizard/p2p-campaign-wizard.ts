import { Component } from '@angular/core';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { CampaignWizardBase, campaignWizardProviders } from './campaign-wizard-base';
import { P2pCampaignCompose } from './p2p-campaign-compose';
import { P2pCampaignRequest } from './p2p-campaign-request';
import { P2pCampaignUploadSelectComponent } from './upload/campaign-upload-select';

/** Creates a campaign for groups and uploaded lists. It is opened with the id of a dashboard. */
@Component({
  selector: 'vlm-p2p-campaign-wizard',
  imports: [P2pCampaignCompose, P2pCampaignUploadSelectComponent, VlmContentSpinner, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-p2p-campaign-compose [hidden]="mode() !== 'compose'" [request]="request" />
    @if (mode() === 'upload-select') {
      <vlm-p2p-campaign-upload-select [request]="request" />
    }
    <vlm-content-spinner local [show]="isBusy()" />
  `,
  providers: campaignWizardProviders,
})
export class P2pCampaignWizardComponent extends CampaignWizardBase<number> {
  protected readonly request = new P2pCampaignRequest(this.getData());
  /** The steps stay as they are while a list is uploaded. */
  protected readonly mode = this.p2pCampaignWizardService.step;
}
