import { Component, computed, inject, input } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import type { AreaTab } from '../../kit/displays/vlm-area-header';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ContactsImportService } from '../import/contacts-import-service';

const forEverybody: AreaTab[] = [{ key: 'contacts', name: 'All Contacts', link: '/app/contacts' }];
const forManagers: AreaTab[] = [
  { key: 'groups', name: 'Groups', link: '/app/contacts/groups' },
  { key: 'contacts-tags', name: 'Contact Tags', link: '/app/contacts/tags' },
  { key: 'custom-fields', name: 'Custom Fields', link: '/app/contacts/custom-fields' },
  { key: 'export-history', name: 'Export History', link: '/app/contacts/export-history' },
  { key: 'import-history', name: 'Import History', link: '/app/contacts/import-history' },
];

/** The head of every page of the contacts area; what else a page offers stands between its tags. */
@Component({
  selector: 'vlm-contacts-header',
  imports: [VlmAreaHeader, VlmButton2],
  template: `
    <vlm-area-header name="Contacts" [tabs]="tabs()" [selected]="selected()">
      @if (isManager()) {
        <vlm-button2
          class="vlm-outline vlm-icon-on-phone"
          leftIcon="fas fa-file-import"
          (onClick)="contactsImportService.startImport()"
          >Import</vlm-button2
        >
      }
      <ng-content />
    </vlm-area-header>
  `,
})
export class ContactsHeaderComponent {
  /** The key of the page's tab. */
  readonly selected = input.required<string>();

  private readonly permissionsService = inject(PermissionsService);
  protected readonly contactsImportService = inject(ContactsImportService);
  protected readonly isManager = computed(() => this.permissionsService.isManagerOf());
  protected readonly tabs = computed(() => (this.isManager() ? [...forEverybody, ...forManagers] : forEverybody));
}
