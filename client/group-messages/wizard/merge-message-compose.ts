/*
 * Holds the current step in one signal that the step bar, the recipients, the error list and the
 * writing steps all read and change. The recipients are merely hidden on other steps, so the
 * ticked consent and the loaded sheet are still there when the user comes back. The error list is
 * built anew on each visit.
 */
import { Component, inject, input, signal } from '@angular/core';
import { VlmWizardSteps } from '../../composer/group-messages/vlm-wizard-steps';
import type { GroupMessageRequest } from './group-message-request';
import { GroupMessageWizardService } from './group-message-wizard-service';
import { MergeComposeRecipients } from './merge/merge-compose-recipients';
import { MergeDataErrors } from './merge/merge-data-errors';
import { WritingSteps } from './message/writing-steps';
import type { WizardStep } from './wizard-steps';
import { wizardSteps } from './wizard-steps';

/** The steps from the upload of a sheet to the sending of a text with its values. */
@Component({
  selector: 'vlm-merge-message-compose',
  imports: [MergeComposeRecipients, MergeDataErrors, VlmWizardSteps, WritingSteps],
  template: `
    <vlm-wizard-steps [attr.inert]="sending.busy() ? '' : null" [steps]="steps" [(step)]="step" />
    <vlm-merge-compose-recipients
      [hidden]="step() !== 'recipients'"
      [groupMessage]="groupMessage()"
      (onStep)="step.set($event)"
    />
    @if (step() === 'errors') {
      <vlm-merge-data-errors [groupMessage]="groupMessage()" (onStep)="step.set($event)" />
    }
    <vlm-gm-writing-steps [groupMessage]="groupMessage()" [(step)]="step" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MergeMessageCompose {
  readonly groupMessage = input.required<GroupMessageRequest>();
  /**
   * While a message is being sent, the step bar is made inert, so the user cannot change steps
   * with it.
   */
  protected readonly sending = inject(GroupMessageWizardService).sending;
  protected readonly steps = wizardSteps;
  /**
   * Starts at the upload; the children move it on through onStep or the two-way binding.
   */
  protected readonly step = signal<WizardStep>('recipients');
}
