/*
 * Converts an answer about group messages into what the page shows. Each row keeps all its fields,
 * has its two dates converted and gains a formatted number and the flag that decides on the cancel
 * button.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { StringUtilService } from '@client/core/text/string-util-service';
import { DateTimeService } from '@client/core/time/date-time-service';
import type { AdminGroupMessage, AdminGroupMessages } from '../admin-group-message';
import type { AdminGroupMessageDto, AdminGroupMessagesDto } from './admin-group-messages-dto';

@Service()
export class AdminGroupMessagesMapService {
  private readonly dateTimeService = inject(DateTimeService);
  private readonly stringUtilService = inject(StringUtilService);

  mapAdminGroupMessages({ totalMessagesCount, messages }: Answered<AdminGroupMessagesDto>): AdminGroupMessages {
    // A missing or null list becomes an empty one, while the total is passed on as it came.
    return { totalMessagesCount, messages: (messages ?? []).map((message) => this.mapAdminGroupMessage(message)) };
  }

  mapAdminGroupMessage(dto: AdminGroupMessageDto): AdminGroupMessage {
    // The spread has to come first, so that the converted dates replace the raw ones. The status
    // is compared exactly: 'Sending' and 'Scheduled' can be cancelled, 'Sent' and 'Cancelled'
    // cannot.
    return {
      ...dto,
      messageDateTime: this.dateTimeService.convertFromDateTimeDTO(dto.messageDateTime),
      scheduledDateTime: this.dateTimeService.convertFromDateTimeDTO(dto.scheduledDateTime),
      formattedPnoneNumber: this.stringUtilService.prettyFormatPhoneNumber(dto.pnoneNumber),
      canBeCanceled: ['Sending', 'Scheduled'].includes(dto.status),
    };
  }
}
