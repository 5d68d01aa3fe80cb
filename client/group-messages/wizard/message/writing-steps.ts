/*
 * Shows the step that `step` names and moves on when a step emits the next one. The message step
 * is only hidden, which keeps its composer alive; the scan and the confirmation are created anew
 * each time and so start from the request as it then stands.
 */
import { Component, input, model } from '@angular/core';
import { ConfirmStep } from '../confirm/confirm-step';
import type { GroupMessageRequest } from '../group-message-request';
import { ContentScan } from '../scan/content-scan';
import type { WizardStep } from '../wizard-steps';
import { MessageStep } from './message-step';

/** The steps of both wizards once the recipients are known. What was written stays while another step shows. */
@Component({
  selector: 'vlm-gm-writing-steps',
  imports: [ConfirmStep, ContentScan, MessageStep],
  template: `
    <vlm-gm-message [hidden]="step() !== 'message'" [groupMessage]="groupMessage()" (onStep)="step.set($event)" />
    @if (step() === 'scanner') {
      <vlm-content-scan [groupMessage]="groupMessage()" (onStep)="step.set($event)" />
    } @else if (step() === 'confirm') {
      <vlm-gm-confirm [groupMessage]="groupMessage()" (onStep)="step.set($event)" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class WritingSteps {
  readonly groupMessage = input.required<GroupMessageRequest>();
  /**
   * Two-way, so the parent can choose the step as well as follow it.
   */
  readonly step = model.required<WizardStep>();
}
