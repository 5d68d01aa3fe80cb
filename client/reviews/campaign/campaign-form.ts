/*
 * Shows one campaign and saves its platforms' order, their active state, the reminder and the
 * thanks message, each through a saver of its own. A change is emitted through onChange so that
 * the parent can update the campaign, which comes back in as the input; the form does not alter
 * the input itself. Reminder and thanks also keep a local copy, which bridges the time until then.
 * The savers share one success message, and isSaving joins their busy states.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, output, signal } from '@angular/core';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { CbContent } from '../../kit/inputs/behaviour/cb-content';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { rowOrder } from '../../kit/lists/row-order';
import { readLatest } from '../../kit/requests/latest';
import { saveChanges } from '../../kit/requests/save-changes';
import { ReviewsApiService } from '../api/reviews-api-service';
import type { RowMove } from '../platforms/campaign-platforms';
import { VlmReviewsCampaignPlatforms } from '../platforms/campaign-platforms';
import { VlmReviewsCampaignReminder } from '../reminders/campaign-reminder';
import { VlmReviewsCampaignThanks } from '../reminders/campaign-thanks';
import type { ReviewFigure } from '../review-figures';
import { VlmReviewFigures } from '../review-figures';
import type { ReviewsCampaignDetails, ReviewsConnectedPlatform } from '../review-records';
import { ReviewsService } from '../reviews-service';
import { VlmCampaignUses } from './campaign-uses';

/** A text of the campaign's own begins with that of the dashboard. */
function withText<T extends ReviewsCampaignDetails['reminder' | 'thanksMessage']>(text: T): T {
  // The dashboard's text is either a plain string or an object that holds it as message, depending
  // on which of the two settings is passed.
  const { standard } = text;
  const message = typeof standard === 'string' ? standard : standard.message;
  // Fills in only for state 3 with an empty message: with the standard text 'Thank you!' the
  // message becomes 'Thank you!'. In other cases the same object is returned, so a text already
  // written is kept.
  return text.state === 3 && !text.message ? { ...text, message } : text;
}

/** One campaign. Each change of it is saved at once. */
@Component({
  selector: 'vlm-reviews-campaign-form',
  imports: [
    CbContent,
    VlmButton2,
    VlmCampaignUses,
    VlmFoldHeading,
    VlmPageLink,
    VlmReviewFigures,
    VlmReviewsCampaignPlatforms,
    VlmReviewsCampaignReminder,
    VlmReviewsCampaignThanks,
  ],
  templateUrl: './campaign-form.html',
  styleUrl: './campaign-form.scss',
})
export class VlmReviewsCampaignForm {
  readonly campaign = input.required<ReviewsCampaignDetails>();
  /** It stands in a dialog, whose title is the campaign's name. */
  readonly isMobile = input(false);
  /** What its user has just changed, or what has been stored. The next change can follow before it has come back. */
  readonly onChange = output<Partial<ReviewsCampaignDetails>>();
  /** It has moved to the archived campaigns, or back. */
  readonly onArchived = output();

