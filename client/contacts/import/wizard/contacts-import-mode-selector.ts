/*
 * Offers the two kinds of import as buttons and tells the wizard service which was pressed.
 * Nothing is stored here and no output is emitted: the wizard shows its steps by the service's
 * step, so the action alone leads on.
 */
import { Component, inject } from '@angular/core';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';

/** Asks which of the two kinds of import it shall be. */
@Component({
  selector: 'vlm-contacts-import-mode-selector',
  imports: [dialogParts],
  template: `
    <vlm-dialog3-body>
      <div class="kinds">
        <button type="button" cdkFocusInitial (click)="quickImport()">
          <i class="fas fa-bolt" aria-hidden="true"></i>
          <b>Quick Import</b>
          Add phone numbers from a file, or paste them.
        </button>
        <button type="button" (click)="detailedImport()">
          <i class="fas fa-table-columns" aria-hidden="true"></i>
          <b>Detailed Import</b>
          Add names and custom fields, too, from the columns of a file.
        </button>
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-footer />
  `,
  styleUrl: './contacts-import-mode-selector.scss',
})
export class ContactsImportModeSelectorComponent {
  private readonly contactsImportWizardService = inject(ContactsImportWizardService);

  /**
   * On a mobile screen the wizard begins at the quick import itself, without this choice.
   */
  protected quickImport(): void {
    this.contactsImportWizardService.notifyWizardState('action:quick-import-start');
  }

  /**
   * Leads to the longer way, in which the columns of the file are mapped to fields before the
   * import is performed.
   */
  protected detailedImport(): void {
    this.contactsImportWizardService.notifyWizardState('action:detailed-import-start');
  }
}
