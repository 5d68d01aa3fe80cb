import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmCheckboxToggle } from '../../kit/inputs/behaviour/vlm-checkbox-toggle';
import { ValueAccessorBase } from '../../kit/inputs/control/value-accessor-base';
import { VlmSelectAll } from '../../kit/lists/vlm-select-all';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { moveThrough } from '../../kit/popups/menu-keys';
import type { Location } from '../permissions/permissions';
import { PermissionsService } from '../permissions/permissions-service';

function holds(text: string | null, part: string): boolean {
  return (text ?? '').toUpperCase().includes(part.toUpperCase());
}

/** Lets the user choose some of the own dashboards. The value is the list of their ids. */
@Component({
  selector: 'vlm-dashboards-selector',
  imports: [FormsModule, VlmCheckbox, VlmCheckboxToggle, VlmSelectAll],
  templateUrl: './vlm-dashboards-selector.html',
  styleUrl: './vlm-dashboards-selector.scss',
})
export class VlmDashboardsSelector extends ValueAccessorBase<LocationId[] | null> {
  /** The current dashboard cannot be unticked. */
  readonly currentDashboardRequred = input(false, { transform: booleanAttribute });

  protected readonly nameFilter = signal('');
  private readonly permissionsService = inject(PermissionsService);
  protected readonly dashboards = computed(() => this.permissionsService.permissions?.phoneNumbers ?? []);
  /** What the filter leaves. It hides rows, but they stay selected. */
  protected readonly sortedDashboards = computed(() =>
    this.dashboards().filter((dashboard) => this.matches(dashboard)),
  );
  protected readonly isSelectAll = computed(
    () => this.dashboards().length > 0 && this.dashboards().every(({ id }) => this.isSelected(id)),
  );
  protected readonly isPartial = computed(() => {
    const count = this.innerValue?.length;
    return !!count && this.dashboards().length > 0 && count !== this.dashboards().length;
  });

  override writeValue(value: LocationId[] | null): void {
    const id = this.currentDashboardRequred() ? this.permissionsService.currentLocationId : undefined;
    // Into the screen's own list, which is then saved with it.
    if (value && id !== undefined && !value.includes(id)) value.unshift(id);
    super.writeValue(value);
  }

  toggleDashboard(id: LocationId, isSelected: boolean): void {
    this.select((dashboard) => (dashboard.id === id ? isSelected : this.isSelected(dashboard.id)));
  }

  /** Hidden rows and the current dashboard are no exceptions. */
  selectAllChanged(isSelected: boolean): void {
    this.select(() => isSelected);
  }

  /** Shows the dashboards whose name or number holds the text. */
  filter(text: string): void {
    this.nameFilter.set(text);
  }

  /** Tab may lead on to the next step of a screen. */
  protected moveThroughRows(event: KeyboardEvent): void {
    // The menu over the rows has used the key, or it moves the caret of the search.
    if (event.defaultPrevented || !event.key.startsWith('Arrow')) return;
    const rows = (event.currentTarget as Element).querySelectorAll<HTMLElement>('input, [role="checkbox"][tabindex]');
    moveThrough(rows, event);
  }

  protected isSelected(id: LocationId): boolean {
    return !!this.innerValue?.includes(id);
  }

  protected isRequired(id: LocationId): boolean {
    return this.currentDashboardRequred() && id === this.permissionsService.currentLocationId;
  }

  private select(isChosen: (dashboard: Location) => boolean): void {
    this.innerValue = this.dashboards()
      .filter(isChosen)
      .map(({ id }) => id);
    this.valueChanged();
  }

  private matches({ description, formattedPhoneNumber, phoneNumber }: Location): boolean {
    const filter = this.nameFilter();
    const digits = filter.replaceAll('-', '');
    return (
      holds(description, filter) ||
      holds(formattedPhoneNumber?.replaceAll('-', ''), digits) ||
      holds(phoneNumber, digits)
    );
  }
}
