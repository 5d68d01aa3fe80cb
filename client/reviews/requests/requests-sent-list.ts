/*
 * Lays out a page of sent requests as a table with sortable headings and one row component for
 * each request. The owner gives the paged list, and both the table directive and the rows use that
 * same object. Rows are tracked by id, so a replaced request object updates its row in place and
 * keeps state such as open details. When a row reports a possible new request, the event is passed
 * up, and reloading is left to the owner.
 */
import { Component, input, output } from '@angular/core';
import type { PagedList } from '../../kit/lists/paged-list';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../kit/lists/vlm-sort-by';
import type { ReviewRequestSent } from '../review-records';
import { RequestSentRow } from './request-sent-row';

/** A page of sent requests. */
@Component({
  selector: 'vlm-requests-sent-list',
  imports: [RequestSentRow, VlmListTable, VlmSortBy],
  template: `
    <table [vlmListTable]="list()">
      <thead>
        <tr>
          <td class="vlm-narrow"></td>
          <th first="desc" vlmSortBy="date">DATE SENT</th>
          <th vlmSortBy="name">NAME</th>
          <th class="vlm-wide" vlmSortBy="sentReminder">SENT REMINDER</th>
          <th class="vlm-wide" vlmSortBy="clickedLink">CLICKED LINK</th>
          <th class="vlm-wide" vlmSortBy="initialSentiment">SENTIMENT</th>
          <th class="vlm-wide">LEFT REVIEW</th>
          <th><span class="vlm-wide">ACTIONS</span></th>
        </tr>
      </thead>
      @for (request of list().rows(); track request.id) {
        <tbody [vlmRequestSent]="request" (onNewRequest)="onLoad.emit()"></tbody>
      }
    </table>
  `,
})
export class RequestsSentListComponent {
  readonly list = input.required<PagedList<ReviewRequestSent>>();
  /** There may be more requests than before. */
  readonly onLoad = output();
}
