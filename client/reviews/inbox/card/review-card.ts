/*
 * Holds the state and the actions of a single review in the inbox. Whether the card is open and
 * whether a reply is being written are kept here, while reading, flagging and spam go through the
 * shared inbox. Calls and messages go to the platform and messaging services. The rest is derived
 * from the review, so a replaced review brings the card up to date.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { PlatformService } from '../../../core/platform/platform-service';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { VlmRating } from '../../../kit/displays/vlm-rating';
import { VlmCollapseToggler } from '../../../kit/lists/collapse/vlm-collapse-toggler';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { MessagingService } from '../../../messaging';
import { findPlatform, reviewImage } from '../../review-platforms';
import type { Review } from '../../review-records';
import { isNeedsReply, isShowSourceName, isVlPlatform } from '../../review-records';
import { keyOf, ReviewsInbox } from '../reviews-inbox';
import { VlmReviewsResponse } from '../response/reviews-response';

/** One review, which opens to its whole text and the business's reply. */
@Component({
  selector: 'vlm-review-card',
  imports: [
    LocalDatePipe,
    VlmButtonMenuPanel,
    VlmCollapseToggler,
    VlmItemCancel,
    VlmItemsSlot,
    VlmPopperTooltip,
    VlmRating,
    VlmReviewsResponse,
  ],
  templateUrl: './review-card.html',
  styleUrl: './review-card.scss',
  host: {
    '[class.review--unread]': '!review().isRead',
    '[class.review--expanded]': 'isExpanded()',
  },
})
export class VlmReviewCard {
  readonly review = input.required<Review>();

  private readonly inbox = inject(ReviewsInbox);
  private readonly messagingService = inject(MessagingService);
  private readonly platformService = inject(PlatformService);

  protected readonly isExpanded = signal(false);
  protected readonly isReplying = signal(false);
  /**
   * May be undefined for an id that is not known, so whatever reads it has to allow for that.
   */
  protected readonly platform = computed(() => findPlatform(this.review().platformId));
  protected readonly icon = computed(() => reviewImage(this.platform()?.icon ?? ''));
  /**
   * Decides, with the request id, whether there is a menu: a review from another platform has one,
   * feedback has one if it came from a request, and other feedback has none.
   */
  protected readonly isFeedback = computed(() => isVlPlatform(this.review()));
  /** Feedback that nobody was asked for can neither be answered nor followed. */
  protected readonly hasMenu = computed(() => !this.isFeedback() || !!this.review().reviewRequestId);
  /** Any other address could run something in the client's page. */
  protected readonly isOnPlatform = computed(() => /^https?:\/\//i.test(this.review().platformURL));
  /**
   * Looked up by the review's key, so one card can be busy while the others stay usable.
   */
  protected readonly isMarking = computed(() => this.inbox.marking.busy(keyOf(this.review())));
  /**
   * Held as a field because a template can reach nothing but members of its class.
   */
  protected readonly isNeedsReply = isNeedsReply;
  protected readonly isShowSourceName = isShowSourceName;

  protected toggleExpand(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
    // Read after the update, so it is the new state: opening marks the review as read, closing
    // does not.
    if (this.isExpanded()) this.inbox.markAsRead(this.review());
  }

  /**
   * Sets both signals outright instead of toggling, so a card that is already open stays open.
   */
  protected publicReply(): void {
    this.isExpanded.set(true);
    this.isReplying.set(true);
  }

  protected openThread(): void {
    void this.platformService.openUrlInBrowser(this.review().platformURL);
  }

  protected openComposeDialog(): void {
    void this.messagingService.composeMessage({ phoneNumber: this.review().reviewRequestCustomerPhone });
  }

  /**
   * Passes the review's location along with the number, as the same customer may have written to
   * more than one.
   */
  protected openVlThread(): void {
    const { reviewRequestCustomerPhone, locationId } = this.review();
    void this.messagingService.navigateToThreadByPhoneNumber(reviewRequestCustomerPhone, locationId);
  }

  protected toggleFlag(): void {
    // The promise is dropped on purpose here; the card learns of the outcome through its review
    // and the busy mark.
    void this.inbox.toggleFlag(this.review());
  }

  protected toggleSpam(): void {
    void this.inbox.toggleSpam(this.review());
  }
}
