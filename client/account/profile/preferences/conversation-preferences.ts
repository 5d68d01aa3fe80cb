/*
 * Lets a user pick one of their dashboards and edit the contact tags by which its queue is
 * filtered, beside the fixed lists of views and sort orders. The chosen dashboard drives the rest:
 * it loads the tags on offer and picks the matching entry from the stored preferences. A toggled
 * tag is not kept here; the new list goes to the profile service, and the section shows whatever
 * that service's preferences then hold.
 */
import { Component, computed, inject, linkedSignal, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmTagToggle } from '../../../kit/displays/vlm-tag-toggle';
import { VlmMdDropdown } from '../../../kit/inputs/dropdowns/vlm-md-dropdown';
import { VlmRadioButton } from '../../../kit/inputs/switches/vlm-radio-button';
import { VlmSwitcher3 } from '../../../kit/inputs/switches/vlm-switcher3';
import { VlmPopperTooltip } from '../../../kit/popups/vlm-popper-tooltip';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { UserProfileService } from '../user-profile-service';

/** The section in which users choose how their queue opens. */
@Component({
  selector: 'vlm-conversations',
  imports: [
    FormsModule,
    VlmContentSpinner,
    VlmMdDropdown,
    VlmLoadFailed,
    VlmPopperTooltip,
    VlmRadioButton,
    VlmSwitcher3,
    VlmTagToggle,
  ],
  templateUrl: './conversation-preferences.html',
  styleUrl: '../profile-section.scss',
  styles: `
    .tags {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      min-height: var(--control);
    }

    .switch {
      display: flex;
      align-items: center;
      gap: var(--space-2);
    }
  `,
})
export class ConversationPreferences {
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  protected readonly profileService = inject(UserProfileService);

  protected readonly views = [
    { id: 'CLASSIC', name: 'Classic' },
    { id: 'CONDENSED', name: 'Condensed' },
    { id: 'COMBINED', name: 'Combined' },
  ];
  protected readonly orders = [
    { id: 2, name: 'Latest message received first' },
    { id: 1, name: 'Latest message first' },
  ];

  protected readonly dashboards = computed(() => this.permissionsService.permissions?.phoneNumbers ?? []);
  /** At first the current dashboard. Later ones do not change the choice. */
  protected readonly selectedId = linkedSignal<LocationId | undefined, LocationId | undefined>({
    source: () => this.permissionsService.currentLocationId,
    // With 7 as the first current dashboard, a later 9 leaves 7 in place, because the earlier
    // value wins. Only while nothing has been chosen, as before the permissions are there, does
    // the current one get in.
    computation: (current, before) => before?.value ?? current,
  });
  protected readonly selected = computed(() => this.permissionsService.getLocationById(this.selectedId()));
  /**
   * An undefined id keeps the resource idle, so the loader runs only with a real dashboard, and
   * again whenever another is chosen.
   */
  protected readonly tags = resource({
    params: this.selectedId,
    loader: ({ params: locationId }) => this.lookupApiService.getContactTags(locationId),
  });
  /**
   * A dashboard without an entry of its own counts as having no tags chosen, as do preferences
   * that have not loaded.
   */
  protected readonly chosenTags = computed(() => {
    const locations = this.profileService.preferences()?.locationUserPreferences ?? [];
    return locations.find(({ locationId }) => locationId === this.selectedId())?.contactTagIds ?? [];
  });

  protected toggleTag(id: number): void {
    const locationId = this.selectedId();
    if (locationId === undefined) return;
    const chosen = this.chosenTags();
    // The whole list is saved, not the difference: from [3, 5], toggling 5 gives [3] and toggling
    // 8 gives [3, 5, 8]. Both branches build a new array, so the stored one is not altered.
    const tagIds = chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id];
    this.profileService.saveQueueFilterPreferences(locationId, tagIds);
  }
}
