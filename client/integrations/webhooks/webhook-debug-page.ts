/*
 * Lists the calls made to one webhook and lets the user narrow them by response code and time. Two
 * states are kept apart: the draft follows the boxes while they are edited, and the filter is what
 * the list and the caption read. Opening or closing the panel copies filter to draft, and applying
 * copies draft to filter, so half-made choices never reach the list. The draft holds day and time
 * separately, and they are joined into one range before they are applied.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { addMinutes, endOfToday, startOfToday, subDays } from 'date-fns';
import { map } from 'rxjs';
import { VlmPageLink } from '../../core/navigation/directives/page-link';
import { linkTo } from '../../core/navigation/page-links';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { calendarDefaults } from '../../kit/inputs/pickers/date/calendar-settings';
import { dateHelp } from '../../kit/inputs/pickers/date/date-text';
import { VlmDatePicker } from '../../kit/inputs/pickers/date/vlm-date-picker';
import { VlmTimePicker2 } from '../../kit/inputs/pickers/time/vlm-time-picker2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmRadioButton } from '../../kit/inputs/switches/vlm-radio-button';
import { pagedList } from '../../kit/lists/paged-list';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { WebhookDebugDetailsDialogComponent } from './webhook-debug-details-dialog';
import type { WebHookDebugData, WebHookInvocation } from './webhook-records';
import { creatorOf } from './webhook-records';
import { WebhooksApiService } from './webhooks-api-service';

/**
 * What the list is loaded by. While isCustomTime is false, start and end are kept but not sent, so
 * they are there again when custom time is chosen.
 */
interface Filter {
  statuses: readonly number[];
  isCustomTime: boolean;
  start: Date;
  end: Date;
}

/** As the boxes have it, which may hold what is no date or time. */
interface Draft extends Pick<Filter, 'statuses' | 'isCustomTime'> {
  /**
   * A string or null fails the instanceof Date tests in range and fault, so the draft can hold
   * half-typed text without yielding a range.
   */
  start: Date | string | null;
  startTime: Date | null;
  end: Date | string | null;
  endTime: Date | null;
}

/**
 * Day and time boxes start from the same Date. Joining the two again gives the same moment, so
 * applying an untouched draft changes nothing.
 */
const draftOf = (filter: Filter): Draft => ({ ...filter, startTime: filter.start, endTime: filter.end });

/** The day of the one, and the time of the other. */
function atTime(day: Date, time: Date): Date {
  // A copy, since setHours changes its object in place and would otherwise alter the date held in
  // the draft. January 5 at 00:00 joined with a time of 14:30 gives January 5 at 14:30, whatever
  // day the time carries.
  const joined = new Date(day);
  joined.setHours(time.getHours(), time.getMinutes(), time.getSeconds(), time.getMilliseconds());
  return joined;
}

