/*
 * Puts a section about the recipients into the shared message frame. The list was chosen before
 * the wizard opened, so its name and count are shown here but cannot be edited. A count of 1 reads
 * "1 contact" and 12,500 reads "12,500 total contacts"; with 0 that line is missing, and an alert
 * takes its place after a submit.
 */
import { Component, input, output } from '@angular/core';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { CampaignMessage } from '../../wizard/frame/campaign-message';
import type { CampaignStep } from '../../wizard/frame/campaign-steps';
import type { VanCampaignRequest } from './van-campaign-request';

/** Asks what the people on a VoteBuilder list are told. */
@Component({
  selector: 'vlm-van-p2p-campaign-compose-message',
  imports: [CampaignMessage, NumberPipe],
  template: `
    @let total = request().totalRecipients();
    <vlm-campaign-message #message [request]="request()" (onStep)="onStep.emit($event)">
      <h3>Recipients</h3>
      <p>VoteBuilder List: {{ request().vanListName }} ({{ total | vlmNumber }})</p>
      @if (total) {
        <p class="muted">{{ total | vlmNumber }} {{ total === 1 ? 'contact' : 'total contacts' }}</p>
      } @else if (message.isSubmitted()) {
        <p class="error" role="alert">You must specify at least one recipient</p>
      }
    </vlm-campaign-message>
  `,
  styles: `
    :host {
      display: contents;
    }

    h3 {
      margin: 0 0 var(--space-2);
      font-size: var(--text-md);
    }

    p {
      overflow-wrap: anywhere;

      &:last-of-type {
        margin-bottom: var(--space-5);
      }
    }

    .muted {
      color: var(--text-muted);
    }

    .error {
      color: var(--danger);
    }
  `,
})
export class VanCampaignMessage {
  /**
   * The wizard gives the same record to its other steps, so what is changed here shows up in the
   * confirmation.
   */
  readonly request = input.required<VanCampaignRequest>();
  readonly onStep = output<CampaignStep>();
}
