/*
 * Converts hub records, with the server's field names and date strings, into the client's records
 * with Date objects, short texts, percentages and statuses. Messages are built in two layers, the
 * broadcast fields first and the common message fields added to the same object; group messages
 * start from a shared base that the sent and the scheduled kind extend. Times take one of two
 * paths: local ones are parsed by the clock of the record's dashboard, UTC ones by the date-time
 * service. The service keeps no state between calls, but its methods use the injected services
 * through "this", so a caller that passes one on as a function must supply the instance.
 */
import { inject, Service } from '@angular/core';
import { LookupMapService } from '../../business/lookups/lookup-map-service';
import type { ContactTag } from '../../business/contacts/contact-tag';
import type { MessageTag } from '../../business/messages/message-tag';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { MigrationProgress } from './migration-progress';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import { DashboardClock } from '../time/dashboard-clock';
import type {
  BroadcastMessageServerEvent,
  ContactResolvedServerEvent,
  ContactTagEvent,
  ConversationLockServerEvent,
  GroupMessageBaseDto,
  GroupMessageDto,
  MessageServerEvent,
  MessageTagEvent,
  NewReviewServerEvent,
  PlatformReviewDto,
  ReviewRequestUpdatedServerEvent,
  ScheduledGroupMessageDto,
  ZipwhipMigratedServerEvent,
} from './server-event-dto';
import type {
  BroadcastMessageEvent,
  ContactResolvedEvent,
  ConversationLockEvent,
  GroupMessage,
  GroupMessageBase,
  MessageEvent,
  NewReviewEvent,
  PlatformReview,
  ReviewRequestUpdated,
  ScheduledGroupMessage,
  TaggedMessage,
} from './server-event-records';

/** So much of a group message's text is shown in lists. */
const SHORT_TEXT_LENGTH = 65;
/**
 * With 6 attachments, lists show 4 and the remaining number is 2; with 4 or fewer it is 0.
 */
const FIRST_ATTACHMENTS = 4;

