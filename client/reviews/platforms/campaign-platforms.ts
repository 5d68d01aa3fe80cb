/*
 * Draws a campaign's platforms as a list that can be put in order and switched on or off. It keeps
 * no state: the rows come from the input, and a drag, a key press or a click on the checkbox only
 * emits what is wanted. The new order or state shows for good once the parent has handed in a
 * changed list. Dragging and keys end in the same output, so the parent handles a move in one way.
 */
import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDragHandle, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, input, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { SortByKeys } from '../../kit/lists/sort/sort-by-keys';
import { findPlatform, reviewImage } from '../review-platforms';
import type { ReviewsConnectedPlatform } from '../review-records';

/**
 * Just the two indices, so the drop event of the CDK fits as it is and the keys can build one by
 * hand. An event of -1 on the row at index 2 gives `{ previousIndex: 2, currentIndex: 1 }`.
 */
export type RowMove = Pick<CdkDragDrop<unknown>, 'previousIndex' | 'currentIndex'>;

/** The platforms that a campaign offers to contacts: which of them, and in which order. */
@Component({
  selector: 'vlm-reviews-campaign-platforms',
  imports: [CdkDrag, CdkDragHandle, CdkDropList, FormsModule, LocalDatePipe, SortByKeys, VlmCheckbox],
  template: `
    <ul cdkDropList (cdkDropListDropped)="onReorder.emit($event)">
      @for (item of platforms(); track item.id) {
        @let platform = findPlatform(item.platformId);
        <li cdkDrag cdkDragLockAxis="y">
          <img alt="" [src]="reviewImage(platform?.icon ?? '')" />
          <b>{{ platform?.name ?? item.name }}</b>
          <small>{{
            item.isConnected ? 'Connected on ' + (item.connectedOn | vlmLocalDate: 'MM–dd–yy') : 'Not connected'
          }}</small>
          <vlm-checkbox
            caption="Active"
            [aria-label]="(platform?.name ?? item.name) + ' is active'"
            [ngModel]="item.isActive"
            (ngModelChange)="onToggleActive.emit({ ...item, isActive: $event })"
          />
          <button
            type="button"
            title="Drag to order"
            cdkDragHandle
            [attr.aria-label]="'Order ' + (platform?.name ?? item.name)"
            (vlmSortByKeys)="onReorder.emit({ previousIndex: $index, currentIndex: $index + $event })"
          >
            <i class="fas fa-grip-vertical" aria-hidden="true"></i>
          </button>
        </li>
      } @empty {
        <li>No review platform is connected to this dashboard yet.</li>
      }
    </ul>
  `,
  styles: `
    ul {
      margin: 0;
      padding: 0;
      border: 1px solid var(--line);
      border-radius: var(--radius-md);
      overflow: hidden;
      background: var(--surface);
      list-style: none;
    }

    li {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-1) var(--space-3);
      padding: var(--space-2) var(--space-3);
      background: inherit;

      & + li {
        border-top: 1px solid var(--line);
      }
    }

    img {
      width: 20px;
      height: 20px;
    }

    small {
      flex: 1;
      color: var(--text-muted);
      white-space: nowrap;
    }

    button {
      width: var(--control);
      height: var(--control);
      margin-inline-start: auto;
      border: 0;
      border-radius: var(--radius-sm);
      background: none;
      color: var(--text-muted);
      cursor: grab;
    }
  `,
})
export class VlmReviewsCampaignPlatforms {
  /**
   * Not changed here: the checkbox emits a copy of the item with the new `isActive`. Rows are
   * tracked by `id`, so it has to stay the same when the order changes, for the elements to move
   * along with their platforms.
   */
  readonly platforms = input.required<readonly ReviewsConnectedPlatform[]>();
  /** The place of a platform, and the one that it is to have. */
  readonly onReorder = output<RowMove>();
  /** The platform in its new state. */
  readonly onToggleActive = output<ReviewsConnectedPlatform>();

  /**
   * May find nothing. The row is then still shown, under the name that the item itself brings.
   */
  protected readonly findPlatform = findPlatform;
  protected readonly reviewImage = reviewImage;
}
