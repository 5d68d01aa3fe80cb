/*
 * Shows the form for a new campaign while there is no id, and otherwise loads the campaign and
 * shows it. After a creation it emits the new id and relies on its owner to pass that back in,
 * which starts the load. Changes reported by the campaign form are merged into the loaded record.
 * When the current dashboard changes, it asks its owner to leave.
 */
import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { madeOnce } from '../../core/api/made-once';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { ReviewsCampaignDetails } from '../review-records';
import { ReviewsService } from '../reviews-service';
import { VlmReviewsCampaignForm } from './campaign-form';
import { VlmNewCampaign } from './new-campaign';

/** Creates a campaign, then shows it. */
@Component({
  selector: 'vlm-reviews-campaign',
  imports: [VlmContentSpinner, VlmLoadFailed, VlmNewCampaign, VlmReviewsCampaignForm],
  template: `
    @if (!id()) {
      <vlm-new-campaign
        [dashboardId]="dashboardId()"
        [isSaving]="creating.busy() || isCreated()"
        (onCancel)="onCancel.emit()"
        (onCreate)="createCampaign($event)"
      />
    } @else if (campaign.value(); as loaded) {
      <vlm-reviews-campaign-form
        [campaign]="loaded"
        [isMobile]="isMobile()"
        (onArchived)="onCancel.emit()"
        (onChange)="campaign.keep(loaded.id, { ...campaign.value()!, ...$event })"
      />
    } @else if (campaign.hasFailed()) {
      <vlm-load-failed (onRetry)="campaign.reload()">The campaign could not be loaded.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="campaign.isLoading()" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
  `,
})
export class VlmReviewsCampaign {
  /** None for a new one. */
  readonly id = input.required<number | undefined>();
  readonly isMobile = input(false, { transform: booleanAttribute });
  readonly onCreationCampaign = output<number>();
  readonly onLoadCampaign = output<ReviewsCampaignDetails>();
  readonly onCancel = output();

  private readonly api = inject(ReviewsApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly reviewsService = inject(ReviewsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly creating = attempt('Manager');
  private readonly make = madeOnce();
  /** The form is still there for a moment, until its owner shows the new campaign. */
  protected readonly isCreated = linkedSignal({ source: this.id, computation: () => false });
  protected readonly dashboardId = computed(() => this.permissionsService.currentLocationId);
  protected readonly campaign = loadedRecord<ReviewsCampaignDetails, number>({
    owner: this.id,
    // Runs for retries too, so onLoadCampaign can be emitted more than once for the same id.
    // Changes kept from the form do not pass through here.
    load: async (id) => {
      const campaign = await this.api.getCampaign(id);
      this.onLoadCampaign.emit(campaign);
      return campaign;
    },
    failure: 'There was error load campaign.',
  });

  constructor() {
    let openedOn: number | undefined;
    // openedOn takes the first dashboard known and keeps it. Going from undefined to 1 emits
    // nothing, going from 1 to 2 cancels, and so does losing the dashboard.
    effect(() => {
      // The effect depends on this read alone. The emit runs untracked, so signals read by its
      // listeners do not trigger it again.
      const dashboardId = this.dashboardId();
      // What is open here belongs to the former dashboard.
      if (openedOn && dashboardId !== openedOn) untracked(() => this.onCancel.emit());
      openedOn ??= dashboardId;
    });
  }

  protected async createCampaign(name: string): Promise<void> {
    const dashboardId = this.dashboardId();
    // isCreated blocks a second creation between the success and the arrival of the new id, when
    // the form is still on screen.
    if (!dashboardId || this.isCreated()) return;
    // Asks the server rather than the cache, which may not know a campaign made a moment ago. The
    // name must match exactly, unlike in the form's check, which ignores case.
    const find = async () =>
      (await this.lookupApiService.getReviewsCampaignLookup(dashboardId)).find((each) => each.name === name)?.id;
    // Filled inside the attempt, whose result serves only as a sign of success. The 0 is not
    // emitted, since a failure returns first.
    let id = 0;
    const isCreated = await this.creating.run('There was error creation campaign.', async () => {
      id = await this.make(() => this.api.createCampaign(name, dashboardId), find);
    });
    if (!isCreated) return;
    this.isCreated.set(true);
    // The cached list lacks the new campaign, so the next check for duplicates would miss its
    // name.
    this.lookupCacheService.invalidateReviewsCampaignLookups();
    this.vlmNotificationService.showSuccess('The campaign was saved.');
    // The dashboard was switched during the request. The campaign exists on the former one, so its
    // success is still announced, but showing it here would be wrong.
    if (dashboardId !== this.dashboardId()) return;
    // Set before the id goes out, so that it is in place when the owner shows the campaign.
    this.reviewsService.showNewBanner.set(true);
    this.onCreationCampaign.emit(id);
  }
}
