import { inject, Service } from '@angular/core';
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
    const page = await this.authApiService.get<QueuePageDto>(
      apiPaths.queue.getQueue,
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
    return this.queueMapService.mapQueueData(page);
  }

  async advancedSearch(
    locationId: number,
    pageNumber: number,
    pageSize: number,
    search: AdvancedSearchRequest,
  ): Promise<AdvancedSearchResult> {
    const body = this.queueMapService.mapAdvancedSearchRequest(locationId, pageNumber, pageSize, search);
    const page = await this.authApiService.post<AdvancedSearchPageDto>(apiPaths.queue.advancedSearch, body);
    return this.queueMapService.mapAdvancedSearchData(page);
  }

  async getScheduledMessage(
    locationId: number,
    skip: number,
    take: number,
  ): Promise<{ data: ScheduledMessage[]; totalCount: number }> {
    const page = await this.authApiService.get<{ items: ScheduledMessageDto[]; totalCount: number }>(
      apiPaths.queue.scheduledMessages,
      { locationId, skip, take },
    );
    return this.queueMapService.mapScheduledMessagesData(page);
  }
}
