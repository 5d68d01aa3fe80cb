/*
 * Lists past imports page by page and leads from each to its report. The paged list asks for the
 * current location and passes it to the loader with the page wanted. Opening a report first tells
 * the surrounding screen and then navigates.
 */
import { Component, inject, input, output } from '@angular/core';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { pagedList } from '../../../kit/lists/paged-list';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../../kit/lists/vlm-list-table';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ContactsHeaderComponent } from '../../header/contacts-header';
import { ContactsImportApiService } from '../api/contacts-import-api-service';
import type { ContactsImportHistory } from '../api/contacts-import-map-service';

/** The imports into the current dashboard, each with the way to its report. */
@Component({
  selector: 'vlm-contacts-import-history',
  imports: [ContactsHeaderComponent, LocalDatePipe, NumberPipe, VlmListFrame, VlmListTable, VlmPageLink],
  templateUrl: './contacts-import-history.html',
})
export class ContactsImportHistoryComponent {
  /** Part of another screen, without the area's header. */
  readonly embedMode = input(false);
  /** Another page is about to open. */
  readonly onDetails = output();

  private readonly api = inject(ContactsImportApiService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  /**
   * The location is given as a function, so it is read when the list asks for it and not fixed at
   * creation. The list starts with 50 rows a page; only the location, page and page size go to the
   * API, not the sort order.
   */
  protected readonly list = pagedList({
    owner: () => this.permissionsService.pageLocationId,
    load: (locationId, { page, pageSize }) => this.api.getImportHistory(locationId, page, pageSize),
    start: { field: '', sort: 'asc', pageSize: 50 },
    failure: 'There was error loading contacts history.',
  });

  protected openDetails({ id }: ContactsImportHistory): void {
    // Emitting comes first, as listeners of an output run synchronously: a screen that embeds this
    // list can react before the route changes.
    this.onDetails.emit();
    this.navigationService.navigateToContactsImportHistoryDetails(id);
  }
}
