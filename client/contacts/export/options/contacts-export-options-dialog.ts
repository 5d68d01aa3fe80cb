/*
 * Lets the user choose the optional columns of an export and answers with their ids. One table of
 * columns is the source of the sections, the checkboxes and the order of the answer. The checked
 * ids live in a signal that each click replaces with a new selection in table order, and the
 * select-all box derives its look from it. Submitting hands over a copy of that selection, which
 * may be empty.
 */
import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmSelectAll } from '../../../kit/lists/vlm-select-all';
import type { ContactColumn } from '../../contact-column';

/**
 * The order here is the order of the sections on screen; the first one also gets the fixed Phone
 * box, whatever its name.
 */
const sectionNames = ['Contact Details', 'Conversation History', 'Status'] as const;
/**
 * The Record type makes the compiler demand an entry for each ContactColumn. The order of the keys
 * is the order of the checkboxes and of the answer, so moving an entry changes both.
 */
const columns: Record<ContactColumn, [section: (typeof sectionNames)[number], name: string]> = {
  FirstName: ['Contact Details', 'First Name'],
  LastName: ['Contact Details', 'Last Name'],
  DisplayName: ['Contact Details', 'Display Name'],
  GroupMemberships: ['Contact Details', 'Group Memberships'],
  ContactTags: ['Contact Details', 'Contact Tags'],
  CustomFields: ['Contact Details', 'Custom Fields'],
  Notes: ['Contact Details', 'Notes'],
  FirstContacted: ['Conversation History', 'First Contacted'],
  LastMessageSent: ['Conversation History', 'Last Message Sent'],
  LastMessageReceived: ['Conversation History', 'Last Message Received'],
  TotalSent: ['Conversation History', 'Total Sent'],
  TotalReceived: ['Conversation History', 'Total Received'],
  Suppressed: ['Status', 'Suppressed'],
  Archived: ['Status', 'Archived'],
  Blocked: ['Status', 'Blocked'],
  OptOutDate: ['Status', 'Opt Out'],
};
/**
 * Object.keys is typed as string[], hence the cast. The array is shared by all openings of the
 * dialog and must not be changed in place.
 */
const all = Object.keys(columns) as ContactColumn[];
/**
 * Groups the ids by the first part of their entry: the section 'Status' gets Suppressed, Archived,
 * Blocked and OptOutDate, the last under the name 'Opt Out'.
 */
const sections = sectionNames.map((name) => ({
  name,
  options: all.filter((id) => columns[id][0] === name).map((id) => ({ id, name: columns[id][1] })),
}));
/**
 * These 4 of the 16 columns start unchecked, so a new dialog has 12 checked.
 */
const uncheckedAtFirst: ContactColumn[] = ['GroupMemberships', 'ContactTags', 'CustomFields', 'Notes'];

/** Asks which columns an export has besides the numbers. */
@Component({
  selector: 'vlm-contacts-export-options-dialog',
  imports: [FormsModule, VlmCheckbox, VlmSelectAll, dialogParts],
  template: `
    <vlm-dialog3-header header="Select Export Options" />
    <vlm-dialog3-body>
      <p>All contacts that the list’s search and filter let through are exported, whether they are selected or not.</p>
      <vlm-select-all
        caption="Select All"
        [showDropdown]="false"
        [isPartial]="isPartial()"
        [ngModel]="!isPartial()"
        (onToggle)="selectAllChanged()"
      />
      @for (section of sections; track section) {
        <details open>
          <summary>{{ section.name }}</summary>
          <div class="options">
            @if ($first) {
              <!-- Every file has the numbers. -->
              <vlm-checkbox caption="Phone" [disabled]="true" [ngModel]="true" />
            }
            @for (option of section.options; track option) {
              <vlm-checkbox
                [caption]="option.name"
                [ngModel]="checked().includes(option.id)"
                (ngModelChange)="toggleOption(option.id)"
              />
            }
          </div>
        </details>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Export" (onSumbit)="submit()" />
  `,
  styles: `
    p {
      margin-bottom: var(--space-3);
      color: var(--text-muted);
    }

    vlm-select-all {
      font-weight: 700;
    }

    details {
      margin-top: var(--space-3);
      padding-top: var(--space-3);
      border-top: 1px solid var(--line);
    }

    summary {
      font-weight: 700;
      cursor: pointer;
    }

    .options {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(200px, 1fr));
      padding-top: var(--space-2);
    }
  `,
})
export class ContactsExportOptionsDialogComponent extends DialogBase<undefined, ContactColumn[]> {
  protected readonly sections = sections;
  protected readonly checked = signal<readonly ContactColumn[]>(all.filter((id) => !uncheckedAtFirst.includes(id)));
  /**
   * True also when nothing is checked, as 0 is less than 16, so the box then offers to select
   * everything.
   */
  protected readonly isPartial = computed(() => this.checked().length < all.length);

  protected selectAllChanged(): void {
    // With 12 of 16 checked all become checked; with 16 of 16 none stay.
    this.checked.set(this.isPartial() ? all : []);
  }

  protected toggleOption(id: ContactColumn): void {
    // Keeps an id when exactly one holds: it was checked, or it is the clicked one. With FirstName
    // and Notes checked, a click on LastName gives FirstName, LastName, Notes; a second click
    // takes LastName out again. Filtering the full list keeps the table's order however the user
    // clicks.
    this.checked.update((checked) => all.filter((each) => checked.includes(each) !== (each === id)));
  }

  protected submit(): void {
    // The signal may hold the shared list of all columns itself, so a copy is handed out, which
    // the receiver can change without harm to later dialogs.
    this.answer([...this.checked()]);
  }
}
