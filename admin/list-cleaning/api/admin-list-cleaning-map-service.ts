/*
 * Converts an answer about list cleanings into what the page shows: times become dates and the
 * status number becomes a word. The other fields pass through unchanged.
 */
import { inject, Service } from '@angular/core';
import type { Answered } from '@client/core/api/answered';
import { DateTimeService } from '@client/core/time/date-time-service';
import type { AdminListCleaning, AdminListCleaningPage, ListCleaningStatus } from '../admin-list-cleaning';
import type { AdminListCleaningDto, AdminListCleaningPageDto } from './admin-list-cleaning-dto';

/**
 * The position is the code the API sends, so the order must not change: 2 gives 'Complete'.
 */
const statuses: readonly ListCleaningStatus[] = ['Created', 'In progress', 'Complete'];

@Service()
export class AdminListCleaningMapService {
  private readonly dateTimeService = inject(DateTimeService);

  mapAdminListCleanings({ count, collection }: Answered<AdminListCleaningPageDto>): AdminListCleaningPage {
    // A missing or null collection becomes an empty list, so callers can always go through it.
    return { count, collection: (collection ?? []).map((item) => this.mapAdminListCleaning(item)) };
  }

  mapAdminListCleaning(dto: AdminListCleaningDto): AdminListCleaning {
    // The spread comes first, so that the converted fields replace the raw ones. A code beyond the
    // known three, such as 7, finds no entry and becomes 'Unknown'.
    return {
      ...dto,
      createdAtUtc: this.dateTimeService.convertFromUtcDateTimeDTO(dto.createdAtUtc),
      completeAtUtc: this.dateTimeService.convertFromUtcDateTimeDTO(dto.completeAtUtc),
      status: statuses[dto.status] ?? 'Unknown',
    };
  }
}
