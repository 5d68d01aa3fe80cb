/*
 * Shows the group messages of all accounts in a paged list and puts a cancel button into the rows
 * that allow it. The list asks for a page through load, which passes the query and the time offset
 * to the API service and gives the answer back in the list's own terms. Cancelling runs the other
 * way: a click leads to a question, then to the request, and after success to a reload that brings
 * the new status.
 */
import { Component, inject } from '@angular/core';
import { StandardDialog2Service } from '@client/kit/dialogs/black/standard-dialog2-service';
import { VlmButton2 } from '@client/kit/dialogs/buttons/vlm-button2';
import type { PagedList } from '@client/kit/lists/paged-list';
import { attempt } from '@client/kit/requests/attempt';
import { VlmGroupMessageList } from '../core/group-messages/vlm-group-message-list';
import { addressedList } from '../core/list/addressed-list';
import type { AdminGroupMessage } from './admin-group-message';
import { AdminGroupMessagesApiService } from './api/admin-group-messages-api-service';

/** Finds a text that any account has sent to many or is going to, and stops it. */
@Component({
  selector: 'vlm-admin-group-messages-page',
  imports: [VlmButton2, VlmGroupMessageList],
  template: `
    <h1>Group Messages</h1>
    <vlm-group-message-list hasStatus searchPlaceholder="Search group messages" [list]="list">
      <ng-template let-message>
        @if (message.canBeCanceled) {
          <vlm-button2
            class="vlm-outline vlm-destructive-button"
            [loading]="cancelling.busy(message.id)"
            (onClick)="cancelMessage(message)"
            >Cancel Message</vlm-button2
          >
        }
      </ng-template>
    </vlm-group-message-list>
  `,
  host: { class: 'vlm-admin-page' },
})
export class AdminGroupMessagesPage {
  private readonly adminGroupMessagesApiService = inject(AdminGroupMessagesApiService);
  private readonly standardDialog2Service = inject(StandardDialog2Service);

  /**
   * Keyed by message id, so that only the button of the row in question shows that it is loading.
   */
  protected readonly cancelling = attempt();
  private readonly messages = addressedList({
    load: async (query) => {
      // Read at each load and not once, as the offset changes with daylight saving time.
      const utcOffset = new Date().getTimezoneOffset();
      const answer = await this.adminGroupMessagesApiService.getAdminGroupMessages(query, utcOffset);
      return { data: answer.messages, totalCount: answer.totalMessagesCount };
    },
    start: { field: 'messageDateTime', sort: 'desc', pageSize: 10 },
    failure: 'There was error loading group messages.',
  });
  /** Searches and other orders begin once the first page has come, or has failed to. */
  protected readonly list: PagedList<AdminGroupMessage> = {
    ...this.messages,
    // Overrides the ask that the spread above has copied. A change that comes while the first page
    // is still awaited is dropped, not kept for later. The spread needs messages to be set, so
    // that field has to stay above this one.
    ask: (change) => {
      if (this.messages.isLoaded() || this.messages.hasFailed()) this.messages.ask(change);
    },
  };

  protected async cancelMessage({ id }: AdminGroupMessage): Promise<void> {
    const isConfirmed = await this.standardDialog2Service.confirmDangerAction({
      header: 'Cancel Group Message',
      text: 'Are you sure?',
      confirmText: 'Cancel message',
      cancelText: 'Nevermind',
    });
    if (!isConfirmed) return;
    const isCancelled = await this.cancelling.run(
      'There was error loading cancel group message.',
      () => this.adminGroupMessagesApiService.cancelGroupMessage(id),
      id,
    );
    // After a failure the rows stay as they are and the button can be pressed again.
    if (isCancelled) this.messages.reload();
  }
}
