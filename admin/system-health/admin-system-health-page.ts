/*
 * Shows four counts of group messages above a paged list of them. Both come from the same answer:
 * messages requests a page, and figures reads the counts that came with it, so they are renewed
 * together. Before the first answer the counts are undefined and show as a dash. A count of 0
 * shows as '0', because the pipe returns text and '0' is not empty.
 */
import { Component, computed, inject } from '@angular/core';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { pagedList } from '@client/kit/lists/paged-list';
import { VlmGroupMessageList } from '../core/group-messages/vlm-group-message-list';
import { AdminSystemHealthApiService } from './api/admin-system-health-api-service';

/** Shows whether the group messages of all accounts go out, and which of them hang. */
@Component({
  selector: 'vlm-admin-system-health-page',
  imports: [NumberPipe, VlmGroupMessageList],
  template: `
    <h1>System Health</h1>
    <dl class="vlm-admin-figures">
      @for (figure of figures(); track figure.name) {
        <div>
          <dt>{{ figure.name }}</dt>
          <dd>
            <b [class.neg]="figure.isTrouble && figure.count" [class.pos]="figure.isTrouble && figure.count === 0">{{
              (figure.count | vlmNumber: '1.0-0') || '–'
            }}</b>
          </dd>
        </div>
      }
    </dl>
    <vlm-group-message-list [list]="messages" />
  `,
  host: { class: 'vlm-admin-page' },
})
export class AdminSystemHealthPage {
  private readonly adminSystemHealthApiService = inject(AdminSystemHealthApiService);

  protected readonly messages = pagedList({
    owner: () => true,
    // The owner is a constant here and goes unused. The query carries what the list wants next and
    // is passed on to the server, which does the paging.
    load: async (_, query) => {
      const answer = await this.adminSystemHealthApiService.getAdminGroupMessages(query);
      // Adds the rows and the total under the names that the list expects. The spread keeps the
      // other counts in the answer, and without it figures would have nothing to read for them.
      return { ...answer, data: answer.messages, totalCount: answer.totalMessagesCount };
    },
    start: { field: 'messageDateTime', sort: 'desc', pageSize: 10 },
    failure: 'There was error loading system health.',
  });
  /**
   * isTrouble marks counts that should be zero: 3 gets the class neg, 0 gets pos, and an undefined
   * count gets neither. The first two figures have no such mark and stay neutral whatever their
   * count.
   */
  protected readonly figures = computed(() => {
    const answer = this.messages.answer();
    return [
      { name: 'Group messages', count: answer?.totalMessagesCount },
      { name: 'In the last 24 hours', count: answer?.totalMessagesRecentCount },
      { name: 'Nothing sent', count: answer?.noneSentCount, isTrouble: true },
      { name: 'Nothing sent in the last 24 hours', count: answer?.noneSentRecentCount, isTrouble: true },
    ];
  });
}
