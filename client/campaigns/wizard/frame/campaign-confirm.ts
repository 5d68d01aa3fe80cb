/*
 * Sums up a filled request and turns the user's last click into a campaign. The kind of campaign
 * hands in its recipients as a line, its agreement as a flag and its creation as a function, so
 * this frame knows nothing of groups or lists. A click passes the agreement and the scheduled time
 * before the creation runs under the wizard's shared tracker. Success is told to the wizard, and
 * then the page of the new campaign opens.
 */
import { AsyncPipe } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { ComposeMedias } from '../../../composer/attachments/compose-medias';
import { VlmLinksFieldsPipe } from '../../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmSimpleMergeFieldsPipe } from '../../../composer/fields/pipes/vlm-simple-merge-fields-pipe';
import { sendToMany } from '../../../composer/group-messages/send-to-many';
import { estimateTexts } from '../../../composer/merge-data/merge-data-estimate';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { DashboardDatePipe } from '../../../session/time/dashboard-date-pipe';
import type { CampaignRequest } from '../campaign-request';
import { P2pCampaignWizardService } from '../campaign-wizard-service';
import type { CampaignStep } from './campaign-steps';

/** Shows what will go out, to how many and when, asks for what has to be agreed to, and creates the campaign. */
@Component({
  selector: 'vlm-campaign-confirm',
  imports: [
    AsyncPipe,
    ComposeMedias,
    DashboardDatePipe,
    NumberPipe,
    VlmLinksFieldsPipe,
    VlmSimpleMergeFieldsPipe,
    dialogParts,
  ],
  templateUrl: './campaign-confirm.html',
  styleUrls: ['../../../composer/group-messages/confirmation.scss', './campaign-confirm.scss'],
})
export class CampaignConfirm {
  readonly request = input.required<CampaignRequest>();
  /** In a line. */
  readonly recipients = input.required<string>();
  readonly contactsCaption = input('Total Contacts');
  /**
   * The asterisk points to a footnote that the kind of campaign puts inside this element.
   */
  readonly textsCaption = input('Total Texts*');
  /** Whether the user has agreed to all that stands inside this element. */
  readonly isAgreed = input.required<boolean>();
  /** Answers with the campaign's id. */
  readonly create = input.required<() => Promise<number>>();
  readonly onStep = output<CampaignStep>();

  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly navigationService = inject(NavigationService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly p2pCampaignWizardService = inject(P2pCampaignWizardService);
  protected readonly creating = this.p2pCampaignWizardService.creating;
  readonly isSubmitted = signal(false);
  /**
   * Texts for one recipient times the recipients: an estimate of 2 texts for 900 people shows
   * 1800. Since the estimate goes by the merge fields, the sum is approximate when there are any.
   */
  protected readonly totalTexts = computed(() => {
    const { messageToSend, mergeFields, mmsMedias, signatureText, totalRecipients } = this.request();
    const message = { text: messageToSend(), signature: signatureText(), hasMedia: mmsMedias().length > 0 };
    return estimateTexts(this.domainUtilsService, message, mergeFields()).texts * totalRecipients();
  });

  protected async next(): Promise<void> {
    const request = this.request();
    // Set before the agreement is looked at, so that the content can mark the boxes still unticked
    // after this click.
    this.isSubmitted.set(true);
    if (!this.isAgreed()) return;
    const time = request.scheduledTime();
    // The time was chosen a step earlier and may have run out since. Null means at once and skips
    // the check.
    if (time && time.getTime() < Date.now()) {
      this.vlmNotificationService.showError('The scheduled time has passed. Please choose another.');
      // Back to the step with the composer, where the schedule is set.
      this.onStep.emit('message');
      return;
    }
    // The id is wrapped in an object, so that the check for a result below rests on whether there
    // is one and not on the number. The request's doubt signal goes along with the call, and
    // mayClose of the wizard reads it later.
    const create = async () => ({ id: await sendToMany(this.create()(), request.isInDoubt) });
    const created = await this.creating.run('Error Sending Message', create, undefined, request.locationId);
    if (!created) return;
    // Comes before the navigation, and makes the wizard's dialog answer.
    this.p2pCampaignWizardService.notifyWizardState('action:message-sent');
    this.navigationService.navigateToP2pCampign(created.id);
  }
}