  private readonly api = inject(ReviewsApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly localDate = inject(LocalDatePipe);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly reviewsService = inject(ReviewsService);
  /**
   * Stands above the savers because fields are initialised in order and each saver reads this one
   * while it is being built.
   */
  private readonly saved = () => this.vlmNotificationService.showSuccess('The changes were saved.');

  private readonly order = rowOrder<ReviewsConnectedPlatform, number>(
    {
      all: computed(() => this.campaign().platforms),
      // The spread makes a new array, so the list of the current campaign is left untouched.
      change: (change) => this.onChange.emit({ platforms: [...change(this.campaign().platforms)] }),
    },
    {
      // Read at the time of the call, so it follows the input when another campaign is shown. Once
      // the form is destroyed there is no owner.
      owner: () => (this.destroyRef.destroyed ? undefined : this.campaign().id),
      load: async (id) => (await this.api.getCampaign(id)).platforms,
      save: (id, platforms) => this.api.reorderCampaignPlatforms(id, platforms),
      saved: this.saved,
      failure: 'There was error reorder platforms.',
    },
  );
  /**
   * Keyed by the id of the platform's place in this campaign, not by the campaign's id or
   * platformId, so each row has its own change.
   */
  private readonly active = saveChanges<number, Pick<ReviewsConnectedPlatform, 'isActive'>>({
    read: async (platformId) => {
      // The state of one row is read out of the whole campaign.
      const { platforms } = await this.api.getCampaign(this.campaign().id);
      // The row is undefined if the campaign no longer has it. readLatest takes a promise, hence
      // the wrapping of a value that is already there.
      return readLatest(Promise.resolve(platforms.find(({ id }) => id === platformId)));
    },
    send: (platformId, { isActive }) => this.api.setCampaignPlatforActive(platformId, isActive),
    // Replaces the one row that changed and keeps the other objects, starting from the campaign as
    // it is now, so changes made to other rows meanwhile survive.
    show: (platformId, { isActive }) => {
      const platforms = this.campaign().platforms.map((each) =>
        each.id === platformId ? { ...each, isActive } : each,
      );
      // A save can finish after the form has gone, and Angular throws when a destroyed output
      // emits.
      if (!this.destroyRef.destroyed) this.onChange.emit({ platforms });
    },
    saved: this.saved,
    failure: 'There was error toggle active.',
  });
  protected readonly reminder = this.saving('reminder', 'There was error update Reminder.', (id, reminder) =>
    this.api.updateCampaignReminderMessageSettings(id, reminder),
  );
  protected readonly thanks = this.saving('thanksMessage', 'There was error update Thanks message.', (id, thanks) =>
    this.api.updateCampaignThankYouMessage(id, thanks),
  );
  /**
   * some stops at the first busy saver. That is enough for the signal: once that one is done, the
   * value is computed again and the others are read.
   */
  protected readonly isSaving = computed(() =>
    [this.order, this.active, this.reminder, this.thanks].some(({ busy }) => busy()),
  );

  protected readonly isUseThisLinkExpanded = signal(true);
  protected readonly figures = computed<ReviewFigure[]>(() => {
    const { dateCreated, requestsSent, reviewsGained, clickThruRate } = this.campaign();
    // Only a missing value becomes dashes; 0 is shown as 0, and 1234 as 1,234.
    const count = (value: number | null) => value?.toLocaleString('en-US') ?? '––';
    return [
      { name: 'Date Created', text: this.localDate.transform(dateCreated, 'MM-dd-yy') || '––' },
      { name: 'Requests Sent', text: count(requestsSent) },
      { name: 'Reviews Gained', text: count(reviewsGained) },
      { name: 'Click Rate', text: `${count(clickThruRate)}%` },
    ];
  });

  protected reorder({ previousIndex, currentIndex }: RowMove): void {
    this.order.move(previousIndex, currentIndex);
  }

  protected toggleActive({ id, isActive }: ReviewsConnectedPlatform): void {
    // The arguments follow the same order as in saving: key, what stood before, then the change.
    // The platform handed in is thus read as already carrying the wanted value: with isActive
    // true, false counts as the earlier state and true is sent.
    this.active.change(id, { isActive: !isActive }, { isActive });
    this.retry();
  }

  /** What could not be saved goes along with each change. */
  protected retry(): void {
    // Covers the two texts and the active states; the order of the platforms is not among them.
    this.reminder.retry();
    this.thanks.retry();
    this.active.retry();
  }

  protected async archive(): Promise<void> {
    // The event goes out only if the service answers that the campaign was archived; otherwise the
    // parent hears nothing and the form stays as it is.
    if (await this.reviewsService.archiveCampaign(this.campaign())) this.onArchived.emit();
  }

  protected async unarchive(): Promise<void> {
    if (await this.reviewsService.unarchiveCampaign(this.campaign())) this.onArchived.emit();
  }

  protected copied(): void {
    this.vlmNotificationService.showSuccess('The link was copied.');
  }

  protected closeBanner(): void {
    // The flag lives in ReviewsService and not in this form, so whatever else reads it there sees
    // the banner closed too.
    this.reviewsService.showNewBanner.set(false);
  }

  /** One of the texts that go out by themselves. */
  private saving<K extends 'reminder' | 'thanksMessage'>(
    part: K,
    failure: string,
    send: (id: number, text: ReviewsCampaignDetails[K]) => Promise<unknown>,
  ) {
    type Text = ReviewsCampaignDetails[K];
    // The next change can follow before this one has come back.
    const shown = linkedSignal(() => this.campaign()[part]);
    // Keyed by the campaign's id, so a save belongs to the campaign it was begun for even if the
    // input changes meanwhile.
    const saves = saveChanges<number, Text>({
      read: async (id) => (await readLatest(this.api.getCampaign(id)))[part],
      // withText is applied here and in show alike, so that the text on the screen is the one that
      // is sent.
      send: (id, text) => send(id, withText(text)),
      show: (_, text) => {
        // Has to come before the event, which emits shown(). It lasts until the campaign input
        // changes, when the linked signal takes its value from there again.
        shown.set(withText(text));
        if (!this.destroyRef.destroyed) this.onChange.emit({ [part]: shown() });
      },
      saved: this.saved,
      failure,
    });
    return {
      busy: saves.busy,
      retry: saves.retry,
      // Builds on shown() and not on the input, which may still be a step behind. If the days are
      // changed and then the text, the second change starts from the new days and does not put the
      // old ones back.
      change: (changes: Partial<Text>) => saves.change(this.campaign().id, shown(), changes),
    };
  }
}
