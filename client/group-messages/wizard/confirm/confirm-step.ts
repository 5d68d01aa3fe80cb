/*
 * Works out what a group message will cost in texts and hands it to the API once the user
 * confirms. `send` checks the time, runs `deliver` through the wizard's shared `sending` attempt,
 * and only after a success stamps the request and moves the wizard on to its sent screen. A new
 * message goes straight to the API. An edited one is first compared with a fresh copy from the
 * server, for which `toStored` brings three versions into one comparable form. Going back to the
 * writing is emitted as a step for the parent to follow.
 */
import { AsyncPipe } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import type { ScheduledGroupMessageDetail } from '../../../business/group-messages/group-message-records';
import { ComposeMedias } from '../../../composer/attachments/compose-medias';
import { VlmLinksFieldsPipe } from '../../../composer/fields/pipes/vlm-links-fields-pipe';
import { VlmMergeFieldsPipe } from '../../../composer/fields/pipes/vlm-merge-fields-pipe';
import { VlmReviewFieldsPipe } from '../../../composer/fields/pipes/vlm-review-fields-pipe';
import { VlmSimpleMergeFieldsPipe } from '../../../composer/fields/pipes/vlm-simple-merge-fields-pipe';
import { allContactsGroup } from '../../../composer/group-messages/all-contacts-group';
import { sendToMany } from '../../../composer/group-messages/send-to-many';
import { estimateTexts } from '../../../composer/merge-data/merge-data-estimate';
import type { StoredMessage } from '../../../composer/messages/unseen-changes';
import { UnseenChanges } from '../../../composer/messages/unseen-changes';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { TelPipe } from '../../../core/text/pipes/tel-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { readLatest } from '../../../kit/requests/latest';
import { DashboardClock } from '../../../session/time/dashboard-clock';
import { DashboardLocalDatePipe } from '../../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../../session/time/dashboard-local-time-pipe';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import type { WizardStep } from '../wizard-steps';

/** Shows what will go out, to how many and when, and sends it. */
@Component({
  selector: 'vlm-gm-confirm',
  imports: [
    AsyncPipe,
    ComposeMedias,
    DashboardLocalDatePipe,
    DashboardLocalTimePipe,
    NumberPipe,
    VlmLinksFieldsPipe,
    VlmMergeFieldsPipe,
    VlmReviewFieldsPipe,
    VlmSimpleMergeFieldsPipe,
    dialogParts,
  ],
  templateUrl: './confirm-step.html',
  styleUrl: '../../../composer/group-messages/confirmation.scss',
})
export class ConfirmStep {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  private readonly api = inject(GroupMessagesApiService);
  protected readonly dashboardClock = inject(DashboardClock);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  protected readonly sending = this.groupMessageWizardService.sending;
  private readonly telPipe = inject(TelPipe);
  private readonly unseenChanges = inject(UnseenChanges);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /**
   * Null and an id of 0 both mean that there is no signature, and give an empty text.
   */
  private readonly signature = computed(() => {
    const signature = this.groupMessage().signature();
    return signature?.id ? signature.signature : '';
  });
  /** Another user's, whose text only the server knows. */
  protected readonly hasUnknownSignature = computed(() => !!this.groupMessage().signature()?.id && !this.signature());
  /**
   * An empty part is dropped before joining, so no stray space is left: "Hello" without a
   * signature stays "Hello", and with "Bye" it becomes "Hello Bye".
   */
  protected readonly fullMessageToSend = computed(() =>
    [this.groupMessage().messageToSend(), this.signature()].filter(Boolean).join(' '),
  );
  /**
   * Texts for one recipient times the recipients: an estimate of 2 texts for 122 recipients gives
   * 244. Of the media only their presence counts, and a signature whose text is unknown enters as
   * an empty one.
   */
  protected readonly textsCount = computed(() => {
    const { mergeFields, messageToSend, mmsMedias, totalRecipients } = this.groupMessage();
    const message = { text: messageToSend(), signature: this.signature(), hasMedia: mmsMedias().length > 0 };
    return estimateTexts(this.domainUtilsService, message, mergeFields()).texts * totalRecipients();
  });

