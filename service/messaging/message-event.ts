import type { BroadcastMessageServerEvent } from '../../client/session/events/server-event-dto.ts';
import type { Business } from '../business/business.ts';
import type { Message, User } from '../business/records.ts';
import type { MediaAddresses } from '../media-addresses.ts';

/** A text as the hub's events carry it, with what lists show of its contact and sender. */
export function messageEvent(business: Business, files: MediaAddresses, message: Message): BroadcastMessageServerEvent {
  const contact = business.contacts.get(message.contactId)!;
  const userById = (id?: number) => business.users.find((user) => user.id === id);
  const sender = userById(message.userId);
  const nameOf = (user?: User) => user && `${user.firstName} ${user.lastName}`;
  return {
    Id: message.id,
    MessageDirection: message.direction,
    LocationId: contact.locationId,
    ResponseByUserName: nameOf(sender),
    ResponseByUserId: sender?.id,
    MessageTimestamp: message.timeUTC,
    CustomerDisplayName: contact.displayName,
    CustomerId: contact.customerId,
    IsResolved: contact.isResolved,
    Body: message.text,
    Status: message.status,
    DeliveryErrorCode: message.errorCode,
    IsScheduled: false,
    IsSuppressed: contact.isSuppressed,
    OptedOutUTC: contact.optedOutUTC,
    MessageUniqueIdentifier: message.uniqueIdentifier,
    CustomerPhoneNumber: contact.phoneNumber,
    Tags: business.messageTags
      .filter(({ id }) => message.tagIds?.includes(id))
      .map(({ id, locationId, name, sortKey }) => ({ Id: id, LocationId: locationId, Name: name, SortKey: sortKey })),
    SenderFirstName: sender?.firstName,
    SenderLastName: sender?.lastName,
    SenderProfilePicUrl: sender?.profileImageUrl,
    ContactId: contact.id,
    ContactTags: business.contactTags
      .filter(({ id }) => contact.tagIds.includes(id))
      .map(({ id, tag, tagColor }) => ({ Id: id, Tag: tag, TagColor: tagColor })),
    MediaUrls: (message.media ?? []).map((id) => files.of(id)),
    LastResolvedUTC: contact.lastResolvedUTC,
    LastResolvedByUserName: nameOf(userById(contact.lastResolvedByUserId)),
    LastResolvedByUserId: contact.lastResolvedByUserId,
  };
}
