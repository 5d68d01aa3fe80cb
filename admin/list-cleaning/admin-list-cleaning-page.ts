/*
 * Collects chosen lists, uploads them together and shows the history of cleanings page by page.
 * The file loader hands over files one at a time, and they wait in filesSelected until an upload
 * succeeds. Success removes just the lists that were sent and reloads the history, where the
 * result of a cleaning can be downloaded. Uploads and downloads each have their own attempt, so
 * one does not show as busy because of the other.
 */
import { Component, inject, signal } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { NumberPipe } from '@client/core/text/pipes/number-pipe';
import { VlmButton } from '@client/kit/dialogs/buttons/vlm-button';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { pagedList } from '@client/kit/lists/paged-list';
import { attempt } from '@client/kit/requests/attempt';
import { VlmAdminList } from '../core/list/vlm-admin-list';
import type { AdminListCleaning, ChosenList } from './admin-list-cleaning';
import { AdminListCleaningFileLoader } from './admin-list-cleaning-file-loader';
import { AdminListCleaningApiService } from './api/admin-list-cleaning-api-service';

/** Has lists of telephone numbers cleaned, and gives out what has become of them. */
@Component({
  selector: 'vlm-admin-list-cleaning-page',
  imports: [
    AdminListCleaningFileLoader,
    LocalDatePipe,
    NumberPipe,
    VlmAdminList,
    VlmButton,
    VlmGrid,
    VlmGridCellTemplate,
    VlmGridColumn,
  ],
  templateUrl: './admin-list-cleaning-page.html',
  styleUrl: './admin-list-cleaning-page.scss',
  host: { class: 'vlm-admin-page' },
})
export class AdminListCleaningPage {
  private readonly adminListCleaningApiService = inject(AdminListCleaningApiService);

  /**
   * In lower case, as the file loader compares them with lower-case extensions.
   */
  protected readonly types = ['csv', 'xlsx', 'txt'];
  protected readonly filesSelected = signal<readonly ChosenList[]>([]);
  protected readonly uploading = attempt();
  protected readonly downloading = attempt();
  protected readonly lastUpdateDate = signal<Date | undefined>(undefined);
  protected readonly history = pagedList({
    owner: () => true,
    // Only the page and its size go to the API; search and order are not passed on.
    load: async (_, { page, pageSize }) => {
      this.lastUpdateDate.set(new Date());
      const { count, collection } = await this.adminListCleaningApiService.getListCleanings(page, pageSize);
      return { data: collection, totalCount: count };
    },
    start: { field: 'createdAtUtc', sort: 'desc', pageSize: 25 },
    failure: 'There was error loading list cleaning data.',
  });

  protected onAddUpload({ file }: { file: File }): void {
    // The id is made when the file is chosen, not when it is sent, so that a second try carries
    // the same one. A new array is set each time, as a signal does not notice a change within the
    // old one.
    this.filesSelected.update((items) => [...items, { file, requestUid: crypto.randomUUID() }]);
  }

  protected onDeleteUpload(item: ChosenList): void {
    // Compares entries by identity, so when the same file was chosen twice only the one in
    // question goes.
    this.filesSelected.update((items) => items.filter((other) => other !== item));
  }

  protected async uploadAll(): Promise<void> {
    // Remembers what this upload contains, as the selection can change before the answer comes.
    const sent = this.filesSelected();
    const isDone = await this.uploading.run('There was error uploading recipients.', () =>
      this.adminListCleaningApiService.uploadLists(sent),
    );
    // After a failure all lists stay selected, with their ids, for another try.
    if (!isDone) return;
    // Others may have been chosen meanwhile.
    this.filesSelected.update((items) => items.filter((item) => !sent.includes(item)));
    this.history.reload();
  }

  protected async downloadResult({ id }: AdminListCleaning): Promise<void> {
    // The id marks which row is being downloaded, so that each row can show its own state.
    await this.downloading.run(
      'There was error downloading list cleaning result file.',
      () => this.adminListCleaningApiService.getListCleaningResult(id),
      id,
    );
  }
}
