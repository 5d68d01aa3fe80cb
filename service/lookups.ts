/*
 * Answers the small read-only questions that screens ask about a dashboard: its groups, tags,
 * templates, contacts, users and settings. Most routes first find the dashboard that the query
 * names, with the user's right to it, then filter the business's lists by its id, sort them, and
 * map the records to what the client expects. Lists that may be long are cut or sent in pages. The
 * last route compares the recipients of a planned message and tells whether somebody would be
 * reached twice.
 */
import type { DuplicateCheckRequest, DuplicateCheckResult } from '../client/business/lookups/lookup-records.ts';
import type {
  AutoSignatureDto,
  LocationSettingsDto,
  LookupDashboardDto,
  LookupUserDto,
  PageDto,
  PresetResponseDto,
  ReviewsCampaignLookupDto,
  TemplateFolderDto,
  TimeZoneDto,
} from '../client/business/lookups/lookups-dto.ts';
import type {
  ContactGroupDto,
  ContactLookupDto,
  ContactTagDto,
  CustomFieldDto,
} from '../client/business/contacts/contact-dto.ts';
import type { MessageTagDto } from '../client/business/messages/messaging-dto.ts';
import { dashboardFor, finder } from './business/access.ts';
import type { Business } from './business/business.ts';
import { tenDigits } from './business/phone-number.ts';
import type { Contact, Dashboard, Group, Template } from './business/records.ts';
import { timeZones } from './business/time-zones.ts';
import { flag, listOf, number, read, text } from './http/checks.ts';
import { numberIn, pageOf, searchFor, sorted } from './http/lists.ts';
import type { Call } from './http/router.ts';
import type { MediaAddresses } from './media-addresses.ts';
import type { Parts } from './parts.ts';

/** As many contacts as a list of suggestions has use for. */
const maxSuggestions = 50;

/**
 * A contact who never opted out gets null rather than undefined, since JSON would drop the field.
 */
export function contactDto(contact: Contact): ContactLookupDto {
  return {
    contactId: contact.id,
    customerId: contact.customerId,
    friendlyName: contact.displayName,
    isSuppressed: contact.isSuppressed,
    optedOutUTC: contact.optedOutUTC ?? null,
    phoneNumber: contact.phoneNumber,
  };
}

/**
 * A group that was never edited shows the date of its creation as that of its last edit, so the
 * field always has a value to sort by.
 */
export function groupDto(group: Group): ContactGroupDto {
  return {
    id: group.id,
    name: group.name,
    isKeyword: group.isKeyword,
    lastMessageSentUTC: group.lastMessageSentUTC ?? null,
    dateCreatedUTC: group.dateCreatedUTC,
    lastEditedUTC: group.lastEditedUTC ?? group.dateCreatedUTC,
  };
}

function settingsDto({ id, description, settings }: Dashboard): LocationSettingsDto {
  return {
    AutoresponderMessage: settings.autoresponderMessage,
    IsAutoResolveEscalatedMessages: settings.isAutoResolveEscalatedMessages,
    CallLocationName: settings.callLocationName,
    CallNumber: settings.callNumber,
    CallType: settings.callType,
    EscalationPhoneNumber: settings.escalationPhoneNumber,
    LocationId: id,
    LocationName: description,
    MinutesUntilEscalation: settings.minutesUntilEscalation,
    UseAutoResponder: settings.useAutoResponder,
    UseEscalation: settings.useEscalation,
  };
}

/** Whether the contact can be sent messages. */
export function isEligible({ isActive, isBlocked, isSuppressed, optedOutUTC }: Contact): boolean {
  // All four have to hold. A date of opting out is enough to rule the contact out, whatever the
  // date is.
  return isActive && !isBlocked && !isSuppressed && !optedOutUTC;
}

export function templateDto(business: Business, addresses: MediaAddresses, template: Template): PresetResponseDto {
  return {
    Id: template.id,
    LocationId: template.locationId,
    Name: template.name,
    Response: template.response,
    TemplateFolderId: template.templateFolderId ?? null,
    SortKey: template.sortKey,
    Attachments: template.attachments.map(({ id, file }) => {
      // Relies on the file of every attachment being among the business's files; a missing one
      // would make the whole list fail.
      const { mimeType, data } = business.files.get(file)!;
      return {
        Id: id,
        MediaUrl: addresses.of(file),
        MimeType: mimeType,
        PresetResponseId: template.id,
        Size: data.length,
      };
    }),
  };
}

