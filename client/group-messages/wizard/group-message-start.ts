/*
 * Fills the request of a wizard that has just opened and leaves the initial text to the composer's
 * service. Recipients already at hand are added first; then the lookups run side by side, each
 * reporting its own failure, so that one of them cannot hold up the rest. A scheduled message
 * under edit is copied into the request as well, with its sheet for a merge message and with its
 * groups and single numbers otherwise.
 */
import { inject, Service } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import { allContactsGroup } from '../../composer/group-messages/all-contacts-group';
import type { GroupMessageWizardParameters } from '../../composer/group-messages/group-message-wizards';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { ScheduledGroupMessageDetail } from '../../business/group-messages/group-message-records';
import type { GroupMessageRequest } from './group-message-request';
import { MessageRecipients } from './message-recipients';

/** Gives a new wizard what its steps need, and what it was opened for. */
@Service({ autoProvided: false })
export class GroupMessageStart {
  private readonly composeMessageService = inject(ComposeMessageService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly messageRecipients = inject(MessageRecipients);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** Ends when everything is there, or has failed. */
  async load(request: GroupMessageRequest, parameters: GroupMessageWizardParameters): Promise<void> {
    const { editMessage, groupId, message, recipients = [], srcGroupMessageId } = parameters;
    this.messageRecipients.add(request, recipients);
    // The composer comes later, with the message step, and finds this then.
    if (message) this.composeMessageService.setInitialMessage({ message });
    // The promises in this list are already running; `Promise.all` below only waits for them.
    const loads = [this.tell('There was error loading location stop message.', () => this.loadStopMessage(request))];
    // A merge message goes to the rows of its sheet, so it has no use for groups.
    if (!request.isMerge) {
      loads.push(this.tell('There was error loading groups.', () => this.loadGroups(request, groupId)));
    }
    if (srcGroupMessageId) {
      loads.push(this.tell('There was error loading contacts.', () => this.addFrom(request, srcGroupMessageId)));
    }
    // Up to the recount this runs without a pause, so the stored recipients are in the request
    // before any answer to the lookups above is handled.
    if (editMessage) loads.push(this.edit(request, editMessage));
    await Promise.all(loads);
  }

  /**
   * Turns a failure into a notification and then resolves, which keeps `Promise.all` from
   * rejecting early. Taking a function lets it catch an error thrown before there is a promise,
   * too.
   */
  private async tell(headline: string, load: () => Promise<unknown>): Promise<void> {
    try {
      await load();
    } catch (error) {
      this.vlmNotificationService.showFailure(headline, error);
    }
  }

  private async loadStopMessage(request: GroupMessageRequest): Promise<void> {
    request.stopMessage.set((await this.lookupApiService.getStopMessage(request.locationId)) ?? '');
  }

  private async loadGroups(request: GroupMessageRequest, groupId?: number): Promise<void> {
    const groups = await this.lookupApiService.getGroupsForLocation(request.locationId);
    // The lookup's groups do not replace the one of all contacts, which stays in front.
    request.groups.set([allContactsGroup, ...groups]);
    // Without a `groupId`, or with one that this location does not have, nothing is picked and no
    // error is shown.
    const group = groups.find(({ id }) => id === groupId);
    if (group) await this.messageRecipients.pick(request, group);
  }

  private async addFrom(request: GroupMessageRequest, groupMessageId: number): Promise<void> {
    const contacts = await this.lookupApiService.getContactsForGroupMessage(groupMessageId);
    this.messageRecipients.add(request, contacts);
  }

  private async edit(request: GroupMessageRequest, message: ScheduledGroupMessageDetail): Promise<void> {
    const { excludedPhoneNumbers, groups, individualRecipients, mergeFields, recipientsListId, signatureId } = message;
    // Switches the request to edit mode, and later makes the confirm step change this message
    // instead of sending a new one.
    request.stored.set(message);
    request.excludedPhoneNumbers.set(excludedPhoneNumbers);
    this.composeMessageService.setInitialMessage({
      message: message.message,
      scheduledDateTime: message.scheduleDateTime,
      isRecurring: message.isRecurring,
      recurrence: message.recurrence,
      mmsAttachments: message.mmsAttachments,
      // None is a choice, too: that of the user's settings is for new messages.
      signatureId: signatureId ?? 0,
    });
    // The rows of the sheet arrive as individual recipients but belong in `importedPhoneNumbers`,
    // since that is what the total of a merge message is counted from. The groups are left alone.
    if (request.isMerge) {
      request.mergeId.set(recipientsListId ?? undefined);
      request.mergeFields.set(mergeFields);
      request.importedPhoneNumbers.set(individualRecipients.map(({ phoneNumber }) => phoneNumber));
      request.isFileValid.set(true);
      return;
    }
    request.individualRecipients.set(individualRecipients);
    // All contacts come as a flag and a count, and become a picked group again: with a count of
    // 120 they add 120 to the total, and they are no longer offered.
    request.selectedGroups.set([
      ...groups,
      ...(message.toEligibleContacts
        ? [{ ...allContactsGroup, groupMembersCount: message.eligibleContactsCount }]
        : []),
    ]);
    // The counts that came with the message know nothing of these.
    if (excludedPhoneNumbers.length) await this.messageRecipients.countAgain(request);
  }
}
