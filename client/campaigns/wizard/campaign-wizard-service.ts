import { Service } from '@angular/core';
import { WizardSteps } from '../../core/lifecycle/wizard-steps';
import { attempt } from '../../kit/requests/attempt';

/** Leads one wizard for campaigns from screen to screen. To cancel asks whether the campaign shall be given up. */
@Service({ autoProvided: false })
export class P2pCampaignWizardService extends WizardSteps<
  'compose' | 'upload-select',
  'cancel' | 'cancel-confirm' | 'message-sent'
> {
  /** The campaign can be neither changed nor given up meanwhile. */
  readonly creating = attempt('Manager');

  constructor() {
    super('compose', ['cancel', 'cancel-confirm', 'message-sent']);
  }
}
