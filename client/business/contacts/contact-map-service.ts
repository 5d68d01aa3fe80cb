/*
 * Maps a contact's record in both directions. Every record read passes through mapContactDetail,
 * also for the lookup and for the result of a creation, so dates, tags and missing lists are
 * treated alike. The way back keeps only what the server accepts as a change.
 */
import { inject, Service } from '@angular/core';
import { LookupMapService } from '../lookups/lookup-map-service';
import type { ContactLookup } from './contact-lookup';
import type { Answered } from '../../core/api/answered';
import { DateTimeService } from '../../core/time/date-time-service';
import { ContactDetail } from './contact-detail';
import type { ContactCreateResultDto, ContactDetailDto, ContactUpdateDto } from './contact-dto';

export interface ContactCreateResult {
  contact: ContactDetail;
  /** The number belonged to a contact already. */
  isExisting: boolean;
}

/** Turns the server's record of one contact into the client's and back. */
@Service()
export class ContactMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly lookupMapService = inject(LookupMapService);

  mapContactDetail(r: Answered<ContactDetailDto>, locationId: LocationId): ContactDetail {
    // The spread must come first, so that the converted members replace the raw ones: dates arrive
    // as text and leave as Date or null. The constructor slices the tags at once and therefore
    // needs a real array.
    return new ContactDetail({
      ...r,
      locationId,
      optedOutUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.optedOutUTC),
      lastMsgSentUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastMsgSentUTC),
      customFields: r.customFields ?? [],
      tags: this.lookupMapService.mapContactDetailTags(r.tags),
      groups: r.groups ?? [],
    });
  }

  mapContactDetailToLookup(r: Answered<ContactDetailDto>, locationId: LocationId): ContactLookup {
    return this.mapContactDetail(r, locationId).mapToContactLookup();
  }

  mapContactCreateResult(r: Answered<ContactCreateResultDto>, locationId: LocationId): ContactCreateResult {
    return { contact: this.mapContactDetail(r.contact, locationId), isExisting: r.isExisting };
  }

  /**
   * Related records shrink to their ids: tags 4 and 9 become tagIds [4, 9]. Custom fields keep id
   * and value but lose their label.
   */
  mapContactUpdate(contact: ContactDetail): ContactUpdateDto {
    const { displayName, firstName, lastName, isActive, isBlocked, isSuppressed, notes } = contact;
    return {
      displayName,
      firstName,
      lastName,
      isActive,
      isBlocked,
      isSuppressed,
      notes,
      customFields: contact.customFields.map(({ id, fieldValue }) => ({ id, fieldValue })),
      tagIds: contact.tags.map(({ id }) => id),
      groupIds: contact.groups.map(({ id }) => id),
    };
  }
}
