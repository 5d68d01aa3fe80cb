/*
 * Converts in both directions between the server's shapes and the client's. Answers come in
 * through one method for each kind, with lists, pages and dates treated alike throughout, and the
 * parts shared with other areas (contacts, attachments, recurrences, click figures, messages of
 * server events) are left to the injected map services. Percentages and totals that the server
 * doesn't send are worked out here. On the way out, both send requests are built on the same
 * content, to which each adds its own recipients. The service keeps no state, so its methods can
 * be called in any order.
 */
import { inject, Service } from '@angular/core';
import type {
  GroupMessageDetails,
  GroupMessageExcludedRecipient,
  GroupMessageItem,
  MergeDataField,
  MergeError,
  ScheduledGroupMessageDetail,
  UploadedMergeData,
} from '../../business/group-messages/group-message-records';
import { GroupMessageExcludedReason, MergeDataErrorType } from '../../business/group-messages/group-message-records';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import { MessagingMapService } from '../../business/messages/messaging-map-service';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { DateTimeService } from '../../core/time/date-time-service';
import type { GroupMessage, ScheduledGroupMessage } from '../../session/events/server-event-records';
import { ServerEventsMapService } from '../../session/events/server-events-map-service';
import { DashboardClock } from '../../session/time/dashboard-clock';
import type { GroupMessageMergeFieldSetting, GroupMessageRequest } from '../wizard/group-message-request';
import type {
  CollectionDto,
  GroupMessageDetailsDto,
  GroupMessageExcludedRecipientDto,
  GroupMessageItemDto,
  GroupMessageMergeFieldDto,
  GroupMessagesPageDto,
  ScheduledGroupMessageDetailDto,
  ScheduledGroupMessagesPageDto,
  SendGroupMergeMessageDto,
  SendGroupMessageDto,
  UploadedMergeDataDto,
} from './group-messages-dto';

/** A page of group messages, as the server chose it: pages count from 1. */
export interface GroupMessagesPage<T = GroupMessage> extends PagedData<T> {
  pageNum: number;
  pageSize: number;
}

export type ScheduledGroupMessagesPage = GroupMessagesPage<ScheduledGroupMessage>;
export type GroupMessageItemsPage = PagedData<GroupMessageItem>;
export type GroupMessageExcludedRecipientsPage = PagedData<GroupMessageExcludedRecipient>;

const { Archived, MissingMergeField, OptedOut, Suppressed } = GroupMessageExcludedReason;

/**
 * Partial, so a reason without an entry gets no description: `reasonDesc` is then undefined, while
 * `reason` still holds the value.
 */
const reasons: Partial<Record<GroupMessageExcludedReason, string>> = {
  [OptedOut]: 'Opted Out',
  [Suppressed]: 'Suppressed',
  [Archived]: 'Archived',
  [MissingMergeField]: 'Missing Merge Field',
};

/**
 * Gives 0 when the whole is 0, where the division would yield NaN or Infinity. 1 of 4 gives 25.
 * Nothing is rounded or capped, so a part greater than the whole gives more than 100.
 */
const percentage = (part: number, whole: number) => (whole ? (part / whole) * 100 : 0);