/** The short lists that many screens of the client need of a dashboard. */
export function addLookups({ router, business, addresses }: Parts): void {
  // Every route that uses this takes the dashboard from locationId in the query and goes through
  // dashboardFor with the user.
  const dashboardOf = ({ user, query }: Call) => dashboardFor(business, user, query.get('locationId'));
  const groupOf = finder(business, business.groups, 'group');

  /** Those whom a message to the group reaches, since that is what these lists are asked for. */
  function membersOf({ user, query }: Call): Contact[] {
    // The group decides the dashboard here, so these routes need no locationId.
    const group = groupOf(user, query.get('groupId'));
    return business
      .contactsOf(group.locationId)
      .filter((contact) => contact.groupIds.includes(group.id) && isEligible(contact));
  }

  /** A list of the dashboard that the query names, in the order that its managers gave it, if any. */
  function onList<T extends { locationId: number }, R>(path: string, list: readonly T[], map: (record: T) => R): void {
    // The list is filtered at each request, so records added later are seen. That holds only while
    // the business changes this same array; a new array put in its place would go unnoticed here.
    router.on('GET', path, (call): R[] => {
      const { id } = dashboardOf(call);
      const found = list.filter(({ locationId }) => locationId === id);
      // Sorted before mapping, because the mapped record may lack sortKey or carry it under
      // another name.
      return sorted(found, 'sortKey').map(map);
    });
  }

  onList('webservices/lookup/groups', business.groups, groupDto);
  onList('webservices/lookup/contact-tags', business.contactTags, ({ id, tag, tagColor }): ContactTagDto => ({
    id,
    tag,
    tagColor,
  }));
  onList('webservices/lookup/message-tags', business.messageTags, (tag): MessageTagDto => tag);
  onList('webservices/lookup/custom-fields', business.customFields, (field): CustomFieldDto => field);
  router.on('GET', 'webservices/lookup/reviews-campaigns', (call): ReviewsCampaignLookupDto[] => {
    const { id: wanted } = dashboardOf(call);
    // Campaigns that have been archived are left out.
    return business.reviewCampaigns
      .filter(({ locationId, dateArchivedUTC }) => locationId === wanted && !dateArchivedUTC)
      .map(({ id, name }) => ({ id, name }));
  });
  onList(
    'webservices/lookup/template-folders',
    business.templateFolders,
    ({ id, name, locationId, sortKey }): TemplateFolderDto => ({
      id,
      name,
      locationId,
      sortInd: sortKey,
    }),
  );
  router.on('GET', 'webservices/lookup/preset-responses', (call): PresetResponseDto[] => {
    const { id } = dashboardOf(call);
    // Narrowed to the dashboard first. The folders below are those of all dashboards, but a
    // foreign folder then finds no template and adds nothing.
    const found = business.templates.filter(({ locationId }) => locationId === id);
    const templates = sorted(found, 'sortKey');
    const folders = sorted(business.templateFolders, 'sortKey').map((folder) => folder.id);
    // Folder by folder, after those in none.
    return [undefined, ...folders]
      .flatMap((folderId) => templates.filter(({ templateFolderId }) => templateFolderId === folderId))
      .map((template) => templateDto(business, addresses, template));
  });

  router.on('GET', 'webservices/lookup/contacts', (call): ContactLookupDto[] => {
    const { id } = dashboardOf(call);
    const matches = searchFor(call.query.get('search'));
    // Contacts who cannot be sent messages are found as well, as long as they are active; the
    // record tells the client of a suppression or an opt-out.
    const found = business
      .contactsOf(id)
      .filter(({ isActive, displayName, phoneNumber }) => isActive && matches(displayName, phoneNumber));
    // Sorted before it is cut, so a long result keeps the first names of the alphabet and not just
    // the first ones stored.
    return sorted(found, 'displayName').slice(0, maxSuggestions).map(contactDto);
  });
  router.on('GET', 'webservices/lookup/group-contacts', (call) => membersOf(call).map(contactDto));
  // Counts the same members that group-contacts lists, so the two agree.
  router.on('GET', 'webservices/lookup/group-members-count', (call) => membersOf(call).length);
  router.on(
    'GET',
    'webservices/lookup/eligible-contacts-count',
    (call) => business.contactsOf(dashboardOf(call).id).filter(isEligible).length,
  );

  router.on('GET', 'webservices/lookup/users', (call): LookupUserDto[] =>
    business
      .usersOf(dashboardOf(call).id)
      .map(({ id, firstName, lastName, userName }) => ({ id, firstName, lastName, userName })),
  );
  router.on('GET', 'webservices/lookup/csr-names', (call) =>
    business.usersOf(dashboardOf(call).id).map(({ firstName, lastName }) => `${firstName} ${lastName}`),
  );
  // Signatures belong to the user, so no dashboard is asked for.
  router.on('GET', 'webservices/lookup/signatures', ({ user }): AutoSignatureDto[] =>
    business.signatures.filter(({ userId }) => userId === user.id),
  );

  router.on('GET', 'webservices/lookup/settings', (call) => settingsDto(dashboardOf(call)));
  router.on('GET', 'webservices/lookup/stop-message', (call) => dashboardOf(call).stopMessage);
  router.on('GET', 'webservices/lookup/time-zones', (): TimeZoneDto[] =>
    Object.entries(timeZones).map(([id, { name }]) => ({ id, name })),
  );

  router.on('GET', 'webservices/lookup/dashboards', (call): PageDto<LookupDashboardDto> => {
    const matches = searchFor(call.query.get('search'));
    // Begins with the dashboards of this user, so the search cannot turn up others.
    const found = business
      .dashboardsOf(call.user)
      .filter(({ description, phoneNumber }) => matches(description, phoneNumber))
      .map(({ id, description, phoneNumber, dateCreatedUTC, timeZoneId }) => {
        return { id, description, phoneNumber, dateCreated: dateCreatedUTC, timeZoneId };
      });
    return pageFor(call, 'page', found);
  });

  router.on('GET', 'webservices/contacts/:id/groups', (call): PageDto<ContactGroupDto> => {
    const dashboard = dashboardFor(business, call.user, call.path.id);
    const matches = searchFor(call.query.get('startWith'));
    const keywordsOnly = call.query.get('keywordsOnly') === 'true';
    // Without keywordsOnly every group of the dashboard passes this part; with it, just the
    // keyword groups do.
    const found = business.groups.filter(
      (group) => group.locationId === dashboard.id && (group.isKeyword || !keywordsOnly) && matches(group.name),
    );
    // Mapped before sorting, so orderBy goes by the names that the client sees, and a group never
    // edited is ordered by its date of creation. The page is called startpage here but page for
    // the dashboards.
    return pageFor(call, 'startpage', found.map(groupDto));
  });

  router.on('POST', 'webservices/contacts/check-duplicates', ({ body, user }): DuplicateCheckResult => {
    const { dashboardId, individualPhoneNumbers, selectedGroupIds, toAllEligibleContacts } =
      read<DuplicateCheckRequest>(body, {
        dashboardId: number,
        individualPhoneNumbers: listOf(text),
        selectedGroupIds: listOf(number),
        toAllEligibleContacts: flag,
      });
    // Whoever cannot be sent messages is left out, as being in two groups does no harm to someone
    // who gets nothing.
    const contacts = business.contactsOf(dashboardFor(business, user, dashboardId).id).filter(isEligible);
    // A contact in two of the chosen groups comes up twice, which is meant to count as a
    // duplicate.
    const inGroups = selectedGroupIds.flatMap((id) => contacts.filter(({ groupIds }) => groupIds.includes(id)));
    const all = toAllEligibleContacts ? contacts : [];
    // Typed numbers are brought to ten digits, the form that contacts are stored in, so
    // "1-202-555-0131" equals "2025550131". What cannot be brought to that form is compared as it
    // was typed.
    const numbers = [
      ...individualPhoneNumbers.map((number) => tenDigits(number) ?? number),
      ...[...inGroups, ...all].map(({ phoneNumber }) => phoneNumber),
    ];
    // A set keeps each number once, so three numbers of which two are equal give 2 < 3.
    return { containsDuplicates: new Set(numbers).size < numbers.length };
  });
}

/**
 * Sorts the whole list before taking the page, so the pages follow on from one another. Without
 * orderBy an empty name goes to the sorting, and page and size fall back to 0.
 */
function pageFor<T extends object>({ query }: Pick<Call, 'query'>, pageName: string, list: T[]): PageDto<T> {
  const ordered = sorted(list, query.get('orderBy') ?? '', query.get('isOrderDesc') === 'true');
  return pageOf(ordered, numberIn(query, pageName, 0), numberIn(query, 'pageSize', 0));
}
