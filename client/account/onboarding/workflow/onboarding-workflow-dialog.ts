import { Component, inject } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { OnboardingWorkflow } from './onboarding-workflow';
import { OnboardingWorkflowService } from './onboarding-workflow-service';

export interface OnboardingWorkflowData {
  /** Connects the number of a dashboard, which the state that is stored names. */
  connectMode?: boolean;
}

/** Sets up another number over the page that is open. */
@Component({
  selector: 'vlm-onboarding-workflow-dialog',
  imports: [OnboardingWorkflow, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data?.connectMode ? 'Connect Your Number' : 'Add a Dashboard'" />
    <vlm-dialog3-body>
      <vlm-onboarding-workflow addNumberMode [connectMode]="data?.connectMode" (onComplete)="answer()" />
    </vlm-dialog3-body>
  `,
  providers: [OnboardingWorkflowService],
})
export class OnboardingWorkflowDialogComponent extends DialogBase<OnboardingWorkflowData | undefined> {
  constructor() {
    super();
    const workflow = inject(OnboardingWorkflowService);
    // Whoever leaves begins anew next time.
    this.dialogLocalService?.subscribeClose(() => void workflow.update({ currentStep: 'close' }));
  }
}
