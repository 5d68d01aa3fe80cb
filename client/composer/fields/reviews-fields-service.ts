/*
 * Holds the review campaigns of the current dashboard and splits them into those still offered and
 * those that stand in the message. A dashboard event from the bus starts a load through the lookup
 * cache; the sorted result goes into a signal and, as tags, to tagify and the bus. Both lists are
 * computed from that signal and the ids in the message. Without a bus no dashboard arrives, and a
 * load returns at once.
 */
import { computed, inject, Service, signal } from '@angular/core';
import type { IdNameRecord } from '../../core/id-name-record';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { MergeTag } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import type { Location } from '../../session/permissions/permissions';
import { ComposeMessageService } from '../bus/compose-message-service';
import { fieldsInMessage } from './fields-in-message';

/** Requests for a review, as chips of a message. */
@Service({ autoProvided: false })
export class ReviewsFieldsService {
  /** Those still offered, by name; none before they are loaded. */
  readonly campaigns = computed(() => this.loaded()?.filter(({ id }) => !this.selectedIds().includes(id)));
  /**
   * Empty before the load, where `campaigns` is undefined. Both may refer to signals declared
   * further down, as a computed value runs only when it is read.
   */
  readonly selectedCampaigns = computed(() => this.loaded()?.filter(({ id }) => this.selectedIds().includes(id)) ?? []);

  private readonly bus = inject(ComposeMessageService, { optional: true });
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly tagify = inject(VlmTagifyService, { optional: true });
  private readonly subscriptions = unsubscribeAll();
  private readonly loaded = signal<IdNameRecord[] | undefined>(undefined);
  private readonly selectedIds = fieldsInMessage('reviewsField', () => void this.checkReviews());
  private currentDashboard?: Location;

  constructor() {
    this.subscriptions['dashboard'] = this.bus?.subscribeDashboardChanged((dashboard) => {
      // Only another id empties the list. An event for the same dashboard leaves the old campaigns
      // on offer while they are loaded again.
      if (dashboard.id !== this.currentDashboard?.id) this.loaded.set(undefined);
      this.currentDashboard = dashboard;
      void this.loadReviewsCampaigns();
    });
    // A campaign that stands in the message twice goes as a whole.
    this.subscriptions['remove'] = this.tagify?.removeTagEvent$.subscribe((tag) => {
      if (tag?.payload?.type === 'reviewsField') this.tagify?.removeTags([tag]);
    });
  }

  /**
   * Static, so that the review pipe can build the same token without an instance: id 3 gives
   * `[review:3]`.
   */
  static wrapReviewsCampaignValue({ id }: { id: number }): string {
    return `[review:${id}]`;
  }

  wrapReviewsCampaignValue(campaign: { id: number }): string {
    return ReviewsFieldsService.wrapReviewsCampaignValue(campaign);
  }

  async loadReviewsCampaigns(): Promise<void> {
    const { currentDashboard } = this;
    if (!currentDashboard) return;
    // The message can be written without their names, and an account without reviews may have none to tell.
    const campaigns = await this.lookupCacheService
      .getReviewsCampaignLookups(currentDashboard.id)
      .catch(() => undefined);
    // An answer is dropped when another dashboard object came during the wait: if 3 arrives while
    // 2 is loading, the campaigns of 2 are never shown. After a failed lookup the list stays as it
    // was.
    if (!campaigns || currentDashboard !== this.currentDashboard) return;
    this.loaded.set(campaigns.sort((a, b) => (a.name < b.name ? -1 : Number(a.name > b.name))));
    const tags = campaigns.map((campaign) => this.createTag(campaign));
    this.tagify?.initializeOrUpdate({ tags }, 'reviewsField');
    this.bus?.tagsLoaded({ type: 'reviewsField', tags });
  }

  /** Puts a request into the message, at the caret. */
  addReviewsCampaignField(campaign: IdNameRecord): void {
    this.tagify?.insertTag(this.createTag(campaign));
  }

  /**
   * The `type` is what the removal handler in the constructor looks for before it takes out the
   * whole tag.
   */
  private createTag(campaign: IdNameRecord): MergeTag {
    const payload = { data: campaign, id: campaign.id, alert: false, type: 'reviewsField' } as const;
    return { text: campaign.name, value: this.wrapReviewsCampaignValue(campaign), payload };
  }

  private async checkReviews(): Promise<void> {
    await this.bus?.messageCheckValidation({ source: 'reviews' });
  }
}
