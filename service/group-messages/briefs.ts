/*
 * Turns group messages into the objects that the client receives. One that has started is counted
 * from its stored recipients and the present status of their messages. A scheduled one has no such
 * recipients yet, so audienceOf works them out again at each call, which costs more and may give
 * another total each time.
 */
import type { GroupMessageDto, ScheduledGroupMessageDto } from '../../client/session/events/server-event-dto.ts';
import type { Business } from '../business/business.ts';
import type { GroupMessage, ScheduledGroupMessage } from '../business/records.ts';
import type { MediaAddresses } from '../media-addresses.ts';
import { attachmentsOf } from '../messaging/attached-media.ts';
import { recurrenceDto } from '../messaging/recurrence.ts';
import { audienceOf } from './audience.ts';

export function senderNames(business: Business, { userId }: { userId: number }) {
  // The search is in usersEver, and a sender who is not found there gets empty names instead of an
  // error.
  const sender = business.usersEver.find(({ id }) => id === userId);
  return { SenderFirstName: sender?.firstName ?? '', SenderLastName: sender?.lastName ?? '' };
}

/** A group message as lists and events carry it. */
export function briefOf(business: Business, message: GroupMessage): GroupMessageDto {
  const { recipients } = message;
  // Only the start goes through clockTime with the message's location. The scheduled and cancelled
  // times go out as stored.
  const started = business.clockTime(message.locationId, message.startedUTC);
  // A recipient without a messageId counts in the total but not as sent. Of ten recipients, eight
  // with a message and six of those delivered give 10, 8 and 6.
  const sent = recipients.filter(({ messageId }) => messageId);
  const isDelivered = (messageId = 0) => business.message(messageId)?.status === 'delivered';
  return {
    Id: message.id,
    LocationId: message.locationId,
    MessageText: message.text,
    FirstMessageSentDate: sent.length ? started : null,
    ScheduledDate: message.scheduledUTC ?? null,
    SentFromUI: started,
    ...senderNames(business, message),
    Sent: sent.length,
    SuccessfullySentMessagesCount: sent.filter(({ messageId }) => isDelivered(messageId)).length,
    TotalNumberOfRecipients: recipients.length,
    IsCancelled: Boolean(message.cancelledUTC),
    CalcellationDate: message.cancelledUTC ?? null,
  };
}

/** One that waits, with the recipients that it has now. */
export function scheduledBriefOf(
  business: Business,
  files: MediaAddresses,
  scheduled: ScheduledGroupMessage,
): ScheduledGroupMessageDto {
  const { id, locationId, text, timeUTC, recurrence } = scheduled;
  // Nothing has gone out yet, hence the zeros and nulls. The total leaves out those whom
  // audienceOf excludes, and timeUTC serves as both the scheduled and the next time.
  return {
    Id: id,
    LocationId: locationId,
    MessageText: text,
    FirstMessageSentDate: null,
    ScheduledDate: timeUTC,
    SentFromUI: null,
    ...senderNames(business, scheduled),
    Sent: 0,
    SuccessfullySentMessagesCount: 0,
    TotalNumberOfRecipients: audienceOf(business, scheduled).recipients.length,
    Attachments: attachmentsOf(business, files, scheduled.media),
    NextOccurenceDate: timeUTC,
    RecurringMessageSettings: recurrence && recurrenceDto(recurrence),
  };
}
