import type { DuplicateCheckRequest, DuplicateCheckResult } from '../client/business/lookups/lookup-records.ts';
import type {
  AutoSignatureDto,
  ContactGroupDto,
  ContactLookupDto,
  ContactTagDto,
  CustomFieldDto,
  LocationSettingsDto,
  LookupDashboardDto,
  LookupUserDto,
  MessageTagDto,
  PageDto,
  PresetResponseDto,
  ReviewsCampaignLookupDto,
  TemplateFolderDto,
  TimeZoneDto,
} from '../client/business/lookups/lookups-dto.ts';
import { dashboardFor } from './business/access.ts';
import type { Business } from './business/business.ts';
import { formatted, tenDigits } from './business/phone-number.ts';
import type { Contact, Dashboard, Group, Template } from './business/records.ts';
import { timeZones } from './business/time-zones.ts';
import { countedPage, numberIn, sorted } from './http/lists.ts';
import type { Call, Router } from './http/router.ts';
import { HttpError } from './http/router.ts';
import type { MediaAddresses } from './media-addresses.ts';

/** As many contacts as a list of suggestions has use for. */
const maxSuggestions = 50;

function contactDto(contact: Contact): ContactLookupDto {
  return {
    contactId: contact.id,
    customerId: contact.customerId,
    friendlyName: contact.displayName,
    isSuppressed: contact.isSuppressed,
    optedOutUTC: contact.optedOutUTC ?? null,
    phoneNumber: contact.phoneNumber,
  };
}

