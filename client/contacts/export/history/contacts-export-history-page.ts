/*
 * Shows a paged table of past exports for the location that the page is about. The paged list
 * takes the location from the permissions service and hands it, with the page and its size, to the
 * export API, whose mapped rows the template shows. Two helpers serve the template: one puts a
 * row's filters into words, the other decides whether its file address may become a link.
 */
import { Component, inject } from '@angular/core';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ContactsHeaderComponent } from '../../header/contacts-header';
import { ContactsExportApiService } from '../api/contacts-export-api-service';
import type { ContactsExportHistory } from '../api/contacts-export-map-service';

/** The exports of the current dashboard's contacts, with their files. */
@Component({
  selector: 'vlm-contacts-export-history-page',
  imports: [ContactsHeaderComponent, LocalDatePipe, NumberPipe, PluralPipe, VlmListFrame, VlmListTable, VlmPageLink],
  templateUrl: './contacts-export-history-page.html',
  styleUrl: './contacts-export-history-page.scss',
})
export class ContactsExportHistoryPageComponent {
  private readonly api = inject(ContactsExportApiService);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly list = pagedList({
    owner: () => this.permissionsService.pageLocationId,
    // Only the page and its size are passed on, so the order of the rows is the server's.
    load: (locationId, { page, pageSize }) => this.api.getExportHistory(locationId, page, pageSize),
    start: { field: '', sort: 'asc', pageSize: 50 },
    failure: 'There was error loading contacts history.',
  });

  protected filtersOf(row: ContactsExportHistory): string {
    const filters = [
      ['Status', row.statusFilters],
      ['Groups', row.groupFilters],
      ['Tags', row.tagFilters],
      ['Keyword', row.searchFilter],
    ];
    // Filters without text are dropped, since flatMap flattens [] to nothing. A row with the
    // status text 'Archived' and the keyword 'ann' gives "Status: Archived; Keyword: ann".
    return filters.flatMap(([name, text]) => (text ? `${name}: ${text}` : [])).join('; ');
  }

  /** Any other address could run a program of its own in the page. */
  protected isFileAddress(address: string): boolean {
    return /^https?:\/\//i.test(address);
  }
}