/** Turns the server's records of group messages into the client's, and a finished wizard into its request. */
@Service()
export class GroupMessagesMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dashboardClock = inject(DashboardClock);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly messagingMapService = inject(MessagingMapService);
  private readonly serverEventsMapService = inject(ServerEventsMapService);

  mapGroupMessagesData(r: Answered<GroupMessagesPageDto>): GroupMessagesPage {
    return this.mapPage(r, (message) => this.serverEventsMapService.mapGroupMessage(message));
  }

  mapScheduledGroupMessage(r: Answered<ScheduledGroupMessagesPageDto>): ScheduledGroupMessagesPage {
    return this.mapPage(r, (message) => this.serverEventsMapService.mapScheduledGroupMessage(message));
  }

  /**
   * Asynchronous only because the contact lookups are awaited; if they fail, the whole detail is
   * rejected. Absent lists of groups, attachments, excluded numbers and merge fields become empty
   * ones, whereas `individualRecipients` is handed on just as it came.
   */
  async mapScheduledGroupMessageDetail(
    r: Answered<ScheduledGroupMessageDetailDto>,
  ): Promise<ScheduledGroupMessageDetail> {
    return {
      id: r.id,
      message: r.message,
      individualRecipients: await this.lookupMapService.mapContactLookups(r.individualRecipients),
      groups: (r.groups ?? []).map((group) => this.lookupMapService.mapLocationGroup(group)),
      signatureId: r.signatureId,
      mmsAttachments: (r.attachments ?? []).map((item) => this.attachmentsMapService.mapAttachmentToMedia(item)),
      scheduleDateTime: this.dateTimeService.convertFromUtcDateTimeDTO(r.scheduleDateTime),
      toEligibleContacts: r.toEligibleContacts,
      eligibleContactsCount: r.eligibleContactsCount,
      isMergeMessage: r.isMergeMessage,
      recipientsListId: r.recipientsListId,
      excludedPhoneNumbers: r.excludedPhoneNumbers ?? [],
      mergeFields: (r.mergeFields ?? []).map(({ fieldName, averageLength }) => ({ fieldName, averageLength })),
      isRecurring: r.isRecurring,
      recurrence: this.lookupMapService.mapToMessageRecurrenceFromVm(r.recurringMessageSettings),
    };
  }

  /**
   * Two kinds of dates are read here. Cancellation and schedule are converted from UTC, but
   * `CompletedDate` and `SentFromUI` go through the dashboard clock, which needs the message's
   * location to read them. Swapping the two would shift the times shown wherever the location's
   * clock isn't on UTC.
   */
  mapGroupMessageDetails(r: Answered<GroupMessageDetailsDto>): GroupMessageDetails {
    const dates = this.dateTimeService;
    // With 80 recipients, 15 excluded by status and 5 by missing merge fields, 20 are excluded and
    // 100 are to be processed. If 60 were sent, 40 delivered, 50 processed and 6 answered, the
    // shares are 75% sent, 50% delivered, 50% processed and 10% conversion. Sent and delivered are
    // measured against recipients, processed against all to process, and conversion against
    // messages sent.
    const contactsExcluded = r.TotalExcludedByStatus + r.TotalExcludedByMissingMergeFields;
    const totalContactsToProcess = r.TotalRecipients + contactsExcluded;
    return {
      id: r.Id,
      locationId: r.LocationId,
      messageText: r.MessageText,
      isCancelled: r.IsCancelled,
      calcellationDate: dates.convertFromUtcDateTimeDTO(r.CalcellationDate),
      completedDate: this.dashboardClock.parse(r.CompletedDate, r.LocationId),
      scheduledDate: dates.convertFromUtcDateTimeDTO(r.ScheduledDate),
      sentFromUI: this.dashboardClock.parse(r.SentFromUI, r.LocationId),
      senderFirstName: r.SenderFirstName,
      senderLastName: r.SenderLastName,
      messagesDelivered: r.MessagesDelivered,
      messagesSent: r.MessagesSent,
      messagesErrored: r.MessagesErrored,
      totalOptsOut: r.TotalOptsOut,
      totalRecipients: r.TotalRecipients,
      totalResponsesReceived: r.TotalResponsesReceived,
      totalLinkClicks: r.TotalLinkClicks,
      totalExcludedByStatus: r.TotalExcludedByStatus,
      totalExcludedByMissingMergeFields: r.TotalExcludedByMissingMergeFields,
      contactsExcluded,
      totalContactsToProcess,
      totalProcessed: r.TotalProcessed,
      messageClickThrough: this.messagingMapService.mapMessageClickThrough(r.MessageClickThrough),
      sentPercentage: percentage(r.MessagesSent, r.TotalRecipients),
      deliveredPercentage: percentage(r.MessagesDelivered, r.TotalRecipients),
      processedPercentage: r.TotalRecipients ? percentage(r.TotalProcessed, totalContactsToProcess) : 0,
      conversionPercentage: percentage(r.TotalResponsesReceived, r.MessagesSent),
    };
  }

  /**
   * Fields are copied one by one, so a new field of `GroupMessageItem` has to be added here too.
   * Only the sent date is converted.
   */
  mapGroupMessageItem(r: GroupMessageItemDto): GroupMessageItem {
    return {
      id: r.Id,
      groupMessageId: r.GroupMessageId,
      customerDetailsId: r.CustomerDetailsId,
      customerEmail: r.CustomerEmail,
      customerEnteredPhoneNumber: r.CustomerEnteredPhoneNumber,
      phoneNumber: r.PhoneNumber,
      recipientFriendlyName: r.RecipientFriendlyName,
      isCustomerDetailsArchived: r.IsCustomerDetailsArchived,
      isSent: r.IsSent,
      sentDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.SentDate),
      sentMessageId: r.SentMessageId,
      deliveryStatus: r.DeliveryStatus,
      deliveryErrorCode: r.DeliveryErrorCode,
      overridingMessage: r.OverridingMessage,
      baseVCardsRetrieveUrl: r.BaseVCardsRetrieveUrl,
      totalClicks: r.TotalClicks,
    };
  }

  /**
   * An absent collection becomes an empty list, but the count is passed on as the server gave it.
   * It may therefore differ from the number of rows.
   */
  mapGroupMessageItemsData({ collection, count }: Answered<CollectionDto<GroupMessageItemDto>>): GroupMessageItemsPage {
    return { data: (collection ?? []).map((item) => this.mapGroupMessageItem(item)), totalCount: count };
  }

  mapGroupMessageExcludedRecipient(r: GroupMessageExcludedRecipientDto): GroupMessageExcludedRecipient {
    return {
      id: r.Id,
      groupMessageId: r.GroupMessageId,
      contactId: r.ContactId,
      customerDetailsId: r.CustomerDetailsId,
      phoneNumber: r.PhoneNumber,
      displayName: r.DisplayName,
      reason: r.Reason,
      reasonDesc: reasons[r.Reason],
    };
  }

  mapGroupMessageExcludedRecipientData({
    collection,
    count,
  }: Answered<CollectionDto<GroupMessageExcludedRecipientDto>>): GroupMessageExcludedRecipientsPage {
    const data = (collection ?? []).map((item) => this.mapGroupMessageExcludedRecipient(item));
    return { data, totalCount: count };
  }

  /**
   * Adds groups, single recipients and the choice of eligible contacts to the common content.
   * Group IDs of zero or below are left out: 3, -1, 0 and 8 are sent as 3 and 8. Single recipients
   * travel by phone number alone, without their names or IDs.
   */
  mapSendGroupMessageRequest(r: GroupMessageRequest): SendGroupMessageDto {
    return {
      ...this.mapContent(r),
      GroupIds: r
        .selectedGroups()
        .map(({ id }) => id)
        .filter((id) => id > 0),
      GroupMessageItems: r.individualRecipients().map(({ phoneNumber: PhoneNumber }) => ({ PhoneNumber })),
      ToEligibleContacts: r.toEligibleContacts(),
    };
  }

  /**
   * Carries no groups, single recipients or eligible contacts, since its recipients are named by
   * the ID of the sheet alone.
   */
  mapSendGroupMergeMessageRequest(r: GroupMessageRequest): SendGroupMergeMessageDto {
    return { ...this.mapContent(r), RecipientsListId: r.mergeId() ?? '' };
  }

  /**
   * Picks the four fields by name instead of passing the setting on, so that whatever else it
   * holds isn't sent.
   */
  mapGroupMessageMergeField(setting: GroupMessageMergeFieldSetting): GroupMessageMergeFieldDto {
    const { id, wrappedId, missingBehavior, replacementText } = setting;
    return { id, wrappedId, missingBehavior, replacementText };
  }

  mapMergeField({ FieldName, AverageLength }: UploadedMergeDataDto['MergeFields'][number]): MergeDataField {
    return { fieldName: FieldName, averageLength: AverageLength };
  }

  mapMergeError({ Message, ErrorType }: UploadedMergeDataDto['Errors'][number]): MergeError {
    return { message: Message, errorType: ErrorType };
  }

  /**
   * Keeps the full list of errors and sorts it into three by type. The three share their objects
   * with the full list, in the same order. An error of another type appears in `errors` only, so a
   * caller that shows just the three would miss it.
   */
  mapUploadedMergeData(r: Answered<UploadedMergeDataDto>): UploadedMergeData {
    const errors = (r.Errors ?? []).map((error) => this.mapMergeError(error));
    const ofType = (type: MergeDataErrorType) => errors.filter(({ errorType }) => errorType === type);
    return {
      id: r.Id,
      isSuccessfull: r.IsSuccessfull,
      mergeFields: (r.MergeFields ?? []).map((field) => this.mapMergeField(field)),
      recipients: r.Recipients ?? [],
      errors,
      failureErrors: ofType(MergeDataErrorType.Failure),
      phoneErrors: ofType(MergeDataErrorType.InvalidPhoneNumber),
      fieldErrors: ofType(MergeDataErrorType.MissingMergeFieldValue),
    };
  }

  /**
   * Common to sent and scheduled pages, which differ only in how a row is mapped. `map` goes
   * straight to the array's own `map` and so is also handed the index and the array; callers wrap
   * their service's method in a function of one argument, which drops these and keeps the method
   * bound to its service.
   */
  private mapPage<T, R>(r: Answered<GroupMessagesPageDto<T>>, map: (message: Answered<T>) => R): GroupMessagesPage<R> {
    return {
      data: (r.GroupMessageBriefs ?? []).map(map),
      pageNum: r.CurrentPage,
      pageSize: r.ItemsPerPage,
      totalCount: r.TotalCount,
    };
  }

  /**
   * Everything both send requests have in common; the return type leaves out `RecipientsListId`,
   * which only the merge request adds. The values are read as they stand at the moment of the
   * call. A missing signature or time is sent as null, and a time that is set is written in UTC.
   * `MessageUid` is taken from the request and not made here, so mapping the same request again,
   * as for a second try, gives the same one.
   */
  private mapContent(r: GroupMessageRequest): Omit<SendGroupMergeMessageDto, 'RecipientsListId'> {
    return {
      Message: r.messageToSend(),
      LocationId: r.locationId,
      ExcludedPhoneNumbers: r.excludedPhoneNumbers(),
      AutosignatureId: r.signature()?.id ?? null,
      Attachments: this.attachmentsMapService.mapAttachmentsToDto(r.mmsMedias()),
      ScheduleDateTime: r.scheduledTime()?.toISOString() ?? null,
      GroupMessageMergeFields: r.groupMessageMergeFields().map((field) => this.mapGroupMessageMergeField(field)),
      RecurringMessageSettings: this.lookupMapService.mapToMessageRecurrenceDto(r.recurrence()),
      IsRecurring: !!r.recurrence(),
      MessageUid: r.uniqueIdentifier,
    };
  }
}
