/*
 * Turns the loose answer about group messages, in which members may be missing, into records with
 * every member filled, save for the scheduled date. The list method checks the shape first and
 * then maps row by row.
 */
import { inject, Service } from '@angular/core';
import { DateTimeService } from '@client/core/time/date-time-service';
import type { AdminSystemHealthGroupMessage, AdminSystemHealthGroupMessages } from '../admin-system-health';
import type { AdminSystemHealthGroupMessageDto, AdminSystemHealthGroupMessagesDto } from './admin-system-health-dto';

/** What the server leaves out counts as nothing, while an answer of another kind is a failure. */
@Service()
export class AdminSystemHealthMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminSystemHealthGroupMessages(dto: AdminSystemHealthGroupMessagesDto): AdminSystemHealthGroupMessages {
    // A missing or null list passes as an empty one, while a text or an object in its place, such
    // as messages: {}, throws before a row is mapped.
    if (typeof dto !== 'object' || !Array.isArray(dto.messages ?? [])) throw new Error('The answer cannot be read.');
    return {
      totalMessagesCount: dto.totalMessagesCount ?? 0,
      totalMessagesRecentCount: dto.totalMessagesRecentCount ?? 0,
      noneSentCount: dto.noneSentCount ?? 0,
      noneSentRecentCount: dto.noneSentRecentCount ?? 0,
      messages: (dto.messages ?? []).map((message) => this.mapAdminSystemHealthGroupMessage(message)),
    };
  }

  /**
   * A null row becomes a blank one instead of being dropped, so the list keeps its length. Without
   * a message date the present moment stands in, as the row type demands one; the scheduled date
   * has no such fallback.
   */
  mapAdminSystemHealthGroupMessage(dto: AdminSystemHealthGroupMessageDto | null): AdminSystemHealthGroupMessage {
    return {
      id: dto?.id ?? 0,
      accountId: dto?.accountId ?? 0,
      companyName: dto?.companyName ?? '',
      messageDateTime: this.dateTimeService.convertFromDateTimeDTO(dto?.messageDateTime) ?? new Date(),
      sent: dto?.sent ?? 0,
      total: dto?.total ?? 0,
      dashboardDescription: dto?.dashboardDescription ?? '',
      sendingUserName: dto?.sendingUserName ?? '',
      sendingUserMail: dto?.sendingUserMail ?? '',
      message: dto?.message ?? '',
      scheduledDateTime: this.dateTimeService.convertFromDateTimeDTO(dto?.scheduledDateTime),
    };
  }
}
