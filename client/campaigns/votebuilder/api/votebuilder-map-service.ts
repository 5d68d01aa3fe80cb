/*
 * Converts between what the server exchanges and what the page and the wizard hold. The status of
 * an answer decides the state of the integration, and its body supplies the lists.
 */
import { inject, Service } from '@angular/core';
import type { MediaItem } from '../../../business/media/media-item';
import type { ApiResponse } from '../../../core/api/api-messages';
import { HttpStatusCode } from '../../../core/api/http-status-code';
import { DateTimeService } from '../../../core/time/date-time-service';
import type { VotebuilderIntegration } from '../van-list';
import type { VanCampaignRequest } from '../wizard/van-campaign-request';
import type { VanCampaignDto, VanCampaignMediaDto, VotebuilderIntegrationDto } from './votebuilder-dto';

/** Turns answers about VoteBuilder into records, and a finished wizard into its request. */
@Service()
export class VotebuilderMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapVotebuilderIntegration({ status, data }: ApiResponse<VotebuilderIntegrationDto | null>): VotebuilderIntegration {
    const didNotSetup = status === HttpStatusCode.noContent;
    const isRevoked = status === HttpStatusCode.badRequest;
    // A 204 gives didNotSetup and a 400 gives isRevoked, both with an empty page; the body is left
    // unread.
    if (didNotSetup || isRevoked) return { didNotSetup, isRevoked, items: [], totalCount: 0 };
    // A null body, or one without lists or count, becomes an empty page with a total of 0.
    return { didNotSetup, isRevoked, items: data?.lists ?? [], totalCount: data?.listCount ?? 0 };
  }

  mapVanCampaignDto(r: VanCampaignRequest): VanCampaignDto {
    // The signals are read once, so later edits in the wizard do not reach a request that is
    // already built.
    return {
      campaignName: r.name().trim(),
      phoneNumberId: r.locationId,
      message: r.fullMessageToSend(),
      scheduledToSendUtc: this.dateTimeService.convertToDtoDateTimeString(r.scheduledTime()),
      listId: r.listId,
      attachments: r.mmsMedias().map((item) => this.mapVanCampaignMedia(item)),
      uniqueIdentifier: r.uniqueIdentifier,
    };
  }

  /**
   * The defaults replace undefined, so both fields are strings in the request.
   */
  private mapVanCampaignMedia({ url = '', mimeType = '' }: MediaItem): VanCampaignMediaDto {
    return { Url: url, MimeType: mimeType };
  }
}
