/*
 * Offers the two ways into a quick import, a chosen file or a pasted text, and sends both through
 * the same upload helper. That helper takes the location from the bound request, merges the
 * server's answer back into it and then announces the mapping step to the wizard. This class
 * therefore neither writes the request nor moves the wizard forward itself; it only announces a
 * cancel.
 */
import { Component, inject, input, model, signal } from '@angular/core';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmPasteBox } from '../../../kit/inputs/text/vlm-paste-box';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import { ContactsImportApiService } from '../api/contacts-import-api-service';
import type { ContactsImportRequest } from '../contacts-import-request';
import { sheetTypes } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { ContactsImportHistoryComponent } from '../history/contacts-import-history';
import { importUpload } from './import-upload';

/** Takes phone numbers from a file or a pasted text. */
@Component({
  selector: 'vlm-contacts-quick-import-start',
  imports: [ContactsImportHistoryComponent, VlmFileLoader, VlmPasteBox, dialogParts],
  templateUrl: './contacts-quick-import-start.html',
  styleUrl: './contacts-quick-import-start.scss',
})
export class ContactsQuickImportStartComponent {
  readonly request = model.required<ContactsImportRequest>();
  readonly isMobile = input(false);

  private readonly api = inject(ContactsImportApiService);
  private readonly contactsImportWizardService = inject(ContactsImportWizardService);
  /**
   * Must be made in a field initializer, because importUpload calls inject and so needs an
   * injection context.
   */
  protected readonly uploading = importUpload(this.request, 'action:quick-import-map');
  protected readonly types = sheetTypes;
  protected readonly pasted = signal('');
  protected readonly isHistoryOpen = signal(false);

  protected onUpload(file: File): Promise<void> {
    return this.uploading.store((locationId) => this.api.storeQuickImportData(locationId, file));
  }

  protected async contactsPaste(text: string): Promise<void> {
    // The text is the third argument; the file's place stays undefined.
    await this.uploading.store((locationId) => this.api.storeQuickImportData(locationId, undefined, text));
    // Runs also when store returned early because nothing was stored, as that does not throw.
    this.pasted.set('');
  }

  protected cancel(): void {
    this.contactsImportWizardService.notifyWizardState('action:cancel');
  }
}
