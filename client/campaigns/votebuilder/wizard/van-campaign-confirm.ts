/*
 * Fills the shared confirmation frame for a VoteBuilder campaign and adds an opt-out notice when
 * the request has a stop message. Ticking the notice sets isUnderstand, from which isAgreed is
 * derived for the frame. The frame also receives the function that creates the campaign, and its
 * step events are passed on to the wizard.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { OptOutNotice } from '../../../composer/group-messages/opt-out-notice';
import { CampaignConfirm } from '../../wizard/frame/campaign-confirm';
import type { CampaignStep } from '../../wizard/frame/campaign-steps';
import { VotebuilderApiService } from '../api/votebuilder-api-service';
import type { VanCampaignRequest } from './van-campaign-request';

/** Has a campaign to a VoteBuilder list confirmed. */
@Component({
  selector: 'vlm-van-p2p-campaign-compose-confirm',
  imports: [CampaignConfirm, OptOutNotice],
  template: `
    <vlm-campaign-confirm
      #confirm
      contactsCaption="TOTAL CONTACTS"
      textsCaption="TOTAL TEXTS*"
      [request]="request()"
      [recipients]="request().vanListName"
      [isAgreed]="isAgreed()"
      [create]="create"
      (onStep)="onStep.emit($event)"
    >
      @if (request().stopMessage(); as stopMessage) {
        @let isError = confirm.isSubmitted() && !isUnderstand();
        <vlm-opt-out-notice
          cdkFocusInitial
          [stopMessage]="stopMessage"
          [text]="notice()"
          [addedLength]="1"
          [isError]="isError"
          [(isUnderstand)]="isUnderstand"
        >
          Once number verification completes, the total texts sent may be reduced. You will only be charged for messages
          sent to verified numbers.
        </vlm-opt-out-notice>
        @if (isError) {
          <p role="alert">Permission box need to be checked in order to proceed.</p>
        }
      }
    </vlm-campaign-confirm>
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-top: var(--space-3);
      color: var(--danger);
      font-size: var(--text-sm);
    }
  `,
})
export class VanCampaignConfirm {
  readonly request = input.required<VanCampaignRequest>();
  readonly onStep = output<CampaignStep>();

  private readonly votebuilderApiService = inject(VotebuilderApiService);

  /**
   * Starts unticked whenever this step is entered, since the wizard creates the component anew
   * each time.
   */
  protected readonly isUnderstand = signal(false);
  /**
   * Without a stop message there is no box to tick, so the agreement counts as given. With one,
   * this stays false until the box is ticked, and a submit before that brings up the error.
   */
  protected readonly isAgreed = computed(() => this.isUnderstand() || !this.request().stopMessage());
  protected readonly notice = computed(
    () =>
      `*I understand that each contact will receive a “${this.request().stopMessage()}” message the first time they receive a text.`,
  );

  /**
   * An arrow function, because the frame gets it as a value: a plain method handed over like this
   * would lose its "this". The request is read when the function is called.
   */
  protected readonly create = () => this.votebuilderApiService.createCampaign(this.request());
}
