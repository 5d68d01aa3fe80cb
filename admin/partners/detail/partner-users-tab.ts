/*
 * Lists the portal users of one partner in a sortable grid. The whole list is loaded at once for
 * the partnerId in the address, and sorting and paging then work on the loaded rows. The service
 * has already turned dateCreated into a Date or null, which the template formats.
 */
import { Component, inject, input, numberAttribute } from '@angular/core';
import { LocalDatePipe } from '@client/core/text/pipes/local-date-pipe';
import { VlmGridCellTemplate } from '@client/kit/lists/grid/grid-templates';
import { VlmGrid } from '@client/kit/lists/grid/vlm-grid';
import { VlmGridColumn } from '@client/kit/lists/grid/vlm-grid-column';
import { wholeList } from '@client/kit/lists/whole-list';
import { VlmAdminList } from '../../core/list/vlm-admin-list';
import { AdminPartnersApiService } from '../api/admin-partners-api-service';

/**
 * Each id is a field of AdminPartnerUser, and the description is the text staff see for it. A
 * field that is missing here is not offered for sorting by these items.
 */
const sortItems = [
  { id: 'firstName', description: 'First Name' },
  { id: 'lastName', description: 'Last Name' },
  { id: 'email', description: 'Email' },
  { id: 'dateCreated', description: 'Created' },
];

/** Who of the partner signs in to the partners' own portal. */
@Component({
  selector: 'vlm-partner-users-tab',
  imports: [LocalDatePipe, VlmAdminList, VlmGrid, VlmGridCellTemplate, VlmGridColumn],
  templateUrl: './partner-users-tab.html',
})
export class PartnerUsersTab {
  readonly partnerId = input.required({ transform: numberAttribute });

  private readonly adminPartnersApiService = inject(AdminPartnersApiService);

  protected readonly sortItems = sortItems;
  /**
   * Starts with ten users to a page, by first name from A to Z. The start field has to be one that
   * the rows really have.
   */
  protected readonly users = wholeList({
    // Reading the input inside the function lets the list notice a change of partner and load
    // again.
    owner: () => this.partnerId(),
    // The answer wraps the users in an object, while the list wants the bare array. An error on
    // the way rejects the promise and counts as a failed load.
    load: async (partnerId) => (await this.adminPartnersApiService.getAdminPartnerUsers(partnerId)).users,
    start: { field: 'firstName', sort: 'asc', pageSize: 10 },
    failure: 'There was error loading partner portal users.',
  });
}
