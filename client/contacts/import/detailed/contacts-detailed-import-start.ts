/*
 * Offers a file picker and a checkbox for the heading row, and uploads the chosen file at once.
 * The upload runs through importUpload, which is given the import's request and the step that maps
 * the columns, and which supplies the location for the call.
 */
import { Component, inject, model, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmCheckbox } from '../../../kit/inputs/switches/vlm-checkbox';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import { ContactsImportApiService } from '../api/contacts-import-api-service';
import type { ContactsImportRequest } from '../contacts-import-request';
import { sheetTypes } from '../contacts-import-request';
import { importUpload } from '../wizard/import-upload';

/** Takes a file whose columns tell more of contacts than their numbers. */
@Component({
  selector: 'vlm-contacts-detailed-import-start',
  imports: [FormsModule, VlmCheckbox, VlmFileLoader, dialogParts],
  template: `
    <vlm-dialog3-body>
      <p>
        Upload a .csv, .xlsx, or .txt file with one contact in each row. One column holds the phone numbers; you choose
        next what the others are.
      </p>
      <vlm-checkbox caption="The first row holds the column headings" [(ngModel)]="containsHeaders" />
      <vlm-file-loader
        [onlyOneFile]="true"
        [acceptedTypes]="types"
        [loading]="uploading.busy()"
        (onUpload)="onUpload($event.file)"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer />
  `,
  styles: `
    :host {
      display: contents;
    }

    vlm-checkbox {
      display: block;
      margin-block: var(--space-4);
    }
  `,
})
export class ContactsDetailedImportStartComponent {
  readonly request = model.required<ContactsImportRequest>();

  private readonly api = inject(ContactsImportApiService);
  /**
   * Needs the request declared above it, since fields are initialised in order. Its busy state
   * drives the picker's loading display.
   */
  protected readonly uploading = importUpload(this.request, 'action:detailed-import-map');
  protected readonly types = sheetTypes;
  /**
   * Read when a file is handed over, so ticking the box afterwards doesn't affect an upload
   * already sent. It has to be set before the file is chosen.
   */
  protected readonly containsHeaders = signal(false);

  protected onUpload(file: File): Promise<void> {
    return this.uploading.store((locationId) =>
      this.api.storeDetailedImportData(locationId, file, this.containsHeaders()),
    );
  }
}
