import { inject, Service } from '@angular/core';
import type { IdNameRecord } from '../../core/id-name-record';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { LookupApiService } from '../../core/lookups/lookup-api-service';
import type { CustomField } from '../../core/lookups/lookup-records';
import { PermissionsService } from '../permissions/permissions-service';

/** One list of one dashboard, requested once however many callers want it. */
class HeldList<T> {
  private held?: { dashboardId: number; items: Promise<T[]> };

  constructor(private readonly load: (dashboardId: number) => Promise<T[]>) {}

  /** A list of the caller's own, which may be added to. */
  async get(dashboardId: number): Promise<T[]> {
    if (this.held?.dashboardId !== dashboardId) this.held = { dashboardId, items: this.load(dashboardId) };
    const { held } = this;
    try {
      return [...((await held.items) ?? [])];
    } catch (error) {
      // The next caller asks again, unless that has happened meanwhile.
      if (this.held === held) this.drop();
      throw error;
    }
  }

  drop(): void {
    this.held = undefined;
  }
}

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

  getCustomFields(dashboardId: number): Promise<CustomField[]> {
    return this.customFields.get(dashboardId);
  }

  getReviewsCampaignLookups(dashboardId: number): Promise<IdNameRecord[]> {
    return this.reviewsCampaigns.get(dashboardId);
  }

  invalidateCustomFields(): void {
    this.customFields.drop();
  }

  invalidateReviewsCampaignLookups(): void {
    this.reviewsCampaigns.drop();
  }
}