/** The calls that the service has made to a webhook's address. */
@Component({
  selector: 'vlm-webhook-debug-page',
  imports: [
    FormsModule,
    LocalDatePipe,
    VlmAreaHeader,
    VlmButton2,
    VlmCheckbox,
    VlmDatePicker,
    VlmListFrame,
    VlmListTable,
    VlmPageLink,
    VlmRadioButton,
    VlmTimePicker2,
  ],
  templateUrl: './webhook-debug-page.html',
  styleUrl: './webhook-debug-page.scss',
})
export class WebhookDebugPageComponent {
  /** The webhook's, from the address. */
  private readonly id = toSignal(inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('id')))));

  private readonly api = inject(WebhooksApiService);
  private readonly dialogService = inject(DialogService);

  protected readonly tabs = [linkTo('integrations'), linkTo('api')];
  protected readonly codes = [
    { id: 2, name: '20x' },
    { id: 3, name: '30x' },
    { id: 4, name: '40x' },
    { id: 5, name: '50x' },
  ];
  protected readonly creatorOf = creatorOf;
  /**
   * The literal types that "as const" keeps let day and time serve as keys of the draft.
   */
  protected readonly edges = [
    { name: 'Starting on', day: 'start', time: 'startTime' },
    { name: 'Ending on', day: 'end', time: 'endTime' },
  ] as const;
  protected readonly isFilterOpen = signal(false);

  /**
   * Must stand before draft, whose initial value reads it.
   */
  private readonly filter = signal(this.recent());
  /** As it is being chosen. */
  protected readonly draft = signal(draftOf(this.filter()));
  /**
   * Undefined unless both days are dates and both times are set, so one unreadable box is enough
   * to leave no range.
   */
  private readonly range = computed(() => {
    const { start, startTime, end, endTime } = this.draft();
    return start instanceof Date && end instanceof Date && startTime && endTime
      ? { start: atTime(start, startTime), end: atTime(end, endTime) }
      : undefined;
  });
  /**
   * Looks at the cheapest answer first: without custom time the boxes do not matter. A complete
   * range can only be in the wrong order, and equal ends are allowed. Without a range, the days
   * are checked before the times, so the time hint appears once both days are readable.
   */
  protected readonly fault = computed(() => {
    const { isCustomTime, start, end } = this.draft();
    const range = this.range();
    if (!isCustomTime) return undefined;
    if (range) return range.start > range.end ? 'The start is after the end.' : undefined;
    const areDays = start instanceof Date && end instanceof Date;
    return areDays ? 'Please enter a time like 14:30.' : dateHelp(calendarDefaults.dateFormat);
  });
  protected readonly invocations = pagedList<WebHookInvocation, number, Filter, WebHookDebugData>({
    owner: this.id,
    filter: this.filter,
    // An end of 14:30 is sent as 14:31. Without custom time neither edge is sent, which asks for
    // all times.
    load: (id, { page, pageSize }, { statuses, isCustomTime, start, end }) =>
      this.api.getWebHookDebug(id, {
        page,
        pageSize,
        statuses,
        // The last minute counts whole.
        ...(isCustomTime ? { start, end: addMinutes(end, 1) } : {}),
      }),
    firstPage: 1,
    start: { field: '', sort: 'desc', pageSize: 25 },
    failure: 'There was error load Web hook invocations.',
  });
  /**
   * Reads the filter and not the draft, so it names what the list shows. It gives the number of
   * chosen codes, not the codes: two of them read "(2)", and none reads "(ALL)".
   */
  protected readonly caption = computed(() => {
    const { statuses, isCustomTime } = this.filter();
    const codes = statuses.length || 'ALL';
    return `HTTP Response Code: (${codes}), Time (${isCustomTime ? 'Custom' : 'All'})`;
  });

  protected change(part: Partial<Draft>): void {
    this.draft.update((draft) => ({ ...draft, ...part }));
  }

  protected setCode(id: number, isChosen: boolean): void {
    // Taking the id out first keeps it from standing twice: choosing 4 when [4, 2] is set gives
    // [2, 4].
    const others = this.draft().statuses.filter((each) => each !== id);
    this.change({ statuses: isChosen ? [...others, id] : others });
  }

  protected enter<Box extends keyof Draft>(box: Box, value: Draft[Box]): void {
    this.change({ [box]: value });
  }

  protected toggleFilter(): void {
    // Runs on closing as well as on opening, which drops whatever was not applied.
    this.draft.set(draftOf(this.filter()));
    this.isFilterOpen.update((isOpen) => !isOpen);
  }

  protected apply(): void {
    const { statuses, isCustomTime } = this.draft();
    // Spreading an undefined range adds nothing, so the filter then keeps its earlier start and
    // end.
    this.filter.update((filter) => ({ ...filter, ...this.range(), statuses, isCustomTime }));
    this.isFilterOpen.set(false);
  }

  protected reset(): void {
    // The draft is left as it is, since toggleFilter fills it anew before the panel opens again.
    this.filter.set(this.recent());
    this.isFilterOpen.set(false);
  }

  /** Short enough to find the latest calls at once. */
  private recent(): Filter {
    // Covers today and the two days before it: on January 5, from January 3 at 00:00 to the last
    // millisecond of January 5. The dates are worked out at each call, so a reset after midnight
    // moves on to the new day.
    return { statuses: [], isCustomTime: true, start: subDays(startOfToday(), 2), end: endOfToday() };
  }

  protected openDebugDetails(item: WebHookInvocation): void {
    void this.dialogService.ask(WebhookDebugDetailsDialogComponent, item, { size: 'l' });
  }
}
