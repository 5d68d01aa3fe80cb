import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { wholeList } from '../../kit/lists/whole-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import { VlmReviewsHeader } from '../header/reviews-header';
import { VlmReviewsConnectedPlatforms } from '../platforms/connected-platforms';
import { VlmOwnText } from '../reminders/own-text';
import { VlmReviewsReminderSetup } from '../reminders/reminder-setup';
import type { ReviewPlatform } from '../review-platforms';
import { reviewImage, reviewPlatforms } from '../review-platforms';
import type { ReviewPlatformSetting } from '../review-records';
import { ReviewsService } from '../reviews-service';
import { ReviewsSettings } from './reviews-settings';
import { VlmReviewsSettingsBranding } from './reviews-settings-branding';

/** What a dashboard sets up once for all of its review campaigns. */
@Component({
  selector: 'vlm-reviews-settings-page',
  imports: [
    FormsModule,
    VlmContentSpinner,
    VlmFoldHeading,
    VlmListFrame,
    VlmLoadFailed,
    VlmOwnText,
    VlmReviewsConnectedPlatforms,
    VlmReviewsHeader,
    VlmReviewsReminderSetup,
    VlmReviewsSettingsBranding,
    VlmSwitcher3,
  ],
  templateUrl: './reviews-settings-page.html',
  styleUrl: './reviews-settings-page.scss',
  providers: [ReviewsSettings],
})
export class ReviewsSettingsPageComponent {
  private readonly api = inject(ReviewsApiService);
  private readonly subscriptions = unsubscribeAll();
  protected readonly reviewsService = inject(ReviewsService);
  protected readonly settings = inject(ReviewsSettings);

  protected readonly platforms = wholeList<ReviewPlatformSetting, LocationId>({
    owner: this.settings.dashboardId,
    load: (id) => this.api.getPlatformsSettings(id),
    failure: 'There was error loading reviews location settings.',
  });
  protected readonly avaliablePlatforms = computed(() => {
    const connected = this.platforms.all().map(({ platformId }) => platformId);
    return Object.values(reviewPlatforms).filter(({ platformId }) => !connected.includes(platformId));
  });

  protected readonly isPlatformsExpanded = signal(false);
  protected readonly isReminderExpanded = signal(false);
  protected readonly isThanksExpanded = signal(false);
  protected readonly isBrandingExpanded = signal(false);
  protected readonly reviewImage = reviewImage;

  constructor() {
    // The rest of the settings does not depend on a platform, and may be under the user's hands.
    const reload = () => this.platforms.reload();
    this.subscriptions['connected'] = inject(ServerEventsService).subscribeOnReviewPlatformConnected(reload);
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(reload);
    this.subscriptions['reload'] = this.reviewsService.subscribeOnReloadPlatformsSettings(reload);
  }

  protected async deletePlatform(dashboardId: LocationId, platform: ReviewPlatform): Promise<void> {
    const { platformId } = platform;
    const isDeleted = await this.reviewsService.deletePlatform(dashboardId, platform, platform.name);
    if (!isDeleted || dashboardId !== this.settings.dashboardId()) return;
    this.platforms.change((rows) => rows.filter((row) => row.platformId !== platformId));
  }
}