  protected goEditTab(): void {
    this.onStep.emit('message');
  }

  protected async send(): Promise<void> {
    const message = this.groupMessage();
    const time = message.scheduledTime();
    // Only a single sending is held to this. Without a time the message goes out at once, and a
    // recurring one may have a first time that lies in the past.
    if (time && !message.recurrence() && time.getTime() < Date.now()) {
      this.vlmNotificationService.showError('The scheduled time has passed. Please choose another.');
      this.goEditTab();
      return;
    }
    // Wrapped in a function, so that no request starts before `run` calls it. `isInDoubt` is
    // passed as the signal itself, not as its current value.
    const deliver = () => sendToMany(this.deliver(message), message.isInDoubt);
    // After a failure the user stays on this step, and `sentDateTime` remains unset.
    if (!(await this.sending.run('Error Sending Message', deliver))) return;
    message.sentDateTime.set(new Date());
    this.groupMessageWizardService.notifyWizardState('action:message-sent');
  }

  /**
   * Picks one of four API calls, by whether a stored message is under edit and whether it is a
   * merge message. A rejection at any point before the call means that nothing has been sent.
   */
  private async deliver(message: GroupMessageRequest): Promise<unknown> {
    const seen = message.stored();
    if (!seen) return message.isMerge ? this.api.sendGroupMergeMessage(message) : this.api.sendGroupMessage(message);
    // Read right before the edit, because the copy in `stored` may date from when the wizard was
    // opened.
    const latest = await readLatest(
      this.api.getScheduledGroupMessageDetail(seen.id),
      'It has been sent or cancelled meanwhile.',
    );
    // Set before the comparison: should that throw, the next try takes this copy as the one last
    // seen. The older copy lives on in `seen` for the comparison below.
    message.stored.set(latest);
    // In this order: what the user last saw, what the server holds now, and what it would hold
    // after this edit. The three go through the same mapping, so that they differ only where the
    // messages do.
    const [before, now, written] = [seen, latest, message.over(latest)].map((each) => this.toStored(message, each));
    // Its result is not used, so only a throw keeps the edit below from being sent.
    this.unseenChanges.refuse(before, now, written);
    return message.isMerge
      ? this.api.editGroupMergeMessage(seen.id, message)
      : this.api.editGroupMessage(seen.id, message);
  }

  /**
   * Takes just the location from the request; the rest comes from the given detail, which may be
   * any of the three versions.
   */
  private toStored({ locationId }: GroupMessageRequest, detail: ScheduledGroupMessageDetail): StoredMessage {
    const { groups, individualRecipients, recipientsListId, toEligibleContacts } = detail;
    // The phone number is the key, so a contact who was merely renamed still counts under the same
    // key.
    const people = individualRecipients.map(({ friendlyName, phoneNumber }) => ({
      key: phoneNumber,
      name: friendlyName || this.telPipe.transform(phoneNumber),
    }));
    // The detail tells of all contacts by a flag and not among its groups, so their group is put
    // back in front here.
    const chosen = [...(toEligibleContacts ? [allContactsGroup] : []), ...groups];
    // An uploaded list stands as a single recipient under its own id, in place of the groups and
    // people, so that another sheet shows up as another key.
    return {
      locationId,
      text: detail.message,
      signatureId: detail.signatureId,
      media: detail.mmsAttachments,
      recipients: recipientsListId
        ? [{ key: recipientsListId, name: `${people.length} people of an uploaded list` }]
        : [...chosen.map(({ id, name }) => ({ key: id, name })), ...people],
      excludedPhoneNumbers: detail.excludedPhoneNumbers,
      time: detail.scheduleDateTime,
      recurrence: detail.recurrence,
    };
  }
}
