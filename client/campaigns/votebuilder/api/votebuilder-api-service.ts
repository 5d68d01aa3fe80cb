/*
 * Talks to the server about the integration through AuthApiService, with lists and campaigns
 * shaped by VotebuilderMapService. Loading the lists catches a 400 and turns it into an ordinary
 * result, so that callers can show the state; the other calls let their failures reach the caller.
 */
import { inject, Service } from '@angular/core';
import { ApiResponse } from '../../../core/api/api-messages';
import { AuthApiService } from '../../../core/api/auth-api-service';
import { HttpStatusCode } from '../../../core/api/http-status-code';
import type { ListQuery } from '../../../kit/lists/paged-list';
import type { VotebuilderIntegration } from '../van-list';
import type { VanCampaignRequest } from '../wizard/van-campaign-request';
import type { VotebuilderIntegrationDto } from './votebuilder-dto';
import { VotebuilderMapService } from './votebuilder-map-service';

const root = 'integrations/ngpvan';

/** Connects the account with VoteBuilder, and texts the lists that are kept there. */
@Service()
export class VotebuilderApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(VotebuilderMapService);

  /** One page of the account's lists; pages count from 1. */
  async getIntegration({ search, field, sort, page, pageSize }: ListQuery): Promise<VotebuilderIntegration> {
    // An empty sort field or search text turns into undefined here, so that no empty string is
    // passed on.
    const query = {
      sortBy: field || undefined,
      desc: sort === 'desc',
      searchQuery: search || undefined,
      perPage: pageSize,
      page,
    };
    const request = this.authApiService.createGetRequest(this.authApiService.url(root), query);
    try {
      return this.mapService.mapVotebuilderIntegration(
        await this.authApiService.request<VotebuilderIntegrationDto | null>(request),
      );
    } catch (failure) {
      // A 400 from the server is a state of the integration, namely revoked access. Other
      // failures, a 500 for instance, are thrown on.
      if (!(failure instanceof ApiResponse) || failure.status !== HttpStatusCode.badRequest) throw failure;
      // The failure is itself an ApiResponse, so its status is enough for the mapper to report
      // isRevoked with no lists.
      return this.mapService.mapVotebuilderIntegration(failure);
    }
  }

  registerIntegration(applicationName: string, applicationKey: string): Promise<unknown> {
    return this.authApiService.post(root, { applicationName, applicationKey });
  }

  deleteIntegration(): Promise<unknown> {
    return this.authApiService.delete(root);
  }

  /** Answers with the campaign's id. */
  createCampaign(request: VanCampaignRequest): Promise<number> {
    return this.authApiService.post([root, 'campaign'], this.mapService.mapVanCampaignDto(request));
  }
}