/** Turns the records of the hub's events into the client's; an absent list gives an empty one. */
@Service()
export class ServerEventsMapService {
  /**
   * For date-times that are local to a dashboard, hence the LocationId in its parse calls. Sending
   * a UTC value through it, or a local one through dateTimeService, would shift the time by the
   * dashboard's offset.
   */
  private readonly dashboardClock = inject(DashboardClock);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);
  private readonly lookupMapService = inject(LookupMapService);
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly vlmMediaService = inject(VlmMediaService);

  mapBroadcastMessageEvent(r: BroadcastMessageServerEvent): BroadcastMessageEvent {
    // The empty object lets the destructuring work without coordinates; both values are then
    // undefined, not 0, which would be a real place.
    const { Latitude: latitude, Longitude: longitude } = r.Geocoordinates ?? {};
    // The literal holds just the fields that a broadcast adds; fillMessageEvent puts the common
    // ones into the same object and returns it.
    return this.fillMessageEvent(
      {
        senderFirstName: r.SenderFirstName,
        senderLastName: r.SenderLastName,
        senderProfilePicUrl: r.SenderProfilePicUrl,
        contactId: r.ContactId,
        contactTags: this.mapContactTagEvents(r.ContactTags),
        media: (r.MediaUrls ?? []).map((url) => this.vlmMediaService.mapMediaFromUrl(url)),
        latitude,
        longitude,
        isGeolocationRequest: r.IsGeolocationRequest ?? false,
        lastResolvedUtc: this.dateTimeService.convertFromUtcDateTimeDTO(r.LastResolvedUTC),
        lastResolvedByUserName: this.domainUtilsService.fixUserName(r.LastResolvedByUserName),
        lastResolvedByUserId: r.LastResolvedByUserId,
        autorespondedToMessageId: r.AutorespondedToMessageId,
      },
      r,
    );
  }

  /** Adds to a record what every event of a message tells. */
  fillMessageEvent<T extends object>(event: T, r: MessageServerEvent): T & MessageEvent {
    // Changes the given object in place, and common fields replace those of the same name.
    // Scheduled messages use the clock's parse and others parseRecent, so the two must not be
    // merged without knowing how they differ. The phone number is chosen with "||" because an
    // empty CustomerPhoneNumber must give way to the entered one too; "??" would keep the empty
    // string.
    return Object.assign(event, {
      id: r.Id,
      messageDirection: r.MessageDirection,
      locationId: r.LocationId,
      responseByUserName: r.ResponseByUserName,
      responseByUserId: r.ResponseByUserId,
      messageTimestamp: r.IsScheduled
        ? this.dashboardClock.parse(r.MessageTimestamp, r.LocationId)
        : this.dashboardClock.parseRecent(r.MessageTimestamp, r.LocationId),
      customerDisplayName: r.CustomerDisplayName,
      customerId: r.CustomerId,
      isResolved: r.IsResolved,
      body: r.Body,
      status: r.Status,
      deliveryErrorCode: r.DeliveryErrorCode,
      isScheduled: r.IsScheduled,
      isSuppressed: r.IsSuppressed,
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.OptedOutUTC),
      messageUniqueIdentifier: r.MessageUniqueIdentifier,
      phoneNumber: r.CustomerPhoneNumber || r.EnteredPhoneNumber,
      tags: (r.Tags ?? []).map((tag) => this.mapMessageTagEvent(tag)),
    });
  }

  mapMessageTagEvent({ Id: id, LocationId: locationId, Name: name, SortKey: sortKey }: MessageTagEvent): MessageTag {
    // Only the names change here; the lookup service builds the tag, so that hub tags and
    // looked-up tags come from one place.
    return this.lookupMapService.mapMessageTag({ id, locationId, name, sortKey });
  }

  /** The record by which a message's new tags travel to the other users. */
  mapTaggedMessageToMessageServerEvent(message: TaggedMessage): MessageServerEvent {
    // The reverse of the other methods: client names go back to the server's. A TaggedMessage has
    // no user, phone numbers or resolved state, so those fields get constants that say nothing
    // about the real message. A receiver can rely on the id, direction, body, customer, delivery
    // status and tags.
    return {
      Id: message.messageId,
      MessageDirection: message.messageDirection,
      LocationId: 0,
      Body: message.message,
      ResponseByUserName: null,
      ResponseByUserId: 0,
      MessageTimestamp: this.dateTimeService.convertToDtoDateTimeString(message.messageTimestampUTC),
      CustomerDisplayName: null,
      CustomerId: message.customerId,
      IsResolved: false,
      Status: message.deliveryStatus,
      DeliveryErrorCode: message.deliveryError,
      IsSuppressed: false,
      OptedOutUTC: null,
      EnteredPhoneNumber: null,
      CustomerPhoneNumber: null,
      Tags: message.tags.map(({ id, locationId, name, sortKey }) => ({
        Id: id,
        LocationId: locationId,
        Name: name,
        SortKey: sortKey,
      })),
    };
  }

  mapContactResolvedEvent(r: ContactResolvedServerEvent): ContactResolvedEvent {
    return {
      contactId: r.ContactId,
      customerId: r.CustomerDetailsId,
      isResolved: r.IsResolved,
      resolveTimeUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.ResolveTimeUTC),
      resolveUserId: r.ResolveUserId,
      resolveUserName: this.domainUtilsService.fixUserName(r.ResolveUserName),
    };
  }

  mapConversationLock(r: ConversationLockServerEvent): ConversationLockEvent {
    return { customerId: r.CustomerId, firstName: r.FirstName, lastName: r.LastName };
  }

  mapGroupMessage(r: GroupMessageDto): GroupMessage {
    // The base comes first because the status is worked out from its converted counts.
    const message = this.mapGroupMessageBase(r);
    return {
      ...message,
      calcellationDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.CalcellationDate),
      isCancelled: r.IsCancelled,
      status: this.calcGroupMessageStatus(message, r.IsCancelled),
    };
  }

  mapScheduledGroupMessage(r: ScheduledGroupMessageDto): ScheduledGroupMessage {
    // Gives the sent counts, the short text and the first scheduledDate, which is replaced below
    // when the message recurs.
    const message = this.mapGroupMessageBase(r);
    const mmsAttachments = (r.Attachments ?? []).map((item) => this.attachmentsMapService.mapAttachment(item));
    const nextOccurenceDate = this.dateTimeService.convertFromUtcDateTimeDTO(r.NextOccurenceDate);
    // The next sending wins over the planned date. A message planned for June 1 that next goes out
    // on July 3 shows July 3; without a next occurrence the planned date stays, and it may be
    // null.
    const scheduledDate = nextOccurenceDate ?? message.scheduledDate;
    const recurrence = this.lookupMapService.mapToMessageRecurrence(r.RecurringMessageSettings);
    // The schedule text needs both a recurrence and a date. The date first goes through the
    // dashboard clock because the text names a calendar day: 02:00 UTC on July 3 must read as July
    // 2 for a dashboard on Mountain time.
    if (recurrence && scheduledDate)
      recurrence.scheduleString = recurrence.getScheduleString(this.dashboardClock.here(scheduledDate));
    const firstAttachments = mmsAttachments.slice(0, FIRST_ATTACHMENTS);
    // scheduledDate has to follow the spread, or the base's date would win again. The two counts
    // start at 0 to complete the type and are overwritten by the summary before the record is
    // returned.
    return this.calcScheduledGroupMessageSummary({
      ...message,
      scheduledDate,
      nextOccurenceDate,
      recurrence,
      mmsAttachments,
      firstAttachments,
      remainedAttachmentsNum: mmsAttachments.length - firstAttachments.length,
      segmentsPerMessage: 0,
      textsCount: 0,
    });
  }

  /** Completes the record with the short text and the number of texts, also after its text was edited. */
  calcScheduledGroupMessageSummary(message: ScheduledGroupMessage): ScheduledGroupMessage {
    const segmentsPerMessage = this.domainUtilsService.getMessagesCount(message.messageText);
    // Writes into the record it was given, so a caller that edited messageText keeps the same
    // object. The short text has to be renewed together with the counts, as all of them derive
    // from the text. A text of 161 plain letters has 2 segments, which for 3 recipients gives 6
    // texts.
    return Object.assign(message, this.calcRestrictedText(message.messageText), {
      segmentsPerMessage,
      textsCount: segmentsPerMessage * message.totalNumberOfRecipients,
    });
  }

  mapZipwhipMigratedEvent(r: ZipwhipMigratedServerEvent): MigrationProgress {
    // MigrationProgress works out the percentage of each kind from these counts; the rest of the
    // method only reads those percentages.
    const result = new MigrationProgress({
      locationId: r.locationId,
      contacts: r.Contacts,
      totalContacts: r.TotalContacts,
      groups: r.Groups,
      totalGroups: r.TotalGroups,
      conversations: r.Conversations,
      totalConversations: r.TotalConversations,
      optOutAndBlockedContacts: r.OptOutAndBlockedContacts,
      totalOptOutAndBlockedContacts: r.TotalOptOutAndBlockedContacts,
      users: r.Users,
      totalUsers: r.TotalUsers,
      templates: r.Templates,
      totalTemplates: r.TotalTemplates,
    });
    // The order matters twice: it is the order of the resulting items, and the first unfinished
    // kind in it becomes the current one.
    const kinds: [name: string, migrated: number, total: number | undefined, percent: number][] = [
      ['Contacts', r.Contacts, r.TotalContacts, result.contactsPercent],
      ['Groups', r.Groups, r.TotalGroups, result.groupsPercent],
      ['Conversations', r.Conversations, r.TotalConversations, result.conversationsPercent],
      ['Opt-Outs', r.OptOutAndBlockedContacts, r.TotalOptOutAndBlockedContacts, result.optOutPercent],
      ['Users', r.Users, r.TotalUsers, result.usersPercent],
      ['Templates', r.Templates, r.TotalTemplates, result.templatesPercent],
    ];
    // Undefined once every kind has reached 100; then no item is marked and result.current is
    // undefined as well.
    const current = kinds.find(([, , , percent]) => percent < 100);
    result.items = kinds.map((kind) => {
      const [name, migrated, total = 0, percent] = kind;
      // Compares the tuples by identity, which works because find returned one of the very tuples
      // that are mapped here.
      return { name, migrated, total, percent, message: `${name.toLowerCase()} imported`, isCurrent: kind === current };
    });
    // A plain average of the kinds, not weighted by their sizes: 50, 100, 100, 100, 100 and 25
    // give 475 / 6, about 79.2, however many contacts there are.
    result.percent = result.items.reduce((sum, { percent }) => sum + percent, 0) / result.items.length;
    // Looked up among the finished items, so that it is the same object as the one in the list.
    result.current = result.items.find(({ isCurrent }) => isCurrent);
    return result;
  }

  mapNewReviewEvent(r: NewReviewServerEvent): NewReviewEvent {
    // The one record with a date that stays a string: reviewDateUTC is passed on unparsed, so
    // users of the event must convert it themselves.
    return {
      reviewId: r.ReviewId,
      externalId: r.ExternalId,
      platformId: r.PlatformId,
      reviewMessage: r.ReviewMessage,
      reviewerName: r.ReviewerName,
      starRating: r.StarRating,
      isPositiveRecommendation: r.IsPositiveRecommendation,
      platformURL: r.PlatformURL,
      replyProfileName: r.ReplyProfileName,
      locationId: r.LocationId,
      reviewDateUTC: r.ReviewDateUTC,
    };
  }

  mapReviewRequestUpdated(r: ReviewRequestUpdatedServerEvent): ReviewRequestUpdated {
    const dates = this.dateTimeService;
    // An absent answer is turned into null, so that "not answered yet" has one form and stays
    // distinct from false, a negative answer.
    return {
      reviewRequestId: r.ReviewRequestId,
      locationId: r.LocationId,
      isPositiveRecommendation: r.IsPositiveRecommendation ?? null,
      platformsLeftReview: (r.ReviewsPlatformReviewDTO ?? []).map((review) => this.mapReviewsPlatformReview(review)),
      clickedLinkDateUTC: dates.convertFromUtcDateTimeDTO(r.ClickedLinkDateUTC),
      reviewRequestSentDateUTC: dates.convertFromUtcDateTimeDTO(r.ReviewRequestSentDateUTC),
      reviewReminderSentDateUTC: dates.convertFromUtcDateTimeDTO(r.ReviewReminderSentDateUTC),
    };
  }

  private mapReviewsPlatformReview(r: PlatformReviewDto): PlatformReview {
    return {
      isPositive: r.IsPositive,
      platform: r.Platform,
      platformId: r.PlatformId,
      reviewDateUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.ReviewDateUTC),
      score: r.Score,
    };
  }

  private mapContactTagEvents(tags: ContactTagEvent[] | null | undefined): ContactTag[] {
    // Absent tags are handed over as undefined, and the lookup service turns them into the empty
    // list that the event carries.
    return this.lookupMapService.mapContactDetailTags(
      tags?.map(({ Id: id, Tag: tag, TagColor: tagColor }) => ({ id, tag, tagColor })),
    );
  }

  private mapGroupMessageBase(r: GroupMessageBaseDto): GroupMessageBase {
    // Two kinds of time meet here: the first sending and SentFromUI are local to the dashboard,
    // ScheduledDate is UTC. Progress is a percentage, so 30 sent of 120 give 25; the check for 0
    // recipients also keeps 0 / 0 from giving NaN.
    return {
      id: r.Id,
      locationId: r.LocationId,
      firstMessageSentDate: this.dashboardClock.parse(r.FirstMessageSentDate, r.LocationId),
      messageText: r.MessageText,
      scheduledDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.ScheduledDate),
      senderFirstName: r.SenderFirstName,
      senderLastName: r.SenderLastName,
      sent: r.Sent,
      sentFromUI: this.dashboardClock.parse(r.SentFromUI, r.LocationId),
      successfullySentMessagesCount: r.SuccessfullySentMessagesCount,
      totalNumberOfRecipients: r.TotalNumberOfRecipients,
      // Without recipients there is nothing left to send.
      progressPersentage: r.TotalNumberOfRecipients ? (100 * r.Sent) / r.TotalNumberOfRecipients : 100,
      ...this.calcRestrictedText(r.MessageText),
    };
  }

  private calcRestrictedText(text: string): Pick<GroupMessageBase, 'restrictedText' | 'isExpandable'> {
    // Exactly 65 characters still count as short. At 66 the first 65 are kept and the ellipsis is
    // added, so the shortened text is itself 66 characters long.
    const isExpandable = text.length > SHORT_TEXT_LENGTH;
    return { restrictedText: isExpandable ? `${text.slice(0, SHORT_TEXT_LENGTH)}…` : text, isExpandable };
  }

  private calcGroupMessageStatus(message: GroupMessageBase, isCancelled: boolean): GroupMessage['status'] {
    // Has to come first: a cancelled message may have been sent to some or all recipients and must
    // still show as cancelled.
    if (isCancelled) return 'cancelled';
    // With 0 recipients 0 >= 0 holds, so the message is completed, in line with its progress of
    // 100. Of 10 recipients, 0 sent means queueing, 1 to 9 sending and 10 completed.
    if (message.sent >= message.totalNumberOfRecipients) return 'completed';
    return message.sent > 0 ? 'sending' : 'queueing';
  }
}
