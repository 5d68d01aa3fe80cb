import { Component, computed, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmSelectAll } from '../../../kit/lists/vlm-select-all';

const sections = [
  {
    name: 'Contact Details',
    options: [
      // Every file has the numbers.
      { name: 'Phone' },
      { id: 'FirstName', name: 'First Name' },
      { id: 'LastName', name: 'Last Name' },
      { id: 'DisplayName', name: 'Display Name' },
      { id: 'GroupMemberships', name: 'Group Memberships' },
      { id: 'ContactTags', name: 'Contact Tags' },
      { id: 'CustomFields', name: 'Custom Fields' },
      { id: 'Notes', name: 'Notes' },
    ],
  },
  {
    name: 'Conversation History',
    options: [
      { id: 'FirstContacted', name: 'First Contacted' },
      { id: 'LastMessageSent', name: 'Last Message Sent' },
      { id: 'LastMessageReceived', name: 'Last Message Received' },
      { id: 'TotalSent', name: 'Total Sent' },
      { id: 'TotalReceived', name: 'Total Received' },
    ],
  },
  {
    name: 'Status',
    options: [
      { id: 'Suppressed', name: 'Suppressed' },
      { id: 'Archived', name: 'Archived' },
      { id: 'Blocked', name: 'Blocked' },
      { id: 'OptOutDate', name: 'Opt Out' },
    ],
  },
];
const all = sections.flatMap(({ options }) => options.flatMap(({ id }) => id ?? []));
const uncheckedAtFirst = ['GroupMemberships', 'ContactTags', 'CustomFields', 'Notes'];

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
            @for (option of section.options; track option) {
              <vlm-checkbox
                [caption]="option.name"
                [disabled]="!option.id"
                [ngModel]="!option.id || checked().includes(option.id)"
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
export class ContactsExportOptionsDialogComponent extends DialogBase<undefined, string[]> {
  protected readonly sections = sections;
  protected readonly checked = signal<readonly string[]>(all.filter((id) => !uncheckedAtFirst.includes(id)));
  protected readonly isPartial = computed(() => this.checked().length < all.length);

  protected selectAllChanged(): void {
    this.checked.set(this.isPartial() ? all : []);
  }

  protected toggleOption(id: string | undefined): void {
    this.checked.update((checked) => all.filter((each) => checked.includes(each) !== (each === id)));
  }

  protected submit(): void {
    this.answer([...this.checked()]);
  }
}
