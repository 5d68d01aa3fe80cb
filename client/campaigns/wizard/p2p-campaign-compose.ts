/*
 * Switches between the three steps of one request, each of which names the step to go to next.
 * Name and message are merely hidden, so what was typed or picked there survives a change of step.
 * The confirmation is built anew on each visit: it reads the request as it then stands, and its
 * ticks start empty.
 */
import { Component, inject, input, signal } from '@angular/core';
import { VlmWizardSteps } from '../../composer/group-messages/vlm-wizard-steps';
import { P2pCampaignWizardService } from './campaign-wizard-service';
import { CampaignName } from './frame/campaign-name';
import type { CampaignStep } from './frame/campaign-steps';
import { campaignSteps } from './frame/campaign-steps';
import { P2pCampaignConfirm } from './p2p-campaign-confirm';
import { P2pCampaignMessage } from './p2p-campaign-message';
import type { P2pCampaignRequest } from './p2p-campaign-request';

/** The steps from the name of a campaign to its creation. */
@Component({
  selector: 'vlm-p2p-campaign-compose',
  imports: [CampaignName, P2pCampaignConfirm, P2pCampaignMessage, VlmWizardSteps],
  template: `
    <vlm-wizard-steps [attr.inert]="creating.busy() ? '' : null" [steps]="steps" [(step)]="step" />
    <vlm-p2p-campaign-compose-name [hidden]="step() !== 'name'" [request]="request()" (onStep)="step.set($event)" />
    <vlm-p2p-campaign-compose-message
      [hidden]="step() !== 'message'"
      [request]="request()"
      (onStep)="step.set($event)"
    />
    @if (step() === 'confirm') {
      <vlm-p2p-campaign-compose-confirm [request]="request()" (onStep)="step.set($event)" />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class P2pCampaignCompose {
  readonly request = input.required<P2pCampaignRequest>();
  /**
   * The same tracker that the confirmation runs the creation with, so the step header is inert
   * until the server has answered.
   */
  protected readonly creating = inject(P2pCampaignWizardService).creating;
  protected readonly steps = campaignSteps;
  protected readonly step = signal<CampaignStep>('name');
}
