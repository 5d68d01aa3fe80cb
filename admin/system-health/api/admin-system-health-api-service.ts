/*
 * Fetches a page of group messages with their totals from the server and hands the raw answer to
 * the map service, so callers get complete records without missing members. It keeps no state
 * between calls.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type { AdminSystemHealthGroupMessages } from '../admin-system-health';
import type { AdminSystemHealthGroupMessagesDto } from './admin-system-health-dto';
import { AdminSystemHealthMapService } from './admin-system-health-map-service';

const groupMessagesPath = 'adminportal/system-health/groupMessages';

@Service()
export class AdminSystemHealthApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminSystemHealthMapService = inject(AdminSystemHealthMapService);

  /**
   * The query type leaves out the search, as none is sent here. A failed request or an unreadable
   * answer rejects the promise, so a caller has to handle both.
   */
  async getAdminGroupMessages(query: Omit<ListQuery, 'search'>): Promise<AdminSystemHealthGroupMessages> {
    const { page, pageSize, field, sort } = query;
    const answer = await this.authApiService.get<AdminSystemHealthGroupMessagesDto>(groupMessagesPath, {
      page,
      pageSize,
      orderBy: field,
      // The server takes this flag the other way round than in all other lists.
      isOrderDesc: sort === 'asc',
    });
    return this.adminSystemHealthMapService.mapAdminSystemHealthGroupMessages(answer);
  }
}
