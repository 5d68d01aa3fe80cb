/*
 * Lists the contact's groups page by page and lets the user leave or join some. The contact model
 * is the single source: totals, the visible rows and the ids given to the picker are all computed
 * from it, so changing its groups updates everything at once. Changes stay in the model until the
 * parent saves them. The groups on offer are loaded by the picker menu through getGroups.
 */
import { Component, computed, inject, input, model, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { lastPage, rowsOn } from '../../kit/lists/paged-list';
import { pageSizeOption } from '../../kit/lists/paging/page-size-option';
import { VlmMobilePagination } from '../../kit/lists/paging/vlm-mobile-pagination';
import { ContactGroupSelectorComponent } from '../pickers/contact-group-selector';
import { PickerMenu } from '../pickers/picker-menu';

/**
 * The template shows the pager above 25 groups or above the chosen size. With 20 groups it is
 * hidden at 25 rows a page but stays at 10, where it is still needed.
 */
const pageSizes = [10, 25, 50].map(pageSizeOption);

/** The groups of the contact in the form, and a menu with those that it could join. */
@Component({
  selector: 'vlm-contact-edit-groups',
  imports: [ContactGroupSelectorComponent, FormsModule, PickerMenu, VlmMobilePagination],
  template: `
    @if (totalItems() > 25 || totalItems() > itemsPerPage()) {
      <vlm-mobile-pagination
        [total]="totalItems()"
        [pageSizes]="pageSizes"
        [pageSize]="itemsPerPage()"
        [ngModel]="currentPage()"
        (ngModelChange)="askedPage.set($event)"
        (pageSizeChange)="pageSizeChanged($event)"
      />
    }
    <ul>
      @for (group of pagedGroups(); track group.id) {
        <li class="vlm-entry">
          {{ group.name }}
          <button type="button" [title]="'Remove from ' + group.name" (click)="removeGroup(group)">
            <i class="far fa-xmark" aria-hidden="true"></i>
          </button>
        </li>
      }
    </ul>
    <vlm-picker-menu caption="Add to Groups" failure="There was error loading groups." [load]="getGroups">
      <ng-template #picker let-all>
        <vlm-contact-group-selector
          [hideHeader]="true"
          [allGroups]="all"
          [existGroupsIds]="existIds()"
          (onAdd)="addGroups($event)"
          (onCancel)="close()"
        />
      </ng-template>
    </vlm-picker-menu>
  `,
  styleUrl: './membership.scss',
})
export class VlmContactEditGroups {
  readonly contact = model.required<ContactDetail>();
  readonly locationId = input.required<LocationId>();

  private readonly lookupApiService = inject(LookupApiService);
  private readonly menu = viewChild.required(PickerMenu);
  protected readonly pageSizes = pageSizes;
  protected readonly itemsPerPage = signal(25);
  /**
   * What the user asked for, which may lie beyond the end; the display uses currentPage. With 26
   * groups and page 2 open, removing one leaves a single page, so the smaller of 2 and 1 is shown.
   */
  protected readonly askedPage = signal(1);
  protected readonly totalItems = computed(() => this.contact().groups.length);
  /** The last one that there is once the groups after it have been removed. */
  protected readonly currentPage = computed(() =>
    Math.min(this.askedPage(), lastPage(this.totalItems(), { pageSize: this.itemsPerPage() })),
  );
  /**
   * Built on the limited page, not the asked one, so removing the last row of the last page does
   * not leave an empty list.
   */
  protected readonly pagedGroups = computed(() =>
    rowsOn({ page: this.currentPage(), pageSize: this.itemsPerPage() }, this.contact().groups),
  );
  /**
   * Tells the picker which groups the contact is in, including those added but not saved yet.
   */
  protected readonly existIds = computed(() => this.contact().groups.map(({ id }) => id));
  /**
   * An arrow function, because the template hands it over as a value and it must keep its this. It
   * reads the location when called, so it asks for the one set at that time.
   */
  protected readonly getGroups = async () => (await this.lookupApiService.getContactGroups(this.locationId())).data;

  pageSizeChanged(size: number): void {
    this.itemsPerPage.set(size);
    // Page numbers mean other rows under another size, so paging starts over.
    this.askedPage.set(1);
  }

  addGroups(chosen: readonly ContactGroup[]): void {
    // Reduces the chosen groups to id and name, leaving out whatever else the lookup records
    // carry.
    const added = chosen.map(({ id, name }) => ({ id, name }));
    // New groups go to the end in the order chosen; the old array is not modified.
    this.contact.update((contact) => contact.with({ groups: [...contact.groups, ...added] }));
    this.close();
  }

  /**
   * Matches by id, so an id that the contact does not have leaves its groups as they are.
   */
  removeGroup({ id }: { id: number }): void {
    this.contact.update((contact) => contact.with({ groups: contact.groups.filter((group) => group.id !== id) }));
  }

  close(): void {
    this.menu().close();
  }
}
