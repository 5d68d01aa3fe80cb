import { inject, Service } from '@angular/core';
import type { PageDto } from '../../business/lookups/lookups-dto';
import type { Answered } from '../../core/api/answered';
import type { PagedData } from '../../core/api/api-messages';
import { apiPaths } from '../../core/api/api-paths';
import { AuthApiService } from '../../core/api/auth-api-service';
import { readStored, remember } from '../../core/storage/page-storage';
import { AheadService } from '../../core/api/ahead-service';
import { likelyUser } from '../../session/auth/public-session';
import type { AdvancedSearchPageDto, QueuePageDto, ScheduledMessageDto } from './queue-dto';
import { QueueMapService } from './queue-map-service';
import type { AdvancedSearchRequest, AdvancedSearchResult, QueuePage, ScheduledMessage } from './queue-records';

const FIRST_PAGE = 'vlm.firstQueuePage';

/** Reads the conversations of a dashboard, and searches them. Pages count from 0. */
@Service()
export class QueueApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly aheadService = inject(AheadService);
  private readonly queueMapService = inject(QueueMapService);

  async getQueue(
    locationId: LocationId,
    pageNumber: number,
    pageSize: number,
    messageFilterId: number,
    showOnlyUnresolved: boolean,
    tagIds: readonly number[] | null | undefined,
    search: string | null,
  ): Promise<QueuePage> {
    const query = {
      messageFilterId,
      pageNumber,
      pageSize,
      phoneNumberId: locationId,
      contactTags: tagIds?.length ? tagIds : null,
      showOnlyUnresolved,
      search,
    };
    const key = JSON.stringify(query);
    if (pageNumber === 0 && !search) remember(FIRST_PAGE, JSON.stringify({ user: likelyUser(), query }));
    const page = await this.aheadService.take(FIRST_PAGE, key, () => this.getPage(query));
    return this.queueMapService.mapQueueData(page);
  }

  /** Asks for the page with which the user's queue began last: before it is known whose queue this will be. */
  askForFirstPage(): void {
    const { user, query } = readStored<{ user?: string; query?: object }>(localStorage.getItem(FIRST_PAGE)) ?? {};
    if (!user || !query || user !== likelyUser()) return;
    this.aheadService.ask(FIRST_PAGE, JSON.stringify(query), () => this.getPage(query));
  }

  async advancedSearch(
    locationId: LocationId,
    pageNumber: number,
    pageSize: number,
    search: AdvancedSearchRequest,
  ): Promise<AdvancedSearchResult> {
    const body = this.queueMapService.mapAdvancedSearchRequest(locationId, pageNumber, pageSize, search);
    const page = await this.authApiService.post<AdvancedSearchPageDto>(apiPaths.queue.advancedSearch, body);
    return this.queueMapService.mapAdvancedSearchData(page);
  }

  async getScheduledMessage(locationId: LocationId, skip: number, take: number): Promise<PagedData<ScheduledMessage>> {
    const query = { locationId, skip, take };
    return this.queueMapService.mapScheduledMessagesData(
      await this.authApiService.get<PageDto<ScheduledMessageDto>>(apiPaths.queue.scheduledMessages, query),
    );
  }

  private getPage(query: object): Promise<Answered<QueuePageDto>> {
    return this.authApiService.get(apiPaths.queue.getQueue, query, true);
  }
}
