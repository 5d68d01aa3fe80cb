/*
 * Turns list queries and cancellations into calls to the API. A query is renamed to the parameters
 * the server expects, and the answer goes through the map service before a caller gets it, so that
 * pages never handle the raw form.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { ListQuery } from '@client/kit/lists/paged-list';
import type { AdminGroupMessages } from '../admin-group-message';
import type { AdminGroupMessagesDto } from './admin-group-messages-dto';
import { AdminGroupMessagesMapService } from './admin-group-messages-map-service';

const paths = {
  groupMessages: 'adminportal/groupMessages',
  cancelGroupMessage: 'GroupMessage/CancelGroupMessage',
} as const;

/** The group messages of all accounts. */
@Service()
export class AdminGroupMessagesApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminGroupMessagesMapService = inject(AdminGroupMessagesMapService);

  /** The offset is UTC minus local time, in minutes. */
  async getAdminGroupMessages(query: ListQuery, utcOffset: number): Promise<AdminGroupMessages> {
    const { search, page, pageSize, field, sort } = query;
    // An empty search becomes undefined, which leaves the parameter out of the request. A first
    // page, newest first, asks for page=0, pageSize=10, orderBy=messageDateTime and
    // isOrderDesc=true.
    const answer = await this.authApiService.get<AdminGroupMessagesDto>(paths.groupMessages, {
      search: search || undefined,
      utcOffset,
      page,
      pageSize,
      orderBy: field,
      isOrderDesc: sort === 'desc',
    });
    return this.adminGroupMessagesMapService.mapAdminGroupMessages(answer);
  }

  /** What has not gone out yet, will not. */
  cancelGroupMessage(groupMessageId: number): Promise<unknown> {
    // The id travels as a query parameter, not as part of the path.
    return this.authApiService.delete(paths.cancelGroupMessage, { groupMessageId });
  }
}
