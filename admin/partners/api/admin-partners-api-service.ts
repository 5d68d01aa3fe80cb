/*
 * Fetches partner data from the server and returns it as the records that the pages use. Each
 * method awaits one GET request and passes the answer through AdminPartnersMapService, so callers
 * never handle the server's own shapes. Nothing is cached or caught here: a rejected request or an
 * error in the mapping rejects the returned promise, and the calling list or record has to deal
 * with it.
 */
import { inject, Service } from '@angular/core';
import { AuthApiService } from '@client/core/api/auth-api-service';
import type { AdminPartner, AdminPartnerOverview, AdminPartnerUsage, AdminPartnerUsers } from '../partner-records';
import { AdminPartnersMapService } from './admin-partners-map-service';
import type {
  AdminPartnerDto,
  AdminPartnerOverviewDto,
  AdminPartnerUsageDto,
  AdminPartnerUsersDto,
} from './partners-dto';

/**
 * Addresses relative to whatever base AuthApiService works with. The three for a single partner
 * get the id appended, so partner 7 gives 'adminportal/partneroverview/7'.
 */
const paths = {
  partners: 'adminportal/partners',
  partneroverview: 'adminportal/partneroverview',
  partnerusage: 'adminportal/partnerusage',
  partnerusers: 'adminportal/partnerusers',
} as const;

@Service()
export class AdminPartnersApiService {
  private readonly authApiService = inject(AuthApiService);
  private readonly adminPartnersMapService = inject(AdminPartnersMapService);

  async getPartners(): Promise<AdminPartner[]> {
    return this.adminPartnersMapService.mapAdminPartners(
      await this.authApiService.get<AdminPartnerDto[]>(paths.partners),
    );
  }

  /**
   * The result still has to be tied to the id it was asked for, because a slow answer for one
   * partner can arrive after the page has moved on to another.
   */
  async getAdminPartnerOverview(partnerId: number): Promise<AdminPartnerOverview> {
    return this.adminPartnersMapService.mapAdminPartnerOverview(
      await this.authApiService.get<AdminPartnerOverviewDto>(`${paths.partneroverview}/${partnerId}`),
    );
  }

  async getAdminPartnerUsage(partnerId: number): Promise<AdminPartnerUsage> {
    return this.adminPartnersMapService.mapAdminPartnerUsage(
      await this.authApiService.get<AdminPartnerUsageDto>(`${paths.partnerusage}/${partnerId}`),
    );
  }

  async getAdminPartnerUsers(partnerId: number): Promise<AdminPartnerUsers> {
    return this.adminPartnersMapService.mapAdminPartnerUsers(
      await this.authApiService.get<AdminPartnerUsersDto>(`${paths.partnerusers}/${partnerId}`),
    );
  }
}
