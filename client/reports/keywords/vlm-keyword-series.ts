/*
 * Draws the inbound messages of one keyword over time, with a popup for the figures of a single
 * point. The distance between the first two items tells hours from days, and that decides how the
 * labels and the popup write the time. The items are expected in the order of time.
 */
import { Component, computed, input } from '@angular/core';
import { differenceInHours, format, isSameDay } from 'date-fns';
import { LocalDatePipe } from '../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmSeriesChart } from '../../kit/charts/vlm-series-chart';
import { VlmChartPopup } from '../../kit/popups/vlm-chart-popup';
import type { KeywordsReportItem } from './keywords-report';

/** How often a keyword was texted, hour by hour or day by day. */
@Component({
  selector: 'vlm-keyword-series',
  imports: [LocalDatePipe, NumberPipe, VlmChartPopup, VlmSeriesChart],
  template: `
    <vlm-series-chart
      name="Inbound Messages"
      [items]="items()"
      [getLabel]="getLabel()"
      [getValue]="getValue"
      [vlmChartPopup]="figures"
    />
    <ng-template #figures let-item="dataItem">
      <p>
        <b>{{ item.dateTime | vlmLocalDate: (isByHour() ? 'MMM d, yyyy, h a' : 'MMM d, yyyy') }}</b>
      </p>
      <p>Inbound Messages: {{ item.dateTime ? (item.inboundMsgCount | vlmNumber) : 'none' }}</p>
      <p>Unique Contacts: {{ item.dateTime ? (item.contactsCount | vlmNumber) : 'none' }}</p>
    </ng-template>
  `,
})
export class VlmKeywordSeries {
  readonly items = input.required<readonly KeywordsReportItem[]>();

  protected readonly isByHour = computed(() => {
    const [first, second] = this.items();
    // Hours lie 1 apart and days about 24, so 12 parts them even where a clock change makes a day
    // of 23 hours. Fewer than two items, or one of the two without a date, count as days.
    return !!first?.dateTime && !!second?.dateTime && differenceInHours(second.dateTime, first.dateTime) < 12;
  });
  protected readonly getLabel = computed(() => {
    const [first, last] = [this.items()[0]?.dateTime, this.items().at(-1)?.dateTime];
    const isOneDay = !!first && !!last && isSameDay(first, last);
    // Labels carry no more than tells the points apart: 3 p.m. on May 4 reads "3 PM" in a series
    // of one day, "May 4, 3 PM" by the hour over two days, and "May 4" by the day.
    const pattern = isOneDay ? 'h a' : this.isByHour() ? 'MMM d, h a' : 'MMM d';
    return ({ dateTime }: KeywordsReportItem) => (dateTime ? format(dateTime, pattern) : '');
  });
  protected readonly getValue = ({ inboundMsgCount }: KeywordsReportItem) => inboundMsgCount;
}
