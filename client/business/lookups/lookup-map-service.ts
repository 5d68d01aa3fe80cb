/*
 * Translates lookup records between the shapes that travel and those that screens hold: keys are
 * renamed, date strings become dates, and display texts such as formatted numbers are added. The
 * methods keep no state and lean on injected helpers for dates, numbers, colours and attachments;
 * the day texts of a group also depend on the current date. Most of the traffic is inward, but
 * template folders and recurrences go both ways. A recurrence has two wire forms, one in
 * PascalCase and one in camelCase, and both inward roads meet in mapToMessageRecurrenceFromVm,
 * where the end day is read.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { inPortions } from '../../core/lifecycle/in-portions';
import { AttachmentsMapService } from '../media/attachments-map-service';
import { ColorUtilService } from '../../core/text/color-util-service';
import { DomainUtilsService } from '../../core/text/domain-utils-service';
import { DateTimeService } from '../../core/time/date-time-service';
import type { ContactGroup } from '../contacts/contact-group';
import type { ContactLookup } from '../contacts/contact-lookup';
import type { ContactTag } from '../contacts/contact-tag';
import type { CustomField } from '../contacts/custom-field';
import type { LocationSettings, LookupDashboard, LookupUser, TimeZone } from './lookup-records';
import type { MessageTag } from '../messages/message-tag';
import type {
  ContactGroupDto,
  ContactLookupDto,
  ContactTagDto,
  CustomFieldDto,
  LocationGroupDto,
} from '../contacts/contact-dto';
import type {
  LocationSettingsDto,
  LookupDashboardDto,
  LookupUserDto,
  PageDto,
  PresetResponseDto,
  TemplateFolderDto,
  TimeZoneDto,
} from './lookups-dto';
import type { MessageRecurrenceDto, MessageRecurrenceDtoVm, MessageTagDto } from '../messages/messaging-dto';
import { MessageRecurrence } from '../messages/message-recurrence';
import type { PresetResponse, TemplateFolder } from './templates';

/**
 * Lets callers pass an answer on without checking it first; readonly keeps the mappers from
 * altering the caller's array.
 */
type List<T> = readonly T[] | null | undefined;

