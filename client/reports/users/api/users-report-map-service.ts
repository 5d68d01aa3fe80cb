/*
 * Turns both forms of the users report into the records the page works with. A report carries the
 * same counts as each of its rows, so one private method maps the counts of both, and totals and
 * rows end up in the same unit.
 */
import { Service } from '@angular/core';
import type { Answered } from '../../../core/api/answered';
import type {
  UsersReportByDashboardData,
  UsersReportByDashboardItem,
  UsersReportByUserData,
  UsersReportByUserItem,
  UsersReportCounts,
} from '../users-report';
import type {
  UsersReportByDashboardItemDto,
  UsersReportByUserItemDto,
  UsersReportCountsDto,
  UsersReportDto,
} from './users-report-dto';

@Service()
export class UsersReportMapService {
  mapUsersReportByDashboardData(
    dto: Answered<UsersReportDto<UsersReportByDashboardItemDto>>,
  ): UsersReportByDashboardData {
    // A null or missing list becomes an empty one, so callers can count on an array.
    const items = (dto.items ?? []).map((item) => this.mapUsersReportByDashboardItem(item));
    return { ...this.mapCounts(dto), items, totalCount: dto.totalCount };
  }

  mapUsersReportByUserData(dto: Answered<UsersReportDto<UsersReportByUserItemDto>>): UsersReportByUserData {
    const items = (dto.items ?? []).map((item) => this.mapUsersReportByUserItem(item));
    return { ...this.mapCounts(dto), items, totalCount: dto.totalCount };
  }

  /**
   * Picks the fields by name, so anything else the server sends stays out of the record.
   */
  private mapUsersReportByDashboardItem(dto: UsersReportByDashboardItemDto): UsersReportByDashboardItem {
    const { userId, firstName, lastName, email } = dto;
    return { ...this.mapCounts(dto), userId, firstName, lastName, email };
  }

  private mapUsersReportByUserItem(dto: UsersReportByUserItemDto): UsersReportByUserItem {
    const { dashboardId, dashboardName, phoneNumber } = dto;
    return { ...this.mapCounts(dto), dashboardId, dashboardName, phoneNumber };
  }

  /**
   * Turns the delivery rate from a share into per cent: 0.987 becomes 98.7. It must run once per
   * record, as a second pass would multiply by 100 again.
   */
  private mapCounts(dto: UsersReportCountsDto): UsersReportCounts {
    const { sentMsg, sentTexts, errorsCount, conversationsCount, deliveryRate } = dto;
    return { sentMsg, sentTexts, errorsCount, conversationsCount, deliveryRate: deliveryRate * 100 };
  }
}
