/*
 * Maps group records from the server for the client. Plain groups go to the lookup mapper, so a
 * group has the same shape wherever it comes from; the detailed record is mapped here, with its
 * dates converted and its absent figures filled in.
 */
import { inject, Service } from '@angular/core';
import { subHours } from 'date-fns';
import { LookupMapService } from '../../../business/lookups/lookup-map-service';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import type { ContactGroupDto } from '../../../business/contacts/contact-dto';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { ContactGroupDetails } from '../contact-group-details';
import type { ContactGroupDetailsDto } from './groups-dto';

/** Turns the server's records of groups into the client's. */
@Service()
export class ContactGroupsMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly lookupMapService = inject(LookupMapService);

  mapGroup(group: ContactGroupDto): ContactGroup {
    return this.lookupMapService.mapContactGroup(group);
  }

  mapContactGroupDetails(r: ContactGroupDetailsDto): ContactGroupDetails {
    const dateCreatedUTC = this.dateTimeService.convertFromUtcDateTimeDTO(r.dateCreatedUTC);
    // Figures that are null or absent become 0, so the client cannot tell them from a real zero.
    // The age is judged once, at mapping: a group created two hours ago is recent, one created
    // exactly three hours ago or without a date is not, and the flag does not change as time
    // passes.
    return {
      id: r.id,
      name: r.name,
      notes: r.notes,
      isKeyword: r.isKeyword,
      keywordId: r.keywordId ?? undefined,
      groupMembers: r.groupMembers,
      groupMessagesSent: r.groupMessagesSent ?? 0,
      individualMessagesSent: r.individualMessagesSent,
      totalResponses: r.totalResponses,
      responseRate: r.responseRate ?? 0,
      avgResponseTime: r.avgResponseTime ?? 0,
      optOuts: r.optOuts ?? 0,
      dateCreatedUTC,
      lastEditedUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastEditedUTC),
      lastMessageSentUTC: this.dateTimeService.convertFromUtcDateTimeDTO(r.lastMessageSentUTC),
      isRecentlyCreated: dateCreatedUTC !== null && dateCreatedUTC > subHours(new Date(), 3),
    };
  }
}
