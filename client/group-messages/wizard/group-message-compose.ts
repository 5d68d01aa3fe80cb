/*
 * Holds the current step in one signal that the step bar, the recipients and the writing steps
 * share, so a change in one of them moves the others. The recipients are merely hidden on other
 * steps, which keeps their component and its state alive.
 */
import { Component, inject, input, signal } from '@angular/core';
import { VlmWizardSteps } from '../../composer/group-messages/vlm-wizard-steps';
import type { GroupMessageRequest } from './group-message-request';
import { GroupMessageWizardService } from './group-message-wizard-service';
import { RecipientsStep } from './recipients/recipients-step';
import { WritingSteps } from './message/writing-steps';
import type { WizardStep } from './wizard-steps';
import { wizardSteps } from './wizard-steps';

/** The steps from the recipients to the sending of a group message. */
@Component({
  selector: 'vlm-group-message-compose',
  imports: [RecipientsStep, VlmWizardSteps, WritingSteps],
  template: `
    <vlm-wizard-steps [attr.inert]="sending.busy() ? '' : null" [steps]="steps" [(step)]="step" />
    <vlm-gm-recipients [hidden]="step() !== 'recipients'" [groupMessage]="groupMessage()" (onStep)="step.set($event)" />
    <vlm-gm-writing-steps [groupMessage]="groupMessage()" [(step)]="step" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class GroupMessageCompose {
  readonly groupMessage = input.required<GroupMessageRequest>();
  /**
   * Makes the step bar inert while a message is on its way, so that the user cannot change steps
   * through it.
   */
  protected readonly sending = inject(GroupMessageWizardService).sending;
  protected readonly steps = wizardSteps;
  protected readonly step = signal<WizardStep>('recipients');
}
