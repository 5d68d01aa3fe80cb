/*
 * Puts the area's title and tabs above a contacts page, adds an import button for managers, and
 * places the page's own content after it. The page says which tab is selected, while the tabs
 * themselves come from the permitted links of the contacts area.
 */
import { Component, computed, inject, input } from '@angular/core';
import { linksOf } from '../../core/navigation/page-links';
import type { PageKey } from '../../core/navigation/pages';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmAreaHeader } from '../../kit/displays/vlm-area-header';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { permittedLinks } from '../../session/permissions/permitted-links';
import { ContactsImportService } from '../import/contacts-import-service';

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
  readonly selected = input.required<PageKey<'contacts'>>();

  private readonly permissionsService = inject(PermissionsService);
  /**
   * The button starts an import without a group, so the dialog opens with none given.
   */
  protected readonly contactsImportService = inject(ContactsImportService);
  /**
   * Just decides whether the button shows; startImport checks the permission again before it opens
   * the dialog.
   */
  protected readonly isManager = computed(() => this.permissionsService.isManagerOf());
  protected readonly tabs = permittedLinks(linksOf('contacts'));
}
