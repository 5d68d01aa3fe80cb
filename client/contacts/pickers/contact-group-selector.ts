/*
 * Wraps the shared entry picker for groups: it sorts them by name, draws each as a checkbox and
 * passes the picker's outputs on. The choice itself lives in the picker, which the checkboxes and
 * recalc reach through the view query.
 */
import { Component, computed, input, output, viewChild } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { EntryPicker } from './entry-picker';

/**
 * Ignores case: "alpha" against "Beta" gives 0 - 1 = -1 and comes first. "VIP" and "vip" give 0
 * and keep their given order.
 */
const byName = ({ name: a }: ContactGroup, { name: b }: ContactGroup) =>
  Number(a.toLowerCase() > b.toLowerCase()) - Number(a.toLowerCase() < b.toLowerCase());

/** Picks some of a dashboard's groups. */
@Component({
  selector: 'vlm-contact-group-selector',
  imports: [EntryPicker],
  template: `
    <vlm-entry-picker
      [header]="header() ?? 'Add group membership'"
      emptyText="There are no other groups."
      [all]="sortedGroups()"
      [existIds]="existGroupsIds()"
      [displayAdded]="displayAdded()"
      [hideHeader]="hideHeader()"
      [submitText]="submitText()"
      (onCancel)="onCancel.emit()"
      (onAdd)="onAdd.emit($event)"
    >
      <ng-template let-group let-isAdded="isAdded">
        <button type="button" role="checkbox" [attr.aria-checked]="isAdded" (click)="picker().toggle(group)">
          <i [class]="isAdded ? 'fas fa-square-check' : 'far fa-square'" aria-hidden="true"></i>{{ group.name }}
        </button>
      </ng-template>
    </vlm-entry-picker>
  `,
  styleUrl: './contact-group-selector.scss',
})
export class ContactGroupSelectorComponent {
  readonly allGroups = input<readonly ContactGroup[]>([]);
  readonly existGroupsIds = input<readonly number[]>([]);
  readonly header = input<string>();
  readonly submitText = input<string>();
  /**
   * When set, groups in existGroupsIds are offered too and start out chosen, so onAdd emits them
   * as well unless they are unticked.
   */
  readonly displayAdded = input(false);
  readonly hideHeader = input(false);
  readonly onCancel = output();
  readonly onAdd = output<ContactGroup[]>();

  /**
   * Sorts a copy, since sort would reorder the caller's array.
   */
  protected readonly sortedGroups = computed(() => [...this.allGroups()].sort(byName));
  protected readonly picker = viewChild.required<EntryPicker<ContactGroup>>(EntryPicker);

  /** Begins anew; to be called whenever the picker opens again. */
  recalc(): void {
    this.picker().recalc();
  }
}
