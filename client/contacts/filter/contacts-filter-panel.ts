/*
 * Holds a draft of the filter that the toggles change, and emits it when the user applies or
 * resets. The draft follows the filter given from outside, and the sets of chosen ids and the flag
 * for changes are computed from it. The toggling rules come from the filter's own functions, so
 * this class only replaces the draft by their results.
 */
import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmTagToggle } from '../../kit/displays/vlm-tag-toggle';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import type { StatusFilter } from './contacts-filter';
import { ContactsFilter, statusFilters, toggleEntry, toggleStatus } from './contacts-filter';

/** Edits a copy of a list's filter; the list hears of it when it is applied or reset. */
@Component({
  selector: 'vlm-contacts-filter',
  imports: [FormsModule, VlmButton2, VlmCheckbox, VlmTagToggle],
  templateUrl: './contacts-filter-panel.html',
  styleUrl: './contacts-filter-panel.scss',
})
export class ContactsFilterComponent {
  readonly filter = input.required<ContactsFilter>();
  /** All groups and tags of the dashboard. */
  readonly groups = input<readonly ContactGroup[]>([]);
  readonly tags = input<readonly ContactTag[]>([]);
  /** The list is already that of one group. */
  readonly hideGroups = input(false);
  readonly filterChanged = output<ContactsFilter>();

  protected readonly statuses = statusFilters;
  /**
   * Writable, but set back to the input whenever a new filter arrives, which drops edits not yet
   * applied. Until the first edit it is the very object of the list, so edits must replace it and
   * never change it in place.
   */
  protected readonly draft = linkedSignal(() => this.filter());
  /**
   * Compares text, so order counts: with tags 1 and 2, taking 1 away and adding it again gives 2,
   * 1, which is a change.
   */
  protected readonly hasChanges = computed(() => JSON.stringify(this.draft()) !== JSON.stringify(this.filter()));
  /**
   * Sorting works in place, so a copy is sorted and the input's array stays as it was.
   */
  protected readonly sortedGroups = computed(() =>
    [...this.groups()].sort((a, b) => a.name.toLowerCase().localeCompare(b.name.toLowerCase(), 'en')),
  );
  protected readonly groupIds = computed(() => new Set(this.draft().groupMembership.map(({ id }) => id)));
  protected readonly tagIds = computed(() => new Set(this.draft().tags.map(({ id }) => id)));
  protected readonly isStatusExpanded = signal(true);
  protected readonly isGroupsExpanded = signal(false);
  protected readonly isTagsExpanded = signal(false);

  /** Drops what has not been applied. */
  recalc(): void {
    this.draft.set(this.filter());
  }

  protected toggleStatusFilter(key: StatusFilter): void {
    this.draft.update((filter) => toggleStatus(filter, key));
  }

  protected toggleGroupFilter({ id, name }: ContactGroup): void {
    // Only id and name enter the filter, so the group's other fields play no part in the
    // comparison for changes.
    this.draft.update((filter) => ({
      ...filter,
      groupMembership: toggleEntry(filter.groupMembership, { id, name }),
    }));
  }

  protected toggleTagFilter(tag: ContactTag): void {
    this.draft.update((filter) => ({ ...filter, tags: toggleEntry(filter.tags, tag) }));
  }

  protected resetFilter(): void {
    // Where the groups are hidden, the list's own group must survive a reset, or the list would
    // lose its limit to that group. It is taken from the applied filter, not the draft.
    const groupMembership = this.hideGroups() ? this.filter().groupMembership : [];
    this.draft.set({ ...new ContactsFilter(), groupMembership });
    // A reset takes effect at once, without a separate apply.
    this.onFilterChanged();
  }

  protected onFilterChanged(): void {
    this.filterChanged.emit(this.draft());
  }
}
