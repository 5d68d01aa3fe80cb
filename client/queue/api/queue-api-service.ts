import { inject, Service } from '@angular/core';
import type { ApiRequest } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import type { AdvancedSearchPageDto, QueuePageDto, ScheduledMessageDto } from './queue-dto';
import { QueueMapService } from './queue-map-service';
import type { AdvancedSearchRequest, AdvancedSearchResult, QueuePage, ScheduledMessage } from './queue-records';

/** Reads the conversations of a dashboard, and searches them. Pages count from 0. */
@Service()
export class QueueApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly queueMapService = inject(QueueMapService);

  async getQueue(
    locationId: number,
    pageNumber: number,
    pageSize: number,
    messageFilterId: number,
    showOnlyUnresolved: boolean,
    tagIds: readonly number[] | null | undefined,
    search: string | null,
  ): Promise<QueuePage> {
    const request = this.authApiService.createGetRequest(
      this.url('getQueue'),
      {
        messageFilterId,
        pageNumber,
        pageSize,
        phoneNumberId: locationId,
        contactTags: tagIds?.length ? tagIds : null,
        showOnlyUnresolved,
        search,
      },
      true,
    );
    return this.queueMapService.mapQueueData(await this.send<QueuePageDto>(request));
  }

  async advancedSearch(
    locationId: number,
    pageNumber: number,
    pageSize: number,
    search: AdvancedSearchRequest,
  ): Promise<AdvancedSearchResult> {
    const body = this.queueMapService.mapAdvancedSearchRequest(locationId, pageNumber, pageSize, search);
    const request = this.authApiService.createPostRequest(this.url('advancedSearch'), body);
    return this.queueMapService.mapAdvancedSearchData(await this.send<AdvancedSearchPageDto>(request));
  }

  async getScheduledMessage(
    locationId: number,
    skip: number,
    take: number,
  ): Promise<{ data: ScheduledMessage[]; totalCount: number }> {
    const request = this.authApiService.createGetRequest(this.url('scheduledMessages'), { locationId, skip, take });
    const page = await this.send<{ items: ScheduledMessageDto[]; totalCount: number }>(request);
    return this.queueMapService.mapScheduledMessagesData(page);
  }

  private url(path: keyof typeof apiPaths.queue): string {
    return `${this.authApiService.getWSRoot()}/${apiPaths.queue[path]}`;
  }

  private async send<T>(request: ApiRequest): Promise<T> {
    return (await this.authApiService.request<T>(request)).data;
  }
}
