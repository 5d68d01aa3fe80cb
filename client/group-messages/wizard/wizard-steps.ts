import type { WizardStepItem } from '../../composer/group-messages/vlm-wizard-steps';

/** The errors of a sheet belong to its recipients. */
export type WizardStep = 'recipients' | 'errors' | 'message' | 'scanner' | 'confirm';

export const wizardSteps: readonly WizardStepItem<WizardStep>[] = [
  { key: 'recipients', name: 'Recipients' },
  { key: 'message', name: 'Message' },
  { key: 'scanner', name: 'Check' },
  { key: 'confirm', name: 'Confirm' },
];
