/*
 * Shows the reviews of the current dashboard and lets the user narrow them by a filter. The page
 * provides a `ReviewsInbox` of its own, which is created and destroyed with it, and leaves loading
 * and changing reviews to that. The applied filter lives in `ReviewsListFilterService`, which both
 * read: the page only calls `apply`, and the inbox's list takes up the change. Until that service
 * has a filter, the inbox names no owner for its list, so the constructor has to start the
 * restoring.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmDropdownExpander2 } from '../../kit/inputs/dropdowns/vlm-dropdown-expander2';
import { DrawnWhenSeen } from '../../kit/lists/drawn-when-seen';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ReviewsApiService } from '../api/reviews-api-service';
import { VlmReviewTimeMenu } from '../filter/review-time-menu';
import { VlmReviewsHeader } from '../header/reviews-header';
import { VlmReviewCard } from './card/review-card';
import { VlmReviewFilterChoices } from './filter/filter-choices';
import { filterSections, isFiltered, sectionCaption } from './filter/filter-sections';
import { ReviewsFilterDialogComponent } from './filter/reviews-filter-dialog';
import { newReviewsFilter, ReviewsListFilterService } from './filter/reviews-list-filter-service';
import { keyOf, ReviewsInbox } from './reviews-inbox';

/** What customers say about the current dashboard's business, on all platforms and on its own page. */
@Component({
  selector: 'vlm-reviews-list-page',
  imports: [
    DrawnWhenSeen,
    NumberPipe,
    VlmButton2,
    VlmDropdownExpander2,
    VlmItemCancel,
    VlmItemsSlot,
    VlmListFrame,
    VlmOneStop,
    VlmPageLink,
    VlmReviewCard,
    VlmReviewFilterChoices,
    VlmReviewTimeMenu,
    VlmReviewsHeader,
  ],
  templateUrl: './reviews-list-page.html',
  styleUrl: './reviews-list-page.scss',
  providers: [ReviewsInbox],
})
export class ReviewsListPageComponent {
  private readonly api = inject(ReviewsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly filterService = inject(ReviewsListFilterService);
  protected readonly inbox = inject(ReviewsInbox);

  /**
   * The fresh filter only fills in for the view until one is restored. The inbox reads the service
   * itself and does not take this for a filter to load by.
   */
  protected readonly filter = computed(() => this.filterService.filter() ?? newReviewsFilter());
  /** Chosen in an open menu, and forgotten unless it is applied. */
  protected readonly draft = linkedSignal(this.filter);
  /**
   * Inside the arrow the bare name is the imported function, not this member.
   */
  protected readonly isFiltered = computed(() => isFiltered(this.filter()));
  private readonly platforms = loadedRecord({
    owner: () => this.permissionsService.currentLocationId,
    load: (dashboardId) => this.api.getPlatformsSettings(dashboardId),
    failure: 'There was error loading the connected platforms.',
  });
  /**
   * An undefined value gives false, so only a list that is there and empty counts as having no
   * platform.
   */
  protected readonly hasNoPlatform = computed(() => this.platforms.value()?.length === 0);
  protected readonly canConnect = computed(() => this.permissionsService.mayOpen('reviews-settings'));

  /**
   * Templates reach only members of the class, so these imports are handed on as fields.
   */
  protected readonly sections = filterSections;
  protected readonly sectionCaption = sectionCaption;
  protected readonly keyOf = keyOf;

  constructor() {
    void this.filterService.restoreFilter();
  }

  /**
   * Applies a new filter instead of clearing it, as without one the list would have no owner.
   */
  protected resetFilter(): void {
    this.filterService.apply(newReviewsFilter());
  }

  protected async showReviewsFilter(): Promise<void> {
    const options = { customClass: 'vlm-dialog-mobile-btt' };
    // The dialog starts from the applied filter, not from the draft of an open menu.
    const filter = await this.dialogService.ask(ReviewsFilterDialogComponent, this.filter(), options);
    if (filter) this.filterService.apply(filter);
  }
}
