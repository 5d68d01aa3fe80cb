/*
 * Lays out one scheduled message: an icon for once or repeating, the text with its fields,
 * thumbnails and two buttons. The row changes nothing itself but whether its text is expanded;
 * editing and cancelling are only emitted, for the parent to carry out. Date and name are joined
 * into one phrase that completes the buttons' labels, so that a screen reader can tell the rows of
 * a list apart.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import type { MediaItem } from '../../business/media/media-item';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmThumbnails } from '../../kit/media/vlm-thumbnails';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { DashboardClock } from '../../session/time/dashboard-clock';
import { MessageWithFields } from './message-with-fields';

/** A longer text is shown in short at first. */
const shortTextLength = 65;
/** A field's token is longer than its name, which is shown in its place. */
const fieldToken = /\$\[U?MF_[\w.]+\]/g;

/** A message that waits for its time, as a row of its list. What it says of that stands between the tags. */
@Component({
  selector: 'vlm-scheduled-row',
  imports: [LocalDatePipe, MessageWithFields, VlmThumbnails, VlmPopperTooltip],
  template: `
    @let message =
      (mediaName() ? 'the message to ' + mediaName() : 'the message') +
      ' of ' +
      (shownDate() | vlmLocalDate: 'MMM d, h:mm a');
    <i
      role="img"
      class="scheduled__icon far"
      [class]="isRecurring() ? 'fa-calendar-days' : 'fa-clock'"
      [attr.aria-label]="isRecurring() ? 'Repeats' : 'Once'"
      [vlmPopperTooltip]="isRecurring() ? 'Repeats' : 'Once'"
    ></i>
    <div class="scheduled__content">
      <ng-content />
      <vlm-message-with-fields
        [class.scheduled__short]="isExpandable() && !isExpanded()"
        [text]="text()"
        [locationId]="locationId()"
      />
      @if (isExpandable()) {
        <button
          type="button"
          class="vlm-link scheduled__more"
          [attr.aria-label]="(isExpanded() ? 'Show less of ' : 'Show more of ') + message"
          [attr.aria-expanded]="isExpanded()"
          (click)="isExpanded.set(!isExpanded())"
        >
          {{ isExpanded() ? 'Show less' : 'Show more' }}
        </button>
      }
      @if (media().length) {
        <vlm-thumbnails
          class="vlm-large"
          [limit]="4"
          [medias]="media()"
          [locationId]="locationId()"
          [name]="mediaName()"
          [date]="shownDate()"
        />
      }
    </div>
    <footer>
      <button
        type="button"
        class="scheduled__tool"
        vlmPopperTooltip="Edit"
        [attr.aria-label]="'Edit ' + message"
        [disabled]="isBusy()"
        (click)="edit.emit()"
      >
        <i class="fas fa-pencil" aria-hidden="true"></i>
      </button>
      <button
        type="button"
        class="scheduled__cancel"
        [attr.aria-label]="'Cancel ' + message"
        [disabled]="isBusy()"
        (click)="cancelSchedule.emit()"
      >
        <i class="far fa-circle-xmark" aria-hidden="true"></i> Cancel
      </button>
    </footer>
  `,
  styleUrl: './scheduled-row.scss',
})
export class ScheduledRow {
  readonly text = input.required<string>();
  readonly locationId = input.required<LocationId>();
  /**
   * Affects only the icon with its label and tooltip; the schedule itself is not described by the
   * row.
   */
  readonly isRecurring = input(false);
  /**
   * Empty by default, so the template can read its length without a check. At most four are asked
   * of the thumbnails.
   */
  readonly media = input<MediaItem[]>([]);
  /** Whose message it is, and of when. */
  readonly mediaName = input<string>();
  /**
   * Also part of the buttons' labels, so it matters for a message without media too.
   */
  readonly mediaDate = input<Date | null>();
  /** Its message is being opened or called off. */
  readonly isBusy = input(false);
  /**
   * The parent has to set isBusy while it handles this or cancelSchedule; the row does not disable
   * its buttons by itself after a click.
   */
  readonly edit = output();
  readonly cancelSchedule = output();

  private readonly dashboardClock = inject(DashboardClock);
  /**
   * Converted to the dashboard's clock once, for the labels and the thumbnails alike. A missing
   * date is passed on as it is, without asking the clock.
   */
  protected readonly shownDate = computed(() => {
    const date = this.mediaDate();
    return date && this.dashboardClock.here(date);
  });
  /**
   * Counts each field token as the ten characters of "First Name". A text of 50 plain characters
   * and one token of 20 is 70 long but counts as 60, so it gets no button; 65 still fits and 66
   * does not. The pattern is global and shared by all rows: replace starts from the beginning each
   * time, whereas test or exec would carry a position over from one call to the next.
   */
  protected readonly isExpandable = computed(
    () => this.text().replace(fieldToken, 'First Name').length > shortTextLength,
  );
  /**
   * Kept when the text input changes; only the button switches it.
   */
  protected readonly isExpanded = signal(false);
}
