/*
 * Adds to the general confirmation what a campaign to groups and lists needs: the line of
 * recipients, two boxes and the call that creates it. The boxes appear only if the location has a
 * stop message, and their ticks make up the agreement that the frame checks on a click. The frame
 * in turn tells through its isSubmitted when unticked boxes are to be marked as errors.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { OptOutNotice } from '../../composer/group-messages/opt-out-notice';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import { P2pCampaignsMapService } from '../api/campaigns-map-service';
import { CampaignConfirm } from './frame/campaign-confirm';
import type { CampaignStep } from './frame/campaign-steps';
import type { P2pCampaignRequest } from './p2p-campaign-request';

/** Has a campaign to groups and lists confirmed, with the user's word that these may be texted. */
@Component({
  selector: 'vlm-p2p-campaign-compose-confirm',
  imports: [CampaignConfirm, FormsModule, OptOutNotice, VlmCheckbox],
  template: `
    <vlm-campaign-confirm
      #confirm
      [request]="request()"
      [recipients]="recipientsStr()"
      [isAgreed]="isAgreed()"
      [create]="create"
      (onStep)="onStep.emit($event)"
    >
      @if (request().stopMessage(); as stopMessage) {
        @let isSubmitted = confirm.isSubmitted();
        <vlm-checkbox
          cdkFocusInitial
          class="permission"
          caption="I have permission to text each contact in this campaign."
          [isError]="isSubmitted && !hasPermission()"
          [(ngModel)]="hasPermission"
        />
        <vlm-opt-out-notice
          [stopMessage]="stopMessage"
          [text]="notice()"
          [isError]="isSubmitted && !isUnderstand()"
          [(isUnderstand)]="isUnderstand"
        />
        @if (isSubmitted && !isAgreed()) {
          <p class="error" role="alert">Both permissions boxes need to be checked in order to proceed</p>
        }
      }
    </vlm-campaign-confirm>
  `,
  styles: `
    :host {
      display: contents;
    }

    .permission {
      margin-bottom: var(--space-3);
      font-weight: 700;
    }

    .error {
      margin-top: var(--space-3);
      color: var(--danger);
      font-size: var(--text-sm);
    }
  `,
})
export class P2pCampaignConfirm {
  readonly request = input.required<P2pCampaignRequest>();
  readonly onStep = output<CampaignStep>();

  private readonly p2pCampaignsApiService = inject(P2pCampaignsApiService);
  private readonly p2pCampaignsMapService = inject(P2pCampaignsMapService);

  protected readonly hasPermission = signal(false);
  protected readonly isUnderstand = signal(false);
  /**
   * Without a stop message the boxes are not shown, so asking for their ticks would block the
   * campaign for good.
   */
  protected readonly isAgreed = computed(
    () => !this.request().stopMessage() || (this.hasPermission() && this.isUnderstand()),
  );
  /**
   * Lists go in as a number, groups by their names.
   */
  protected readonly recipientsStr = computed(() => {
    const names = this.request()
      .selectedGroups()
      .map(({ name }) => name);
    return this.p2pCampaignsMapService.calcRecipientsString(this.request().uploadedRecipients().length, names);
  });
  protected readonly notice = computed(() => {
    const understanding = `I understand that each contact will receive a “${this.request().stopMessage()}” message`;
    return this.request().mergeMode()
      ? '* This is based off the average character count in each merge field; number of texts is approximate. ' +
          `${understanding} the first time they receive a text.`
      : `*${understanding}.`;
  });

  /**
   * An arrow function, since it is handed to the frame and called there without this component.
   * The campaign is put together at each call, so a retry sends the request as it is then, under
   * the same unique identifier.
   */
  protected readonly create = () => this.p2pCampaignsApiService.createCampaign(this.request().toNewCampaign());
}
