/*
 * Holds the filter state of the strip above the queue and turns clicks into outputs for the page
 * or into navigation. The filter is one record shared with the page and the selector: it is edited
 * in place, set again on the signal to trigger a redraw, and then emitted. Contact tags load per
 * location in the background and feed the selector, which opens in a popup or, on phones, in a
 * dialog. Both ways end in the same apply step.
 */
import { Component, computed, inject, input, linkedSignal, output, resource, signal, viewChild } from '@angular/core';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { VlmOneStop } from '../../core/dom/vlm-one-stop';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { NavigationService } from '../../core/navigation/navigation-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmPopper } from '../../kit/popups/vlm-popper';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { QueueFilterSelectorComponent } from '../filter/queue-filter-selector';
import { QueueFilterSelectorDialogComponent } from '../filter/queue-filter-selector-dialog';
import type { QueueFilter } from '../queue-filter';

/** The strip above the queue: its tabs, reloading, and what it lists. */
@Component({
  selector: 'vlm-queue-header',
  imports: [QueueFilterSelectorComponent, VlmOneStop, VlmPopper],
  templateUrl: './queue-header.html',
  styleUrl: './queue-header.scss',
})
export class QueueHeaderComponent {
  readonly selected = input.required<'queue' | 'queue-search' | 'thread' | 'scheduled-messages'>();
  readonly filter = input<QueueFilter>();
  readonly onReload = output();
  readonly onFilter = output<QueueFilter>();
  readonly onResetAdvancedSearch = output();
  readonly onBottomExpanded = output<boolean>();

  protected readonly isQueue = computed(() => this.selected() === 'queue' || this.selected() === 'queue-search');
  /**
   * The check comes first because reading the value of a failed resource throws. While loading or
   * after an error the list is simply empty.
   */
  protected readonly tags = computed(() => (this.loadedTags.hasValue() ? this.loadedTags.value() : []));
  protected readonly bottomExpanded = signal(false);
  protected readonly filterSelectorOpened = signal(false);
  /** The record is changed in place, so that setting it anew has to count as a change. */
  protected readonly currentFilter = linkedSignal(this.filter, { equal: () => false });

  private readonly dialogService = inject(DialogService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  /**
   * A change of the location id starts a new load and discards one still running, so a late answer
   * cannot replace the tags of the current location.
   */
  private readonly loadedTags = resource({
    params: () => this.permissionsService.currentLocationId,
    loader: async ({ params: locationId }) => {
      // Puts the request off until the browser is idle, as the tags are not needed for the first
      // drawing.
      await whenIdle();
      return this.lookupApiService.getContactTags(locationId);
    },
  });
  private readonly popper = viewChild(VlmPopper);

  // Neither is computed: the page changes the record, too.
  protected get isFiltered(): boolean {
    return !!this.currentFilter()?.tagIds.length;
  }

  /** So many things keep conversations out of the list. */
  protected get filterCount(): number {
    // With tagIds [2, 99] and showOnlyUnresolved set this gives 3. A search text is not counted,
    // and without a filter the result is 0.
    const { tagIds, showOnlyUnresolved } = this.currentFilter() ?? {};
    return (tagIds?.length ?? 0) + (showOnlyUnresolved ? 1 : 0);
  }

  protected get isFilteredSearch(): boolean {
    return !!this.currentFilter()?.search;
  }

  protected reload(): void {
    this.onReload.emit();
  }

  protected applyFilter(filter: QueueFilter): void {
    this.closeFilter();
    // Usually this is the same object as before; the signal still notifies, since its equality
    // check always says no.
    this.currentFilter.set(filter);
    this.onFilter.emit(filter);
  }

  protected closeFilter(): void {
    this.popper()?.hide();
  }

  protected toggleFilterSelector(isOpened: boolean): void {
    this.filterSelectorOpened.set(isOpened);
  }

  protected async mobileFilter(): Promise<void> {
    const data = { filter: this.currentFilter(), allTags: this.tags() };
    const filter = await this.dialogService.ask(QueueFilterSelectorDialogComponent, data);
    // A dialog closed without applying answers nothing, and then neither the signal nor the page
    // hears of it.
    if (filter) this.applyFilter(filter);
  }

  protected toggleBottom(): void {
    this.bottomExpanded.update((isExpanded) => !isExpanded);
    this.onBottomExpanded.emit(this.bottomExpanded());
  }

  /**
   * Lifts the tags and the restriction to unresolved conversations, but leaves the search text and
   * messageFilterId as they are.
   */
  protected showAll(): void {
    const filter = this.currentFilter();
    if (!filter) return;
    filter.tagIds = [];
    filter.showOnlyUnresolved = false;
    this.currentFilter.set(filter);
    this.onFilter.emit(filter);
  }

  /** Leads back to all conversations. */
  protected viewQueue(): void {
    const filter = this.currentFilter();
    // Emits the filter only when tags or a search were set, which spares the page a needless
    // reload. The restriction to unresolved conversations stays in force.
    if (filter && (this.isFiltered || this.isFilteredSearch)) {
      filter.tagIds = [];
      filter.search = null;
      this.applyFilter(filter);
    }
    // Sent in any case, as an advanced search may be open even when the filter itself has nothing
    // to clear.
    this.onResetAdvancedSearch.emit();
    this.navigationService.navigateToQueue();
  }

  protected viewScheduledMessages(): void {
    this.navigationService.navigateToScheduledMessages();
  }
}
