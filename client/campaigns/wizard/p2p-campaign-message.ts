/*
 * Places the choice of recipients above the composer of the general message step, and passes on
 * that step's isSubmitted, so that the recipients learn of a first try to go on at the same time
 * as the message does.
 */
import { Component, input, output } from '@angular/core';
import { CampaignMessage } from './frame/campaign-message';
import type { CampaignStep } from './frame/campaign-steps';
import { CampaignRecipients } from './campaign-recipients';
import type { P2pCampaignRequest } from './p2p-campaign-request';

/** Asks who gets the campaign, and what it says. */
@Component({
  selector: 'vlm-p2p-campaign-compose-message',
  imports: [CampaignMessage, CampaignRecipients],
  template: `
    <vlm-campaign-message #message [request]="request()" (onStep)="onStep.emit($event)">
      <vlm-campaign-recipients [request]="request()" [isSubmitted]="message.isSubmitted()" />
    </vlm-campaign-message>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class P2pCampaignMessage {
  readonly request = input.required<P2pCampaignRequest>();
  readonly onStep = output<CampaignStep>();
}
