/*
 * Fetches the lists, counts and settings that screens look up by dashboard, group or message, and
 * turns most of the answers into client records. A call picks its path from apiPaths, sends its
 * arguments through AuthApiService, and passes the answer to LookupMapService. Nothing is kept
 * here between calls, so each one asks anew. Where a plain list is absent, the fallback to an
 * empty one sits either here or in the mapper; paged answers and settings have no such fallback
 * and must be there. The states alone come from a module that is loaded on demand.
 */
import { inject, Service } from '@angular/core';
import type { PagedData } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { IdNameRecord } from '../../core/id-name-record';
import { toIdNameRecord } from '../../core/id-name-record';
import { loadLate } from '../../core/lifecycle/load-late';
import type { CountryStates } from './country-states';
import { LookupMapService } from './lookup-map-service';
import type {
  AutoSignature,
  DuplicateCheckRequest,
  DuplicateCheckResult,
  LocationSettings,
  LookupDashboard,
  LookupUser,
  TimeZone,
} from './lookup-records';
import type { ContactGroup } from '../contacts/contact-group';
import type { ContactLookup } from '../contacts/contact-lookup';
import type { ContactTag } from '../contacts/contact-tag';
import type { CustomField } from '../contacts/custom-field';
import type { MessageTag } from '../messages/message-tag';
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
} from './lookups-dto';
import type { ContactGroupDto, ContactLookupDto, ContactTagDto, CustomFieldDto } from '../contacts/contact-dto';
import type { MessageTagDto } from '../messages/messaging-dto';
import type { PresetResponse, TemplateFolder } from './templates';

const { lookup } = apiPaths;

/**
 * Only 'asc' sorts upwards: both 'desc' and a direction left out send isOrderDesc as true.
 */
type Direction = 'asc' | 'desc';

