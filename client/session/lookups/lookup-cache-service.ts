import { inject, Service } from '@angular/core';
import type { IdNameRecord } from '../../core/id-name-record';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { CustomField } from '../../business/contacts/custom-field';
import { PermissionsService } from '../permissions/permissions-service';
import { HeldList } from './held-list';

/**
 * Keeps the small lists of the current dashboard that every composer and merge-field menu needs. A screen that works
 * for a dashboard of its own can provide another instance.
 */
@Service()
export class LookupCacheService {
  readonly subscriptions = unsubscribeAll();

  private readonly api = inject(LookupApiService);
  private readonly customFields = new HeldList<CustomField>((id) => this.api.getCustomFields(id));
  private readonly reviewsCampaigns = new HeldList<IdNameRecord>((id) => this.api.getReviewsCampaignLookup(id));

  constructor() {
    this.subscriptions['location'] = inject(PermissionsService).subscribeLocationChanged(() => {
      this.invalidateCustomFields();
      this.invalidateReviewsCampaignLookups();
    });
  }

  getCustomFields(dashboardId: LocationId): Promise<CustomField[]> {
    return this.customFields.get(dashboardId);
  }

  getReviewsCampaignLookups(dashboardId: LocationId): Promise<IdNameRecord[]> {
    return this.reviewsCampaigns.get(dashboardId);
  }

  invalidateCustomFields(): void {
    this.customFields.drop();
  }

  invalidateReviewsCampaignLookups(): void {
    this.reviewsCampaigns.drop();
  }
}
