/*
 * Shows the head of an analytics page and edits the filter held by the injected filter service,
 * which the pages read when they load. On wide screens each menu writes a choice to the service at
 * once, and Apply only tells the page to load again. On narrow screens a dialog collects the
 * choices, which reach the service only when it is confirmed. Either way the service is changed
 * first and onApply is emitted afterwards, since the page takes the filter from the service and
 * not from the event.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { PageKey } from '../../../core/navigation/pages';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../../kit/dialogs/dialog-service';
import { VlmDropdownExpander2 } from '../../../kit/inputs/dropdowns/vlm-dropdown-expander2';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { VlmReviewTimeSelector } from '../../filter/review-time-selector';
import { VlmReviewsHeader } from '../../header/reviews-header';
import type { ReviewTimeChoice } from '../../review-time-filter';
import { VlmAnalyticsChoices } from './analytics-choices';
import { ReviewsAnalyticsFilterDialogComponent } from './reviews-analytics-filter-dialog';
import type { AnalyticsList } from './reviews-analytics-filter-service';
import { ReviewsAnalyticsFilterService } from './reviews-analytics-filter-service';

/** The head of an analytics page, with the filter that all of them share: menus, or on narrow screens a dialog. */
@Component({
  selector: 'vlm-reviews-analytics-filter',
  imports: [
    VlmAnalyticsChoices,
    VlmButton2,
    VlmDropdownExpander2,
    VlmItemCancel,
    VlmItemsSlot,
    VlmReviewsHeader,
    VlmReviewTimeSelector,
  ],
  template: `
    <vlm-reviews-header [selected]="selected()">
      <vlm-button2
        class="vlm-outline vlm-icon-on-phone analytics-filter__narrow"
        leftIcon="fas fa-filter"
        [class.vlm-selected]="isFiltered()"
        (onClick)="showReviewsAnalyticsFilter()"
        >{{ isFiltered() ? 'Filtered' : 'Filter' }}</vlm-button2
      >
    </vlm-reviews-header>
    <div class="analytics-filter__menus">
      @for (list of lists(); track list) {
        <vlm-dropdown-expander2 [caption]="service.getCaption(list, service.filter())">
          <ng-template vlmItemsSlot>
            <div class="analytics-filter__menu">
              <vlm-analytics-choices
                [filter]="service.filter()"
                [list]="list"
                (onChange)="service.filter.set($event)"
              />
              <vlm-button2 class="vlm-solid" vlmItemCancel (onClick)="onApply.emit()">Apply</vlm-button2>
            </div>
          </ng-template>
        </vlm-dropdown-expander2>
      }
      <vlm-dropdown-expander2 [caption]="'Time: ' + service.getTimeCaption()">
        <ng-template vlmItemsSlot>
          <div class="analytics-filter__menu">
            <vlm-review-time-selector [choice]="service.filter()" (onChange)="chooseTime($event)" />
            <vlm-button2 class="vlm-solid" vlmItemCancel (onClick)="onApply.emit()">Apply</vlm-button2>
          </div>
        </ng-template>
      </vlm-dropdown-expander2>
      @if (!isTimeOnly()) {
        <button type="button" class="vlm-link" (click)="resetFilter()">Reset</button>
      }
    </div>
  `,
  styles: `
    .analytics-filter__menus {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2) var(--space-3);
      padding: var(--space-3) var(--space-5) 0;
    }

    .analytics-filter__menu {
      display: grid;
      gap: var(--space-3);
      padding: var(--space-2) var(--space-4);
    }

    @media (width <= 768px) {
      .analytics-filter__menus {
        display: none;
      }
    }

    @media (width > 768px) {
      .analytics-filter__narrow {
        display: none;
      }
    }
  `,
})
export class VlmReviewsAnalyticsFilter {
  /** The key of the page's tab. */
  readonly selected = input.required<PageKey<'reviewAnalytics'>>();
  /** Neither campaigns nor platforms matter to the page. */
  readonly isTimeOnly = input(false);
  /** The page is to load by the filter as it is now. */
  readonly onApply = output();

  private readonly dialogService = inject(DialogService);
  protected readonly service = inject(ReviewsAnalyticsFilterService);
  /**
   * Empty on a page that goes by time alone. This removes the campaign and platform menus, and the
   * dialog gets the same empty list.
   */
  protected readonly lists = computed<readonly AnalyticsList[]>(() =>
    this.isTimeOnly() ? [] : ['campaigns', 'platforms'],
  );

  /**
   * Only lists that the page shows are counted. With time 'all' and campaigns [17] this is true on
   * a full page but false on a time-only one, where the campaign has no menu to clear it by.
   */
  protected readonly isFiltered = computed(() => {
    const filter = this.service.filter();
    return filter.time !== 'all' || this.lists().some((list) => filter[list].length > 0);
  });

  constructor() {
    // Asks for the campaigns anew each time such a head is created, so a page that is opened later
    // does not depend on an earlier one having loaded them.
    this.service.reloadCampaigns();
  }

  /**
   * Lays the chosen time over the filter and keeps its campaigns and platforms. Other choices than
   * 'custom' wait for the Apply button in the menu.
   */
  protected chooseTime(choice: ReviewTimeChoice): void {
    this.service.filter.update((filter) => ({ ...filter, ...choice }));
    // The dialog for the days has closed the menu.
    if (choice.time === 'custom') this.onApply.emit();
  }

  /**
   * The service is reset before the event goes out, as output handlers run synchronously and would
   * otherwise load by the old filter.
   */
  protected resetFilter(): void {
    this.service.resetFilter();
    this.onApply.emit();
  }

  /**
   * Works on the dialog's answer rather than on the live filter, so that what is picked and then
   * cancelled leaves the page as it was.
   */
  protected async showReviewsAnalyticsFilter(): Promise<void> {
    const options = { customClass: 'vlm-dialog-mobile-btt' };
    const filter = await this.dialogService.ask(ReviewsAnalyticsFilterDialogComponent, this.lists(), options);
    // No answer means the dialog was left without applying: neither the filter changes nor does
    // the page load again.
    if (!filter) return;
    this.service.filter.set(filter);
    this.onApply.emit();
  }
}
