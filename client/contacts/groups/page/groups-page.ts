/*
 * Shows a location's groups as a paged list that can be sorted, searched and narrowed to keyword
 * groups. The stored page size and filter are read first; until they are applied, the list is
 * given no owner. From then on, the list's load function both fetches a page and stores the
 * settings it was asked with. Additions, edits and deletions arrive as notices from the groups
 * service, and the list is changed in answer to them.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmPageLink } from '../../../core/navigation/directives/page-link';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import type { Choice } from '../../../kit/inputs/switches/vlm-choice-bar';
import { VlmChoiceBar } from '../../../kit/inputs/switches/vlm-choice-bar';
import { pagedList } from '../../../kit/lists/paged-list';
import { removeRow, updateRow } from '../../../kit/lists/row-changes';
import type { SortOption } from '../../../kit/lists/sort/sort-option';
import { VlmListFrame } from '../../../kit/lists/vlm-list-frame';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserService } from '../../../session/preferences/user-service';
import { ContactsHeaderComponent } from '../../header/contacts-header';
import { GroupsService } from '../groups-service';
import { GroupsListComponent } from './groups-list';
import { GroupsTilesComponent } from './groups-tiles';

/**
 * An id can occur twice, as "name" does, so an option is identified by its id and direction
 * together.
 */
const sortItems: SortOption[] = [
  { id: 'name', description: 'Group Name, A–Z', sort: 'asc' },
  { id: 'name', description: 'Group Name, Z–A', sort: 'desc' },
  { id: 'lastMessageSentUTC', description: 'Last Contacted, most recent', sort: 'desc' },
  { id: 'lastEditedUTC', description: 'Last Edited, most recent', sort: 'desc' },
  { id: 'dateCreatedUTC', description: 'Created On, most recent', sort: 'desc' },
];

const views: Choice<boolean>[] = [
  { value: false, name: 'All Groups' },
  { value: true, name: 'Keywords Only' },
];

const layouts: Choice<boolean>[] = [
  { value: false, name: 'Table', icon: 'fas fa-list' },
  { value: true, name: 'Tiles', icon: 'fas fa-table-cells-large' },
];

/** The groups of the current dashboard. */
@Component({
  selector: 'vlm-groups-page',
  imports: [
    ContactsHeaderComponent,
    GroupsListComponent,
    GroupsTilesComponent,
    VlmButton2,
    VlmChoiceBar,
    VlmListFrame,
    VlmPageLink,
  ],
  templateUrl: './groups-page.html',
  styles: `
    span {
      color: var(--text-muted);
      font-size: var(--text-sm);

      @media (width <= 1024px) {
        display: none;
      }
    }

    @media (width <= 768px) {
      .groups-page__layouts {
        display: none;
      }
    }
  `,
})
export class GroupsPageComponent {
  protected readonly groupsService = inject(GroupsService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly userService = inject(UserService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly sortItems = sortItems;
  protected readonly pageSizes = [25, 50, 100];
  protected readonly views = views;
  protected readonly layouts = layouts;
  protected readonly isKeywordOnly = signal(false);
  /**
   * Not among the settings that are stored, so a newly created page starts with the table.
   */
  protected readonly isTileMode = signal(false);
  private readonly locationId = computed(() => this.permissionsService.pageLocationId);

  /**
   * Turns true once, at the end of restoreState, and gates the list's owner below.
   */
  private readonly isStateKnown = signal(false);
  protected readonly list = pagedList({
    owner: () => (this.isStateKnown() ? this.locationId() : undefined),
    filter: this.isKeywordOnly,
    // Storing the settings is not awaited, so the rows don't wait for it. With 50 rows a page and
    // the filter on, it stores { size: 50, isKeywordOnly: true } and asks for (1, 0, 50, '', true,
    // 'name', 'asc') at location 1.
    load: (locationId, { search, page, pageSize, field, sort }, isKeywordOnly) => {
      void this.userService.updateGroupsState({ size: pageSize, isKeywordOnly });
      return this.lookupApiService.getContactGroups(locationId, page, pageSize, search, isKeywordOnly, field, sort);
    },
    start: { field: 'name', sort: 'asc', pageSize: 25 },
    failure: 'There was error loading groups.',
  });

  constructor() {
    // Where a new group belongs depends on sorting, filter and page, so the list is loaded again;
    // an edit or a deletion is applied to the row by its id.
    this.subscriptions['added'] = this.groupsService.subscribeGroupAdded(() => this.list.reload());
    this.subscriptions['edited'] = this.groupsService.subscribeGroupEdited((changes) =>
      updateRow(this.list, changes.id, changes),
    );
    this.subscriptions['deleted'] = this.groupsService.subscribeGroupDeleted((id) => removeRow(this.list, id));
    void this.restoreState();
  }

  /**
   * Does nothing without a location. The list isn't touched here: the notice of an added group
   * reloads it.
   */
  protected addGroup(): void {
    const locationId = this.locationId();
    if (locationId) void this.groupsService.addGroup(locationId);
  }

  private async restoreState(): Promise<void> {
    const { size, isKeywordOnly = false } = await this.userService.getGroupsState();
    this.isKeywordOnly.set(isKeywordOnly);
    // A missing size or 0 keeps the 25 rows that the list starts with.
    if (size) this.list.ask({ pageSize: size });
    // Must come last: a load before this point would run with 25 rows and no filter, and would
    // write those over the stored settings.
    this.isStateKnown.set(true);
  }
}
