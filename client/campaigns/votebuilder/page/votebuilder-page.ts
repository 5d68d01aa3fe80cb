/*
 * Loads VoteBuilder lists page by page; the same answer also carries the state of the connection,
 * so one request serves both. The isDeleted signal takes the owner away from the list after a
 * disconnect, and showLists gives it back and loads again. Events from the server and from the hub
 * reload the lists too.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { linkTo } from '../../../core/navigation/page-links';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../../kit/displays/vlm-area-header';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { VlmSortBy } from '../../../kit/lists/vlm-sort-by';
import { platformOf } from '../../../integrations';
import { ServerEventsService } from '../../../session/events/server-events-service';
import { SignalRService } from '../../../session/hub/signal-r-service';
import { VotebuilderApiService } from '../api/votebuilder-api-service';
import type { VanList, VotebuilderIntegration } from '../van-list';
import { VotebuilderService } from '../votebuilder-service';
import { VotebuilderConnect } from './votebuilder-connect';

/** Shows the voter lists that the account keeps in VoteBuilder, each of which can get a campaign. */
@Component({
  selector: 'vlm-votebuilder-page',
  imports: [NumberPipe, VlmAreaHeader, VlmButton2, VlmListFrame, VlmListTable, VlmSortBy, VotebuilderConnect],
  templateUrl: './votebuilder-page.html',
  styleUrl: './votebuilder-page.scss',
})
export class VotebuilderPageComponent {
  private readonly integrationApiService = inject(VotebuilderApiService);
  protected readonly integrationService = inject(VotebuilderService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly tabs = [linkTo('integrations'), linkTo('votebuilder')];
  protected readonly platform = platformOf('votebuilder');
  protected readonly pageSizes = [25, 50, 100, 250];
  protected readonly sortItems = [
    { id: 'name', description: 'Name' },
    { id: 'listCount', description: 'List count' },
  ];

  /** The integration has just been deleted here. */
  private readonly isDeleted = signal(false);
  /** The lists belong to the account, whatever its current dashboard. */
  protected readonly lists = pagedList<VanList, string, undefined, VotebuilderIntegration>({
    // Switches from 'account' to undefined once the integration is deleted here, and back when
    // showLists clears the flag.
    owner: () => (this.isDeleted() ? undefined : 'account'),
    load: async (_owner, query) => {
      const integration = await this.integrationApiService.getIntegration(query);
      // The rows are handed over as data, while the spread keeps didNotSetup and isRevoked in the
      // answer, where isConnectable looks for the former.
      return { ...integration, data: integration.items };
    },
    firstPage: 1,
    start: { field: '', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading Votebuilder integration status.',
  });
  /**
   * True right after a deletion made here, without asking the server again, or when the last
   * answer was a 204. Without an answer it is false, and so it is for revoked access.
   */
  protected readonly isConnectable = computed(() => this.isDeleted() || !!this.lists.answer()?.didNotSetup);

  constructor() {
    this.subscriptions['completed'] = inject(ServerEventsService).subscribeOnIntegrationCompleted(({ message }) => {
      // Other integrations report through the same subscription, so the message has to be
      // compared.
      if (message === 'votebuilder-oauth-complete') this.showLists();
    });
    // Unlike showLists, this leaves isDeleted alone, so a deletion made here still stands after a
    // hub event.
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => this.lists.reload());
  }

  protected showLists(): void {
    // Cleared before the reload, which then already finds 'account' as the owner.
    this.isDeleted.set(false);
    this.lists.reload();
  }

  protected async disconnect(): Promise<void> {
    // A cancelled dialog or a failed request answers false, and the lists stay as they are.
    if (await this.integrationService.disconnect()) this.isDeleted.set(true);
  }
}
