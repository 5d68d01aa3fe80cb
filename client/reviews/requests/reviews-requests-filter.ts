/*
 * Draws the controls that narrow the sent requests by view, time and campaign, with a link that
 * resets them. The component keeps no filter of its own: it shows what the filter input holds,
 * merges a choice into that value and sends the result out through onChange. A pick therefore
 * shows in the headings once the parent has passed the emitted filter back in. Only the folded or
 * open state of the two sections lives here.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { VlmReviewTimeSelector } from '../filter/review-time-selector';
import type { ReviewsCampaign, ReviewsRequestsFilter } from '../review-records';
import { idNameOf } from '../review-records';
import { timeCaption } from '../review-time-filter';
import { newRequestsFilter } from './reviews-requests-filter-service';

/** All that the sent requests can be narrowed by, one below the other. */
@Component({
  selector: 'vlm-reviews-requests-filter',
  imports: [
    FormsModule,
    VlmDropdownCombobox,
    VlmFoldHeading,
    VlmItemApply,
    VlmItemCancel,
    VlmItemsSlot,
    VlmRadioButton,
    VlmReviewTimeSelector,
  ],
  template: `
    <h3>
      <vlm-fold-heading [(isOpen)]="isViewExpanded"
        >VIEW: {{ filter().noReviewLeft ? 'No Review Left' : 'ALL' }}</vlm-fold-heading
      >
    </h3>
    @if (isViewExpanded()) {
      <div class="requests-filter__views">
        @for (view of views; track view.name) {
          <vlm-radio-button
            group="reviewRequestsView"
            [caption]="view.name"
            [value]="view.noReviewLeft"
            [ngModel]="filter().noReviewLeft"
            (ngModelChange)="change({ noReviewLeft: view.noReviewLeft })"
          />
        }
      </div>
    }
    <h3>
      <vlm-fold-heading [(isOpen)]="isTimeExpanded">Time: {{ timeCaption(filter()) }}</vlm-fold-heading>
    </h3>
    @if (isTimeExpanded()) {
      <vlm-review-time-selector [choice]="filter()" (onChange)="change($event)" />
    }
    <vlm-dropdown-combobox
      placeholder="Select Campaign"
      [ngModel]="campaign()"
      (ngModelChange)="change({ campaign: $event.campaign })"
    >
      <ng-template vlmItemsSlot>
        <button type="button" class="vlm-menu-item" [vlmItemApply]="{ name: 'All Campaigns' }">All Campaigns</button>
        @for (item of campaigns(); track item.id) {
          <button type="button" class="vlm-menu-item" [vlmItemApply]="{ name: idNameOf(item), campaign: item }">
            {{ idNameOf(item) }}
          </button>
        }
        <button type="button" class="vlm-menu-item" vlmItemCancel>Cancel</button>
      </ng-template>
    </vlm-dropdown-combobox>
    <button type="button" class="vlm-link" (click)="onChange.emit(newRequestsFilter())">Reset filters</button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: var(--space-2);
    }

    h3 {
      font-size: var(--text-md);
    }

    .requests-filter__views {
      display: grid;
    }

    vlm-dropdown-combobox {
      width: 100%;
      margin-block: var(--space-2);
    }
  `,
})
export class VlmReviewsRequestsFilter {
  readonly filter = input.required<ReviewsRequestsFilter>();
  readonly campaigns = input.required<readonly ReviewsCampaign[]>();
  readonly onChange = output<ReviewsRequestsFilter>();

  /**
   * Both sections start folded, while their headings still tell the current choice. The headings
   * write to these signals through two-way binding, so folding leaves the filter alone.
   */
  protected readonly isViewExpanded = signal(false);
  protected readonly isTimeExpanded = signal(false);
  /**
   * Gives the campaign the shape that the menu items apply, a name with the campaign beside it. A
   * campaign with id 7 and name Spring is shown as #7 Spring. Without a campaign this is
   * undefined, not the All Campaigns item.
   */
  protected readonly campaign = computed(() => {
    const { campaign } = this.filter();
    return campaign && { name: idNameOf(campaign), campaign };
  });
  protected readonly views = [
    { name: 'All', noReviewLeft: false },
    { name: 'No Review Left', noReviewLeft: true },
  ];
  /**
   * A template reaches only members of its class, so the imported functions are repeated here.
   */
  protected readonly idNameOf = idNameOf;
  protected readonly newRequestsFilter = newRequestsFilter;
  protected readonly timeCaption = timeCaption;

  /**
   * Emits a whole filter, not just the changed part, and leaves the input untouched. Later keys
   * win: the All Campaigns item has no campaign, so picking it passes undefined and clears the
   * earlier one.
   */
  protected change(change: Partial<ReviewsRequestsFilter>): void {
    this.onChange.emit({ ...this.filter(), ...change });
  }
}
