/*
 * Translates in both directions between the campaign API and the client. Answers are spread into
 * new records, and only what differs is replaced: dates go through DateTimeService, absent lists
 * become empty ones, and details gain two derived values. mapPage handles the frame of a page and
 * leaves its rows to the mapper that the caller hands in. Requests are built field by field
 * instead, so a new wizard field is not sent until mapNewCampaign names it.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { AttachmentsMapService } from '../../business/media/attachments-map-service';
import { DateTimeService } from '../../core/time/date-time-service';
import type {
  NewP2pCampaign,
  P2pCampaignDetails,
  P2pCampaignListItem,
  P2pCompletedCampaignListItem,
} from '../campaign-records';
import type {
  CampaignDetailsDto,
  CampaignListItemDto,
  CampaignsPageDto,
  CompletedCampaignListItemDto,
  NewCampaignDto,
} from './campaigns-dto';

/** Turns the server's records of campaigns into the client's, and a finished wizard into its request. */
@Service()
export class P2pCampaignsMapService {
  private readonly attachmentsMapService = inject(AttachmentsMapService);
  private readonly dateTimeService = inject(DateTimeService);

  mapPage<T, R>(page: Answered<CampaignsPageDto<T>>, map: (campaign: Answered<T>) => R): PagedData<R> {
    // The mapper is called without a receiver, so a method of this class that reads
    // this.dateTimeService has to come wrapped in an arrow function.
    return { data: (page.campaigns ?? []).map(map), totalCount: page.totalCount };
  }

  mapListItem(r: CampaignListItemDto): P2pCampaignListItem {
    return {
      ...r,
      creationDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.creationDate),
      scheduledFor: this.dateTimeService.convertFromUtcDateTimeDTO(r.scheduledFor),
    };
  }

  mapCompletedListItem(r: CompletedCampaignListItemDto): P2pCompletedCampaignListItem {
    return { ...r, completionDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.completionDate) };
  }

  mapDetails(r: Answered<CampaignDetailsDto>): P2pCampaignDetails {
    // The replacements must follow the spread, or the raw values would win. A campaign still being
    // set up may count 0 of 0 processed, and 0 >= 0 holds, so isInitialized keeps it from passing
    // as completed. Engagement adds three separate groups: 5 who did both, 20 who only clicked and
    // 10 who only answered make 35.
    return {
      ...r,
      creationDate: this.dateTimeService.convertFromUtcDateTimeDTO(r.creationDate),
      scheduledFor: this.dateTimeService.convertFromUtcDateTimeDTO(r.scheduledFor),
      beganSending: this.dateTimeService.convertFromUtcDateTimeDTO(r.beganSending),
      isCompleted: r.isInitialized && r.totalProcessed >= r.totalRecipients,
      links: r.links ?? [],
      attachments: (r.attachments ?? []).map((item) => this.attachmentsMapService.mapAttachment(item)),
      totalEngaged: r.totalUniqueClicksAndResponse + r.totalUniqueClicksAndNotResponse + r.totalResponseAndNotClick,
    };
  }

  mapNewCampaign(r: NewP2pCampaign): NewCampaignDto {
    // A group flagged isAllContacts is dropped from groupIds; if it is the only one chosen, the
    // list is empty. The chosen time leaves as UTC text, or as null when there is none.
    return {
      name: r.name,
      locationId: r.locationId,
      toEligibleContacts: r.toEligibleContacts,
      signatureId: r.signatureId,
      uniqueIdentifier: r.uniqueIdentifier,
      groupIds: r.groups.filter(({ isAllContacts }) => !isAllContacts).map(({ id }) => id),
      blobIds: r.uploadedRecipients.map(({ blobId }) => blobId),
      message: r.messageToSend,
      attachments: this.attachmentsMapService.mapAttachmentsToDto(r.mmsMedias),
      scheduledFor: r.scheduledTime?.toISOString() ?? null,
    };
  }

  /** The recipients in a line, such as "Recall list, Parents and 2 uploaded lists". */
  calcRecipientsString(uploadCount: number, groupNames: readonly string[]): string {
    // Zero uploads add no entry at all, 1 reads "1 uploaded list" and 2 reads "2 uploaded lists".
    const lists = uploadCount ? [`${uploadCount} uploaded ${uploadCount === 1 ? 'list' : 'lists'}`] : [];
    return new Intl.ListFormat('en-US').format([...groupNames, ...lists]);
  }
}
