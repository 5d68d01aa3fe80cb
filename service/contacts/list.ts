/*
 * Answers a search among one dashboard's contacts. The route takes the dashboard from the user and
 * the query, checks the body, and hands all but the page to selectContacts, which filters the
 * business's contacts and sorts them. Paging comes last, over the whole sorted selection, so the
 * order holds from one page to the next. The checks and the selection are exported apart from the
 * route, so that other requests can choose contacts by the same rules.
 */
import type {
  ContactsColumn,
  ContactsFilterDto,
  ContactsListRequestDto,
  ContactsListResultDto,
  ContactsOrderDto,
} from '../../client/contacts/list/api/contacts-dto.ts';
import { dashboardFor } from '../business/access.ts';
import type { Business } from '../business/business.ts';
import type { Contact } from '../business/records.ts';
import { flag, keyOf, listOf, number, optional, read, text, whole } from '../http/checks.ts';
import { pageOf, searchFor, sorted } from '../http/lists.ts';
import type { Parts } from '../parts.ts';

export type ContactsSelection = ContactsFilterDto & ContactsOrderDto;

/** The members of a request that say which contacts it is about, and in which order. */
export const selectionChecks = {
  active: flag,
  archived: flag,
  hasMessageHistory: flag,
  hasNoMessageHistory: flag,
  blocked: flag,
  suppressed: flag,
  optedOut: flag,
  groupMembership: listOf(number),
  tags: listOf(number),
  orderBy: keyOf<ContactsColumn>({ phoneNumber: 1, displayName: 1, lastMsgSentUTC: 1 }),
  IsOrderDesc: flag,
  nameOrPhone: optional(text, null),
};

/** Every further condition narrows the choice; of several groups or tags, one is enough. */
export function selectContacts(business: Business, locationId: number, wanted: ContactsSelection): Contact[] {
  const matches = searchFor(wanted.nameOrPhone);
  // An empty list of wanted ids sets no condition. With 3 and 5 wanted, a contact in 5 and 9
  // passes, one in 9 alone does not.
  const hasOneOf = (ids: number[], wantedIds: number[]) =>
    wantedIds.length === 0 || ids.some((id) => wantedIds.includes(id));
  const found = business.contactsOf(locationId).filter((contact) => {
    const hasMessages = business.thread(contact.id).length > 0;
    // A contact needs the flag of its own state, active or archived, so with both false nobody is
    // found. The other flags restrict only when true: blocked false lets blocked contacts through
    // as well. hasMessageHistory and hasNoMessageHistory together leave nobody.
    return (
      (contact.isActive ? wanted.active : wanted.archived) &&
      (hasMessages || !wanted.hasMessageHistory) &&
      !(hasMessages && wanted.hasNoMessageHistory) &&
      (contact.isBlocked || !wanted.blocked) &&
      (contact.isSuppressed || !wanted.suppressed) &&
      (Boolean(contact.optedOutUTC) || !wanted.optedOut) &&
      hasOneOf(contact.groupIds, wanted.groupMembership) &&
      hasOneOf(contact.tagIds, wanted.tags) &&
      matches(contact.displayName, contact.phoneNumber)
    );
  });
  return sorted(found, wanted.orderBy, wanted.IsOrderDesc);
}

/** A dashboard's contacts, a page at a time. */
export function addContactsList({ router, business }: Parts): void {
  router.on('POST', 'webservices/contacts/search', ({ user, query, body }): ContactsListResultDto => {
    const { id } = dashboardFor(business, user, query.get('locationId'));
    // The page is split off here because the rest is just what selectContacts takes.
    const { pageNum, pageSize, ...wanted } = read<ContactsListRequestDto>(body, {
      ...selectionChecks,
      pageNum: whole(0, 1_000_000),
      pageSize: whole(1, 1000),
    });
    const { items, totalCount } = pageOf(selectContacts(business, id, wanted), pageNum, pageSize);
    return {
      orderBy: wanted.orderBy,
      pageNum,
      pageSize,
      totalCount,
      contacts: items.map((contact) => ({
        id: contact.id,
        displayName: contact.displayName,
        phoneNumber: contact.phoneNumber,
        isActive: contact.isActive,
        isBlocked: contact.isBlocked,
        isSuppressed: contact.isSuppressed,
        lastMsgSentUTC: contact.lastMsgSentUTC ?? null,
        optedOutUTC: contact.optedOutUTC ?? null,
      })),
    };
  });
}