/** The short lists that many screens need of a dashboard. */
@Service()
export class LookupApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly lookupMapService = inject(LookupMapService);

  /** One page of a dashboard's groups; a size of 0 asks for all of them. */
  async getContactGroups(
    dashboardId: LocationId,
    page = 0,
    size = 0,
    startWith?: string,
    keywordsOnly = false,
    orderBy = 'name',
    direction?: Direction,
  ): Promise<PagedData<ContactGroup>> {
    // The dashboard's id is a segment of the path here, not a parameter. With the defaults the
    // request carries startpage 0, pageSize 0, orderBy 'name' and isOrderDesc true, and an empty
    // startWith is turned into undefined.
    const data = await this.authApiService.get<PageDto<ContactGroupDto>>(
      [apiPaths.contacts.root, dashboardId, 'groups'],
      {
        startpage: page,
        pageSize: size,
        orderBy,
        isOrderDesc: direction !== 'asc',
        keywordsOnly,
        startWith: startWith || undefined,
      },
    );
    // The arrow function keeps `this` for mapContactGroup, which needs its date service; handing
    // over the bare method would lose it.
    return this.lookupMapService.mapPage(data, (group) => this.lookupMapService.mapContactGroup(group));
  }

  /** One page of the account's dashboards; pages count from 0. */
  async getDashboards(
    page = 0,
    size = 0,
    search?: string,
    orderBy = '',
    direction?: Direction,
  ): Promise<PagedData<LookupDashboard>> {
    // The page travels as `page` here but as `startpage` for groups, so the two parameter objects
    // can't be merged as they stand.
    const data = await this.authApiService.get<PageDto<LookupDashboardDto>>(lookup.dashboards, {
      page,
      pageSize: size,
      orderBy,
      isOrderDesc: direction !== 'asc',
      search: search || undefined,
    });
    return this.lookupMapService.mapPage(data, (dashboard) => this.lookupMapService.mapDashboard(dashboard));
  }

  /** Whether somebody would get a group message twice. */
  async checkDuplicatesForContactGroupCompose(request: DuplicateCheckRequest): Promise<DuplicateCheckResult> {
    const { dashboardId, individualPhoneNumbers, selectedGroupIds, toAllEligibleContacts } = request;
    // With neither numbers nor groups the answer is no without a request, even when
    // toAllEligibleContacts is true. A single number or a single group is enough to ask the
    // server.
    if (individualPhoneNumbers.length === 0 && selectedGroupIds.length === 0) return { containsDuplicates: false };
    // Built anew so that only these four fields travel, whatever else the caller's object holds.
    const body = { dashboardId, individualPhoneNumbers, selectedGroupIds, toAllEligibleContacts };
    return this.authApiService.post(apiPaths.contacts.checkDuplicatesForContactGroupCompose, body);
  }

  /** The contacts whose number or name holds the text. */
  async getContactsLookup(locationId: LocationId, search: string): Promise<Required<ContactLookup>[]> {
    const data = await this.authApiService.get<ContactLookupDto[]>(lookup.contacts, { locationId, search });
    return this.lookupMapService.mapContactLookups(data);
  }

  /**
   * The whole list in one answer, unlike getContactGroups, which pages and sorts; both give groups
   * mapped in the same way.
   */
  async getGroupsForLocation(locationId: LocationId): Promise<ContactGroup[]> {
    const data = await this.authApiService.get<ContactGroupDto[]>(lookup.groups, { locationId });
    return (data ?? []).map((group) => this.lookupMapService.mapContactGroup(group));
  }

  getGroupMembersCount(groupId: number): Promise<number> {
    return this.authApiService.get(lookup.groupMembersCount, { groupId });
  }

  /** How many of the dashboard's contacts may be texted. */
  getEligibleContactsCount(locationId: LocationId): Promise<number> {
    return this.authApiService.get(lookup.eligibleContactsCount, { locationId });
  }

  /**
   * The mapper works in portions and is itself asynchronous, so this resolves only after the last
   * contact is mapped. It also takes care of an absent list.
   */
  async getContactsForGroup(groupId: number): Promise<Required<ContactLookup>[]> {
    const data = await this.authApiService.get<ContactLookupDto[]>(lookup.contactsForGroup, { groupId });
    return this.lookupMapService.mapContactLookups(data);
  }

  /**
   * Takes the id of a group message, not of a group. Both are plain numbers, so the compiler won't
   * notice a mix-up with getContactsForGroup.
   */
  async getContactsForGroupMessage(groupMessageId: number): Promise<Required<ContactLookup>[]> {
    const data = await this.authApiService.get<ContactLookupDto[]>(lookup.contactsForGroupMessage, { groupMessageId });
    return this.lookupMapService.mapContactLookups(data);
  }

  async getContactTags(locationId: LocationId): Promise<ContactTag[]> {
    const data = await this.authApiService.get<ContactTagDto[]>(lookup.contactTags, { locationId });
    return this.lookupMapService.mapContactDetailTags(data);
  }

  /**
   * Each call gives new objects with isSelected false, so a selection made on an earlier list has
   * to be carried over by the caller.
   */
  async getMessageTags(locationId: LocationId): Promise<MessageTag[]> {
    const data = await this.authApiService.get<MessageTagDto[]>(lookup.messageTags, { locationId });
    return (data ?? []).map((tag) => this.lookupMapService.mapMessageTag(tag));
  }

  /**
   * The order is the server's: sortIndex is copied but not applied here.
   */
  async getCustomFields(locationId: LocationId): Promise<CustomField[]> {
    const data = await this.authApiService.get<CustomFieldDto[]>(lookup.customFields, { locationId });
    return this.lookupMapService.mapCustomFields(data);
  }

  async getReviewsCampaignLookup(locationId: LocationId): Promise<IdNameRecord[]> {
    const data = await this.authApiService.get<ReviewsCampaignLookupDto[]>(lookup.reviewsCampaigns, { locationId });
    // map also passes the index and the array, so a second parameter added to toIdNameRecord would
    // receive the index.
    return (data ?? []).map(toIdNameRecord);
  }

  async getPresetResponsesLookup(locationId: LocationId): Promise<PresetResponse[]> {
    const data = await this.authApiService.get<PresetResponseDto[]>(lookup.presetResponses, { locationId });
    return (data ?? []).map((template) => this.lookupMapService.mapPresetResponse(template));
  }

  /** In the order in which they are shown. */
  async getTemplateFoldersLookup(locationId: LocationId): Promise<TemplateFolder[]> {
    const data = await this.authApiService.get<TemplateFolderDto[]>(lookup.templateFolders, { locationId });
    // Nothing is sorted here; map keeps the order in which the server sent the folders.
    return (data ?? []).map((folder) => this.lookupMapService.mapTemplateFolder(folder));
  }

  /** The signatures of the signed-in user. */
  async getAutosignaturesLookup(): Promise<AutoSignature[]> {
    // The await belongs inside the parentheses: the fallback must test the answer, as a promise
    // itself is never null. No mapping is needed because the record has the same type on both
    // sides.
    return (await this.authApiService.get<AutoSignatureDto[]>(lookup.signatures)) ?? [];
  }

  /** The text that tells contacts how to opt out. */
  getStopMessage(locationId: LocationId): Promise<string> {
    return this.authApiService.getForText(lookup.stopMessage, { locationId });
  }

  async getSettings(locationId: LocationId): Promise<LocationSettings> {
    // The answer must be a record, since the mapper reads its fields directly and has no empty
    // form for a missing one.
    const data = await this.authApiService.get<LocationSettingsDto>(lookup.settings, { locationId });
    return this.lookupMapService.mapDtoToLocationSettings(data);
  }

  async getTimeZones(): Promise<TimeZone[]> {
    // The result can be shorter than the server's list and in another order, because the mapper
    // keeps only the zones a dashboard may be in.
    return this.lookupMapService.mapTimeZones(await this.authApiService.get<TimeZoneDto[]>(lookup.timeZones));
  }

  async getUsersList(locationId: LocationId): Promise<LookupUser[]> {
    const data = await this.authApiService.get<LookupUserDto[]>(lookup.users, { locationId });
    return (data ?? []).map((user) => this.lookupMapService.mapUser(user));
  }

  /** The names of the dashboard's users. */
  async getCsrNames(locationId: LocationId): Promise<string[]> {
    return (await this.authApiService.get<string[]>(lookup.csrNames, { locationId })) ?? [];
  }

  getStates(): Promise<CountryStates[]> {
    // The dynamic import lets a bundler put the list in a chunk of its own. The import of
    // CountryStates at the top is type-only and vanishes when compiled; importing a value from
    // that module there would pull the list into the main code.
    return loadLate(async () => (await import('./country-states')).countryStates);
  }
}