function groupDto(group: Group): ContactGroupDto {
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

function isEligible({ isActive, isBlocked, isSuppressed, optedOutUTC }: Contact): boolean {
  return isActive && !isBlocked && !isSuppressed && !optedOutUTC;
}

/** Whether a typed text is the contact's number, a part of it, or a part of the name. */
function matcher(text: string): (contact: Contact) => boolean {
  const digits = tenDigits(text) ?? (/^[\d\s()+.-]+$/.test(text) ? text.replace(/\D/g, '') : '');
  const name = text.toLowerCase();
  return ({ phoneNumber, displayName }) =>
    (digits !== '' && phoneNumber.includes(digits)) || displayName.toLowerCase().includes(name);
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
export function addLookups(router: Router, business: Business, addresses: MediaAddresses): void {
  const dashboardOf = ({ user, query }: Call) => dashboardFor(business, user, query.get('locationId'));
  const contactsOf = (locationId: number) =>
    [...business.contacts.values()].filter((contact) => contact.locationId === locationId);

  function membersOf(call: Call): Contact[] {
    const group = business.groups.find(({ id }) => id === numberIn(call, 'groupId'));
    if (!group) throw new HttpError(404, 'There is no such group.');
    dashboardFor(business, call.user, group.locationId);
    return contactsOf(group.locationId).filter(({ groupIds }) => groupIds.includes(group.id));
  }

  /** A list of the dashboard that the query names, in the order that its managers gave it, if any. */
  function onList<T extends { locationId: number }, R>(path: string, list: readonly T[], map: (record: T) => R): void {
    router.on('GET', `webservices/lookup/${path}`, (call): R[] => {
      const { id } = dashboardOf(call);
      const found = list.filter(({ locationId }) => locationId === id);
      return sorted(found, 'sortKey', false).map(map);
    });
  }

  onList('groups', business.groups, groupDto);
  onList('contact-tags', business.contactTags, ({ id, tag, tagColor }): ContactTagDto => ({ id, tag, tagColor }));
  onList('message-tags', business.messageTags, (tag): MessageTagDto => tag);
  onList('custom-fields', business.customFields, (field): CustomFieldDto => field);
  onList('reviews-campaigns', business.reviewCampaigns, ({ id, name }): ReviewsCampaignLookupDto => ({ id, name }));
  onList('template-folders', business.templateFolders, ({ id, name, locationId, sortKey }): TemplateFolderDto => ({
    id,
    name,
    locationId,
    sortInd: sortKey,
  }));
  router.on('GET', 'webservices/lookup/preset-responses', (call): PresetResponseDto[] => {
    const { id } = dashboardOf(call);
    const found = business.templates.filter(({ locationId }) => locationId === id);
    const templates = sorted(found, 'sortKey', false);
    const folders = sorted(business.templateFolders, 'sortKey', false).map((folder) => folder.id);
    // Folder by folder, after those in none.
    return [undefined, ...folders]
      .flatMap((folderId) => templates.filter(({ templateFolderId }) => templateFolderId === folderId))
      .map((template) => templateDto(business, addresses, template));
  });

  router.on('GET', 'webservices/lookup/contacts', (call): ContactLookupDto[] => {
    const { id } = dashboardOf(call);
    const isWanted = matcher((call.query.get('search') ?? '').trim());
    const found = contactsOf(id).filter((contact) => contact.isActive && isWanted(contact));
    return sorted(found, 'displayName', false).slice(0, maxSuggestions).map(contactDto);
  });
  router.on('GET', 'webservices/lookup/group-contacts', (call) => membersOf(call).map(contactDto));
  router.on('GET', 'webservices/lookup/group-members-count', (call) => membersOf(call).length);
  router.on(
    'GET',
    'webservices/lookup/eligible-contacts-count',
    (call) => contactsOf(dashboardOf(call).id).filter(isEligible).length,
  );

  const usersOf = (dashboard: Dashboard) =>
    business.users.filter((user) => business.dashboardsOf(user).includes(dashboard));
  router.on('GET', 'webservices/lookup/users', (call): LookupUserDto[] =>
    usersOf(dashboardOf(call)).map(({ id, firstName, lastName, userName }) => ({ id, firstName, lastName, userName })),
  );
  router.on('GET', 'webservices/lookup/csr-names', (call) =>
    usersOf(dashboardOf(call)).map(({ firstName, lastName }) => `${firstName} ${lastName}`),
  );
  router.on('GET', 'webservices/lookup/signatures', ({ user }): AutoSignatureDto[] =>
    business.signatures.filter(({ userId }) => userId === user.id),
  );

  router.on('GET', 'webservices/lookup/settings', (call) => settingsDto(dashboardOf(call)));
  router.on('GET', 'webservices/lookup/stop-message', (call) => dashboardOf(call).stopMessage);
  router.on('GET', 'webservices/lookup/time-zones', (): TimeZoneDto[] =>
    Object.entries(timeZones).map(([id, { name }]) => ({ id, name })),
  );

  router.on('GET', 'webservices/lookup/dashboards', (call): PageDto<LookupDashboardDto> => {
    const search = (call.query.get('search') ?? '').toLowerCase();
    const found = business
      .dashboardsOf(call.user)
      .filter(({ description, phoneNumber }) =>
        `${description} ${phoneNumber} ${formatted(phoneNumber)}`.toLowerCase().includes(search),
      )
      .map(({ id, description, phoneNumber, dateCreatedUTC, timeZoneId }) => {
        return { id, description, phoneNumber, dateCreated: dateCreatedUTC, timeZoneId };
      });
    return pageFor(call, 'page', found);
  });

  router.on('GET', 'webservices/contacts/:id/groups', (call): PageDto<ContactGroupDto> => {
    const dashboard = dashboardFor(business, call.user, call.path['id']);
    const name = (call.query.get('startWith') ?? '').toLowerCase();
    const keywordsOnly = call.query.get('keywordsOnly') === 'true';
    const found = business.groups.filter(
      (group) =>
        group.locationId === dashboard.id &&
        (group.isKeyword || !keywordsOnly) &&
        group.name.toLowerCase().includes(name),
    );
    return pageFor(call, 'startpage', found.map(groupDto));
  });

  router.on('POST', 'webservices/contacts/check-duplicates', ({ body, user }): DuplicateCheckResult => {
    const { dashboardId, individualPhoneNumbers, selectedGroupIds, toAllEligibleContacts } = (body ??
      {}) as Partial<DuplicateCheckRequest>;
    if (!Array.isArray(individualPhoneNumbers) || !Array.isArray(selectedGroupIds)) {
      throw new HttpError(400, 'The numbers and groups to compare must be lists.');
    }
    const contacts = contactsOf(dashboardFor(business, user, dashboardId).id);
    const inGroups = selectedGroupIds.flatMap((id) => contacts.filter(({ groupIds }) => groupIds.includes(id)));
    const all = toAllEligibleContacts ? contacts.filter(isEligible) : [];
    const numbers = [
      ...individualPhoneNumbers.map((number) => tenDigits(number) ?? number),
      ...[...inGroups, ...all].map(({ phoneNumber }) => phoneNumber),
    ];
    return { containsDuplicates: new Set(numbers).size < numbers.length };
  });
}

function pageFor<T extends object>(call: Call, pageName: string, list: T[]): PageDto<T> {
  const isDescending = call.query.get('isOrderDesc') === 'true';
  const ordered = sorted(list, call.query.get('orderBy') ?? '', isDescending);
  return countedPage(ordered, numberIn(call, pageName, 0), numberIn(call, 'pageSize', 0));
}