/** Turns the server's lookup records into the client's; an absent list gives an empty one. */
@Service()
export class LookupMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly colorUtilService = inject(ColorUtilService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly domainUtilsService = inject(DomainUtilsService);

  /** The time zones that a dashboard can be in, from west to east. */
  readonly allowedTimeZoneIds: readonly string[] = [
    'Aleutian Standard Time',
    'Hawaiian Standard Time',
    'Alaskan Standard Time',
    'Pacific Standard Time',
    'US Mountain Standard Time',
    'Mountain Standard Time',
    'Yukon Standard Time',
    'Central Standard Time',
    'Canada Central Standard Time',
    'Eastern Standard Time',
    'Atlantic Standard Time',
    'Newfoundland Standard Time',
  ];

  /**
   * The page itself must be there, though its items may be missing. totalCount is passed on and
   * not counted from the items, so it can exceed the length of data.
   */
  mapPage<T, R>(page: Answered<PageDto<T>>, map: (item: Answered<T>) => R): PagedData<R> {
    return { data: (page.items ?? []).map(map), totalCount: page.totalCount };
  }

  /**
   * The number is formatted once and used twice. '+12025550131' with the name 'Dana Okafor' gives
   * the search text '202-555-0131 Dana Okafor', while phoneNumber keeps the raw form.
   */
  mapContactLookup(r: ContactLookupDto): Required<ContactLookup> {
    const displayPhoneNumber = this.domainUtilsService.prettyFormatPhoneNumber(r.phoneNumber);
    return {
      contactId: r.contactId,
      customerId: r.customerId,
      friendlyName: r.friendlyName,
      isSuppressed: r.isSuppressed,
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
      phoneNumber: r.phoneNumber,
      displayPhoneNumber,
      search: `${displayPhoneNumber} ${r.friendlyName}`,
    };
  }

  /** In portions, since a message can go to a hundred thousand of them. */
  async mapContactLookups(list: List<ContactLookupDto>): Promise<Required<ContactLookup>[]> {
    const contacts: Required<ContactLookup>[] = [];
    // The callback fills the array as the portions go by, so it is complete only after this await.
    await inPortions(list ?? [], (contact) => contacts.push(this.mapContactLookup(contact)));
    return contacts;
  }

  /**
   * The return type leaves out the three fields that aren't set here; Required makes the compiler
   * insist on the others.
   */
  mapContactGroup(r: ContactGroupDto): Required<Omit<ContactGroup, 'notes' | 'groupMembersCount' | 'isAllContacts'>> {
    const dates = this.dateTimeService;
    // Has no fallback, unlike the last edit: a group that was never written to gets null as its
    // lastMessageText.
    const lastMessageSentUTC = dates.convertFromUtcDateTimeDTO(r.lastMessageSentUTC);
    const dateCreatedUTC = dates.convertFromUtcDateTimeDTO(r.dateCreatedUTC);
    // A group that was never edited counts as edited when it was created, so the creation date has
    // to be converted first. Both fields then hold the same Date object, and changing one in place
    // would change the other.
    const lastEditedUTC = dates.convertFromUtcDateTimeDTO(r.lastEditedUTC) ?? dateCreatedUTC;
    return {
      id: r.id,
      name: r.name,
      isKeyword: r.isKeyword,
      lastMessageSentUTC,
      dateCreatedUTC,
      lastEditedUTC,
      lastMessageText: dates.getDaysStringFromToday(lastMessageSentUTC),
      lastEditedText: dates.getDaysStringFromToday(lastEditedUTC),
    };
  }

  /**
   * A smaller record than mapContactGroup takes: it brings the member count and leaves the dates
   * unset.
   */
  mapLocationGroup({ id, name, groupMembersCount }: LocationGroupDto): ContactGroup {
    return { id, name, groupMembersCount };
  }

  mapContactDetailTags(list: List<ContactTagDto>): ContactTag[] {
    return (list ?? []).map(({ id, tag, tagColor }) => {
      // The answer is used as a yes or no: yes picks the gray for the text on the tag, no picks
      // white. Both are CSS variables, so the page has to define them.
      const isBlack = this.colorUtilService.contrastingColour(tagColor);
      const contrastColor = isBlack ? 'var(--color-gray-09)' : 'var(--color-white)';
      return { id, tagName: tag, tagColor, contrastColor };
    });
  }

  /**
   * isSelected exists only in the client and starts as false.
   */
  mapMessageTag({ id, locationId, name, sortKey }: MessageTagDto): MessageTag {
    return { id, locationId, name, sortKey, isSelected: false };
  }

  mapCustomFields(list: List<CustomFieldDto>): CustomField[] {
    return (list ?? []).map(({ id, fieldName, sortIndex, locationId, accountId }) => ({
      id,
      fieldName,
      sortIndex,
      locationId,
      accountId,
    }));
  }

  /**
   * A null folder becomes undefined to suit the optional field; an id of 0 would stay, since ??
   * replaces only null and undefined. Missing attachments give an empty list.
   */
  mapPresetResponse(r: Answered<PresetResponseDto>): PresetResponse {
    return {
      id: r.Id,
      locationId: r.LocationId,
      name: r.Name,
      response: r.Response,
      templateFolderId: r.TemplateFolderId ?? undefined,
      sortKey: r.SortKey,
      attachments: this.attachmentsMapService.mapResponseMmsList(r.Attachments),
    };
  }

  /**
   * The wire's sortInd is the client's sortKey. mapToTemplateFolderDto is the exact reverse, so a
   * field added to one must be added to the other.
   */
  mapTemplateFolder({ id, name, locationId, sortInd }: TemplateFolderDto): TemplateFolder {
    return { id, name, locationId, sortKey: sortInd };
  }

  mapToTemplateFolderDto({ id, name, locationId, sortKey }: TemplateFolder): TemplateFolderDto {
    return { id, name, locationId, sortInd: sortKey };
  }

  mapUser({ id, firstName, lastName, userName }: LookupUserDto): LookupUser {
    // 'Dana' without a last name gives 'Dana ', trimmed to 'Dana'. With both names missing only a
    // space is left, which trims to nothing; || then lets userName in, where ?? would keep the
    // empty text. A user 'dok' without names is thus searched as 'dok dok'.
    const fullName = `${firstName ?? ''} ${lastName ?? ''}`.trim() || userName;
    return { id, fullName, userSearch: `${fullName} ${userName}` };
  }

  mapDashboard({ id, description, phoneNumber, dateCreated, timeZoneId }: LookupDashboardDto): LookupDashboard {
    return {
      id,
      description,
      phoneNumber,
      formattedPhoneNumber: this.domainUtilsService.prettyFormatPhoneNumber(phoneNumber),
      dateCreated: this.dateTimeService.convertFromUtcDateTimeDTO(dateCreated),
      timeZoneId,
    };
  }

  mapTimeZones(list: List<TimeZoneDto>): TimeZone[] {
    // Walks the allowed ids and not the server's list, which gives the order from west to east.
    // Eastern, Tokyo, Pacific comes out as Pacific, Eastern: a zone that isn't allowed is dropped,
    // and an allowed one that the server didn't send adds nothing.
    return this.allowedTimeZoneIds.flatMap((id) => (list ?? []).filter((zone) => zone.id === id));
  }

  /**
   * Only isAutoResolveEscalatedMessages may be missing from the record, and then counts as false;
   * the other values are passed on as they come.
   */
  mapDtoToLocationSettings(r: LocationSettingsDto): LocationSettings {
    return {
      autoresponderMessage: r.AutoresponderMessage,
      isAutoResolveEscalatedMessages: r.IsAutoResolveEscalatedMessages ?? false,
      callLocationName: r.CallLocationName,
      callNumber: r.CallNumber,
      callType: r.CallType,
      escalationPhoneNumber: r.EscalationPhoneNumber,
      locationId: r.LocationId,
      locationName: r.LocationName,
      minutesUntilEscalation: r.MinutesUntilEscalation,
      useAutoResponder: r.UseAutoResponder,
      useEscalation: r.UseEscalation,
    };
  }

  /**
   * The fields are listed one by one, so a field added to MessageRecurrence doesn't travel until
   * it is added here and in mapToMessageRecurrence. No recurrence gives null, and so does a
   * missing end date.
   */
  mapToMessageRecurrenceDto(r: MessageRecurrence | null | undefined): MessageRecurrenceDto | null {
    if (!r) return null;
    return {
      RepeatMode: r.repeatMode,
      RepeatInDays: r.repeatInDays,
      RepeatInWeeks: r.repeatInWeeks,
      RepeatInWeekdaysMask: r.repeatInWeekdaysMask,
      RepeatInMonths: r.repeatInMonths,
      RepeatInMonthsMode: r.repeatInMonthsMode,
      RepeatInMonthsKind: r.repeatInMonthsKind,
      RepeatInYears: r.repeatInYears,
      RepeatStopMode: r.repeatStopMode,
      RepeatStopDate: this.dateTimeService.convertToDtoDateString(r.repeatStopDate),
      RepeatStopAfter: r.repeatStopAfter,
    };
  }

  mapToMessageRecurrence(r: MessageRecurrenceDto | null | undefined): MessageRecurrence | null {
    if (!r) return null;
    // Only renames the keys. The end date stays a string here because the called method cuts and
    // converts it.
    return this.mapToMessageRecurrenceFromVm({
      repeatMode: r.RepeatMode,
      repeatInDays: r.RepeatInDays,
      repeatInWeeks: r.RepeatInWeeks,
      repeatInWeekdaysMask: r.RepeatInWeekdaysMask,
      repeatInMonths: r.RepeatInMonths,
      repeatInMonthsMode: r.RepeatInMonthsMode,
      repeatInMonthsKind: r.RepeatInMonthsKind,
      repeatInYears: r.RepeatInYears,
      repeatStopMode: r.RepeatStopMode,
      repeatStopDate: r.RepeatStopDate,
      repeatStopAfter: r.RepeatStopAfter,
    });
  }

  mapToMessageRecurrenceDtoVm(r: MessageRecurrence | null | undefined): MessageRecurrenceDtoVm | null {
    if (!r) return null;
    // The spread makes a copy, so the caller's recurrence keeps its Date and its scheduleString.
    // It also takes along whatever else the object holds, which is why unwanted fields have to be
    // deleted below.
    const result = { ...r, repeatStopDate: this.dateTimeService.convertToDtoDateString(r.repeatStopDate) };
    delete result.scheduleString;
    return result;
  }

  /**
   * '2026-12-24T00:00:00+13:00' is cut to '2026-12-24' and gives 24 December in local time,
   * whatever the offset says.
   */
  mapToMessageRecurrenceFromVm(r: MessageRecurrenceDtoVm | null | undefined): MessageRecurrence | null {
    if (!r) return null;
    // The day as it is written: it may have been chosen on a computer in another time zone.
    const repeatStopDate = this.dateTimeService.convertFromDateTimeDTO(r.repeatStopDate?.slice(0, 10));
    // The converted date must follow the spread, or the string in r would overwrite it.
    return new MessageRecurrence({ ...r, repeatStopDate });
  }
}
