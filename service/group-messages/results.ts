/*
 * Works out what became of a message for many from the stored record and the single texts it led
 * to, and serves that as figures, as a page of recipients and as a page of excluded. Each request
 * joins the recipients anew with their messages, conversations and clicks, so the answers follow
 * deliveries, replies and deletions. The filter, the figures and the link statistics all build on
 * those joined results. Excluded people come straight from the record, with the reason stored
 * there.
 */
import type { GroupMessageRecipientFilter } from '../../client/business/group-messages/group-message-records.ts';
import type { MessageClickThroughDto } from '../../client/business/messages/messaging-dto.ts';
import type {
  CollectionDto,
  GroupMessageDetailsDto,
  GroupMessageExcludedRecipientDto,
  GroupMessageItemDto,
} from '../../client/group-messages/api/group-messages-dto.ts';
import { finder } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { GroupMessage, GroupRecipient, Message } from '../business/records.ts';
import { numberIn, pageOf, sorted } from '../http/lists.ts';
import type { LinkClicks } from '../messaging/clicks.ts';
import { clicksOn } from '../messaging/clicks.ts';
import type { Parts } from '../parts.ts';
import { senderNames } from './briefs.ts';

/**
 * Has to equal the reason stored for a missing merge value, or such people would be counted as
 * excluded by status.
 */
const missingMergeField = 1;

/** What became of the text for one recipient. */
export interface Result {
  recipient: GroupRecipient;
  /** None before it is sent, or after its conversation was deleted. */
  message?: Message;
  hasAnswered: boolean;
  links: LinkClicks[];
}

/**
 * Gives one result per recipient, in the same order, with or without a message.
 */
export function resultsOf(business: Business, { recipients }: Pick<GroupMessage, 'recipients'>): Result[] {
  return recipients.map((recipient) => {
    const message = business.message(recipient.messageId ?? 0);
    if (!message) return { recipient, hasAnswered: false, links: [] };
    const thread = business.thread(recipient.contactId);
    // An answer is what the contact says next.
    const hasAnswered = thread[thread.lastIndexOf(message) + 1]?.direction === 'R';
    return { recipient, message, hasAnswered, links: message.status === 'delivered' ? clicksOn(message) : [] };
  });
}

/**
 * Counts clicks, not people: two clicks by one recipient make 2.
 */
export const totalClicks = ({ links }: Result) => links.reduce((sum, { clicks }) => sum + clicks.length, 0);

/**
 * Conditions by the number in the query. Recipients without a message fit none of them, so someone
 * still waiting isn't listed as not having answered.
 */
const matches: Record<GroupMessageRecipientFilter, (result: Result) => boolean> = {
  1: ({ hasAnswered }) => hasAnswered,
  2: ({ message, hasAnswered }) => Boolean(message) && !hasAnswered,
  3: (result) => Boolean(result.message) && totalClicks(result) === 0,
};

/** Each link of the text, with the clicks of all who got it. */
export function clickThrough(message: Pick<GroupMessage, 'id' | 'text'>, results: Result[]): MessageClickThroughDto {
  const delivered = results.filter((result) => result.message?.status === 'delivered');
  // Links are matched by position: the first address in the group's text goes with the first link
  // of each single message.
  const urls = (message.text.match(/https?:\/\/\S+/g) ?? []).map((url, i) => {
    const clicks = delivered.map(({ links }) => links[i]?.clicks ?? []);
    const uniqueClicks = clicks.filter(({ length }) => length).length;
    // With 4 delivered, one recipient clicking twice and another once, uniqueClicks is 2, the rate
    // 0.5 and clicks holds 3 entries. The 1 keeps the rate at 0 instead of NaN while nothing is
    // delivered.
    return { url, uniqueClicks, clickRate: uniqueClicks / (delivered.length || 1), clicks: clicks.flat() };
  });
  return { messageId: message.id, urls };
}

