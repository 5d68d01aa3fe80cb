/*
 * Fetches one page of the attempts to sign in and has it mapped for the page. The query names no
 * location, only dates and paging.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '../../../core/api/auth-api-service';
import type { LoginReport } from '../login-report';
import type { LoginReportDto } from './login-report-dto';
import { LoginReportMapService } from './login-report-map-service';

@Service()
export class LoginApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly mapService = inject(LoginReportMapService);

  /** Counts the pages from 0. */
  async getReport(start: Date, end: Date, pageNumber: number, pageSize: number): Promise<LoginReport> {
    // Both dates leave as UTC; an invalid one throws before the request.
    const query = { startDate: start.toISOString(), endDate: end.toISOString(), pageNumber, pageSize };
    return this.mapService.mapDtoToLoginReport(
      await this.authApiService.get<LoginReportDto>('Reports/login-audit', query),
    );
  }
}
