import type { WizardStepItem } from '../../../composer/group-messages/vlm-wizard-steps';

export type CampaignStep = 'name' | 'message' | 'confirm';

/** The way to the message is open from the start; only the message itself leads to the confirmation. */
export const campaignSteps: readonly WizardStepItem<CampaignStep>[] = [
  { key: 'name', name: 'NAME' },
  { key: 'message', name: 'MESSAGE', isFree: true },
  { key: 'confirm', name: 'CONFIRMATION', shortName: 'CONFIRM' },
];