/** What became of a message for many, in figures and for each recipient. */
export function addResults({ router, business }: Parts): void {
  const messageOf = finder(business, business.groupMessages, 'group message');

  router.on('GET', 'webservices/group-messages/:id', ({ user, path }): GroupMessageDetailsDto => {
    const message = messageOf(user, path.id);
    const { recipients, excluded } = message;
    const results = resultsOf(business, message);
    const count = (isCounted: (result: Result) => boolean) => results.filter(isCounted).length;
    // Goes by the id kept with the recipient, so a text still counts as sent after its
    // conversation was deleted. The figures for delivery and answers need the message itself and
    // lose it then.
    const sent = count(({ recipient }) => Boolean(recipient.messageId));
    const incomplete = excluded.filter(({ reason }) => reason === missingMergeField).length;
    return {
      Id: message.id,
      LocationId: message.locationId,
      MessageText: message.text,
      IsCancelled: Boolean(message.cancelledUTC),
      CalcellationDate: message.cancelledUTC ?? null,
      CompletedDate: business.clockTime(message.locationId, message.completedUTC) ?? null,
      ScheduledDate: message.scheduledUTC ?? null,
      SentFromUI: business.clockTime(message.locationId, message.startedUTC),
      ...senderNames(business, message),
      MessagesSent: sent,
      MessagesDelivered: count((result) => result.message?.status === 'delivered'),
      MessagesErrored: count((result) => ['undelivered', 'error'].includes(result.message?.status ?? '')),
      TotalOptsOut: count(({ recipient, message }) => {
        const optedOutUTC = business.contacts.get(recipient.contactId)?.optedOutUTC;
        // Counts only those who opted out after they got this text. The times are compared as
        // strings, which works as long as both are written in the same format.
        return Boolean(message && optedOutUTC && optedOutUTC > message.timeUTC);
      }),
      TotalRecipients: recipients.length,
      TotalResponsesReceived: count(({ hasAnswered }) => hasAnswered),
      TotalLinkClicks: results.reduce((sum, result) => sum + totalClicks(result), 0),
      TotalExcludedByStatus: excluded.length - incomplete,
      TotalExcludedByMissingMergeFields: incomplete,
      TotalProcessed: sent + excluded.length,
      MessageClickThrough: clickThrough(message, results),
    };
  });

  /** A page of rows, counted from 1, in the order that the query names. */
  function collection<T extends object>(query: URLSearchParams, rows: T[]): CollectionDto<T> {
    const member = query.get('orderBy') ?? '';
    // The query writes "phoneNumber" where the rows have "PhoneNumber", so the first letter is
    // raised.
    const ordered = sorted(rows, member.charAt(0).toUpperCase() + member.slice(1), query.get('direction') === 'desc');
    // Unlike the page, the page size is read without a lower limit of 1, so a 0 in the query
    // reaches pageOf.
    const { items, totalCount } = pageOf(ordered, numberIn(query, 'page', 1, 1) - 1, numberIn(query, 'pageSize', 10));
    return { collection: items, count: totalCount };
  }

  router.on(
    'GET',
    'webservices/group-messages/:id/recipients',
    ({ user, path, query }): CollectionDto<GroupMessageItemDto> => {
      const groupMessage = messageOf(user, path.id);
      // A missing or unknown filter number lets all recipients through.
      const isWanted = matches[numberIn(query, 'filter', 0) as GroupMessageRecipientFilter] ?? (() => true);
      const rows = resultsOf(business, groupMessage)
        .filter(isWanted)
        .map((result): GroupMessageItemDto => {
          const { recipient, message } = result;
          const contact = business.contacts.get(recipient.contactId);
          const status = message?.status ?? null;
          return {
            Id: recipient.contactId,
            GroupMessageId: groupMessage.id,
            CustomerDetailsId: contact?.customerId ?? 0,
            CustomerEmail: null,
            CustomerEnteredPhoneNumber: recipient.phoneNumber,
            PhoneNumber: recipient.phoneNumber,
            RecipientFriendlyName: contact?.displayName ?? '',
            IsCustomerDetailsArchived: !contact?.isActive,
            IsSent: Boolean(recipient.messageId),
            SentDate: message?.timeUTC ?? null,
            SentMessageId: recipient.messageId ?? null,
            DeliveryStatus: status === 'sending' ? null : status,
            DeliveryErrorCode: message?.errorCode ?? null,
            OverridingMessage: message && message.text !== groupMessage.text ? message.text : null,
            BaseVCardsRetrieveUrl: null,
            TotalClicks: totalClicks(result),
          };
        });
      return collection(query, rows);
    },
  );

  router.on(
    'GET',
    'webservices/group-messages/:id/excluded',
    ({ user, path, query }): CollectionDto<GroupMessageExcludedRecipientDto> => {
      const message = messageOf(user, path.id);
      // Number and reason come from the record, so the row remains even if the contact is gone;
      // only the name and customer id fall back to empty values.
      const rows = message.excluded.map(({ contactId, phoneNumber, reason }): GroupMessageExcludedRecipientDto => {
        const contact = business.contacts.get(contactId);
        return {
          Id: contactId,
          GroupMessageId: message.id,
          ContactId: contactId,
          CustomerDetailsId: contact?.customerId ?? 0,
          PhoneNumber: phoneNumber,
          DisplayName: contact?.displayName ?? '',
          Reason: reason,
        };
      });
      return collection(query, rows);
    },
  );
}
