/*
 * Turns a stored message, with its contact and sender, into the shapes that leave the service: an
 * event with capitalised keys for the hub, and an answer for whoever sent the text. Both look the
 * contact up by the message's contactId and expect to find it. Stored media ids become addresses
 * while the object is built, so they expire and have to be made anew for a later event or answer.
 * The small helpers pick names and tags from the records, and nothing here changes a record.
 */
import type { ContactTagDto } from '../../client/business/contacts/contact-dto.ts';
import type { MessageSendResultDto, MessageSenderDto } from '../../client/business/messages/messaging-dto.ts';
import type { BroadcastMessageServerEvent } from '../../client/session/events/server-event-dto.ts';
import type { Business } from '../business/business.ts';
import type { Contact, Message, User } from '../business/records.ts';
import { addition } from '../http/dialect.ts';
import type { Locks } from '../hub/hub.ts';
import type { MediaAddresses } from '../media-addresses.ts';

/**
 * Without a user the result is undefined, so the name fields of an event stay unset when nobody
 * matches.
 */
export const fullName = (user?: User) => user && `${user.firstName} ${user.lastName}`;

/**
 * The tags come in the order of business.contactTags, not in that of the contact's tagIds. An id
 * without a tag record drops out.
 */
export const contactTagsOf = (business: Business, contact: Contact): ContactTagDto[] =>
  business.contactTags
    .filter(({ id }) => contact.tagIds.includes(id))
    .map(({ id, tag, tagColor }) => ({ id, tag, tagColor }));

/**
 * Looks in usersEver, as messageEvent does; a message whose userId matches nobody has no sender.
 */
export function senderOf(business: Business, { userId }: Message): MessageSenderDto | undefined {
  const sender = business.usersEver.find(({ id }) => id === userId);
  if (!sender) return undefined;
  return { firstName: sender.firstName, lastName: sender.lastName, profilePicUrl: sender.profileImageUrl };
}

/** Another user who is writing to the contact. */
export function writerTo(locks: Locks, { customerId }: Contact, reader: User) {
  // Users are compared as objects, so the reader must be the very record that the lock holds; a
  // copy would count as another writer.
  const writer = locks.get(customerId)?.find(({ user }) => user !== reader)?.user;
  return writer ? { firstName: writer.firstName, lastName: writer.lastName } : null;
}

/**
 * A message that has no tagIds yet gives an empty list.
 */
export const messageTagsOf = (business: Business, message: Pick<Message, 'tagIds'>) =>
  business.messageTags.filter(({ id }) => message.tagIds?.includes(id));

/** A text as the hub's events carry it, with what lists show of its contact and sender. */
export function messageEvent(
  business: Business,
  files: MediaAddresses,
  message: Message,
  isScheduled = false,
): BroadcastMessageServerEvent {
  // The exclamation mark only quiets the type checker: a message without its contact would throw
  // at the first use below.
  const contact = business.contacts.get(message.contactId)!;
  // Serves both the sender and whoever last resolved the conversation; when nobody matches, their
  // fields are undefined.
  const userById = (id?: number) => business.usersEver.find((user) => user.id === id);
  const sender = userById(message.userId);
  // Geocoordinates is left out altogether when there is no position, rather than sent as an empty
  // member.
  const { position } = message;
  return {
    Id: message.id,
    MessageDirection: message.direction,
    LocationId: contact.locationId,
    ResponseByUserName: fullName(sender),
    ResponseByUserId: sender?.id,
    MessageTimestamp: business.clockTime(contact.locationId, message.timeUTC),
    CustomerDisplayName: contact.displayName,
    CustomerId: contact.customerId,
    IsResolved: contact.isResolved,
    Body: message.text,
    Status: message.status,
    DeliveryErrorCode: message.errorCode,
    IsScheduled: isScheduled,
    IsSuppressed: contact.isSuppressed,
    OptedOutUTC: contact.optedOutUTC,
    MessageUniqueIdentifier: message.uniqueIdentifier,
    CustomerPhoneNumber: contact.phoneNumber,
    Tags: messageTagsOf(business, message).map(({ id, locationId, name, sortKey }) => ({
      Id: id,
      LocationId: locationId,
      Name: name,
      SortKey: sortKey,
    })),
    SenderFirstName: sender?.firstName,
    SenderLastName: sender?.lastName,
    SenderProfilePicUrl: sender?.profileImageUrl,
    ContactId: contact.id,
    ContactTags: contactTagsOf(business, contact).map(({ id, tag, tagColor }) => ({
      Id: id,
      Tag: tag,
      TagColor: tagColor,
    })),
    MediaUrls: (message.media ?? []).map((id) => files.of(id)),
    ...(position ? { Geocoordinates: { Latitude: position.latitude, Longitude: position.longitude } } : {}),
    ...addition({ IsGeolocationRequest: message.isLocationRequest ?? false }),
    LastResolvedUTC: contact.lastResolvedUTC,
    LastResolvedByUserName: fullName(userById(contact.lastResolvedByUserId)),
    LastResolvedByUserId: contact.lastResolvedByUserId,
  };
}

/** The answer to whoever has just sent or scheduled a text. */
export function sendResult(
  business: Business,
  files: MediaAddresses,
  message: Message,
  schedule?: { timeUTC: string; isRecurring: boolean },
): MessageSendResultDto {
  // Without a schedule the answer has a null scheduledTimeUtc and isRecurring false, which tells a
  // text sent now from one that waits.
  const contact = business.contacts.get(message.contactId)!;
  // Unlike messageEvent, this needs the sender to be found, and among users rather than usersEver.
  const sender = business.users.find(({ id }) => id === message.userId)!;
  return {
    messageId: message.id,
    messageUid: message.uniqueIdentifier,
    locationId: contact.locationId,
    phoneNumber: contact.phoneNumber,
    message: message.text,
    contactId: contact.id,
    customerId: contact.customerId,
    customerDisplayName: contact.displayName,
    messageTimestamp: business.clockTime(contact.locationId, message.timeUTC),
    scheduledTimeUtc: schedule?.timeUTC ?? null,
    senderFirstName: sender.firstName,
    senderLastName: sender.lastName,
    senderImageUrl: sender.profileImageUrl,
    status: message.status,
    isGeolocationRequest: message.isLocationRequest ?? false,
    isRecurring: schedule?.isRecurring ?? false,
    mediaUrls: (message.media ?? []).map((id) => files.of(id)),
  };
}
