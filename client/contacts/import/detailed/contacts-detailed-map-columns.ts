/*
 * Lets the user pair the columns of an uploaded file with contact fields and turns the pairs into
 * column mappings. The choices live in the request model that the parent shares through two-way
 * binding. A selection writes a field into one column there, and the computed columns then stop
 * offering that field to the others. Confirming reads the same choices, stores the mappings in the
 * request and tells the wizard service to go on to the perform step.
 */
import { Component, computed, inject, model, resource } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../../business/lookups/lookup-api-service';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdown } from '../../../kit/inputs/dropdowns/vlm-dropdown';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import type { ImportedColumn } from '../../contact-column';
import type { ContactsImportRequest, UploadedDetailedImportColumn } from '../contacts-import-request';
import { ContactsImportField, DO_NOT_IMPORT } from '../contacts-import-request';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';

const standardNames: Record<ImportedColumn, string> = {
  Blocked: 'Blocked',
  Archived: 'Archived',
  Suppressed: 'Suppressed',
  OptOutDate: 'Opt out date',
  DisplayName: 'Display Name',
  FirstName: 'First Name',
  LastName: 'Last Name',
};
/**
 * Standard fields have a null id and are known by the column in the second argument. The mapping
 * must therefore go by standardField, as Number(null) would give 0 for an id.
 */
const standardFields = (Object.keys(standardNames) as ImportedColumn[]).map(
  (column) => new ContactsImportField({ id: null, fieldName: standardNames[column] }, column),
);

/** Asks which field of contacts each column of the file fills. */
@Component({
  selector: 'vlm-contacts-detailed-map-columns',
  imports: [FormsModule, VlmContentSpinner, VlmDropdown, VlmLoadFailed, dialogParts],
  templateUrl: './contacts-detailed-map-columns.html',
  styleUrl: './contacts-detailed-map-columns.scss',
})
export class ContactsDetailedMapColumnsComponent {
  readonly request = model.required<ContactsImportRequest>();

  private readonly contactsImportWizardService = inject(ContactsImportWizardService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly notImport = new ContactsImportField({ id: DO_NOT_IMPORT, fieldName: DO_NOT_IMPORT });
  protected readonly originCustomFields = resource({
    params: () => this.request().locationId,
    loader: async ({ params: locationId }) => {
      try {
        const customFields = await this.lookupApiService.getCustomFields(locationId);
        return [...standardFields, ...customFields.map((field) => new ContactsImportField(field))];
      } catch (error) {
        this.vlmNotificationService.showFailure('There was error loading custom fields.', error);
        // The toast alone would let the loader resolve with undefined. Throwing again puts the
        // resource into its error state.
        throw error;
      }
    },
  });
  /** The columns, each with what it can be: a field is filled by one of them. */
  protected readonly columns = computed(() => {
    const { columns } = this.request();
    // A column without a choice adds undefined here, which keeps no field from being offered.
    const taken = new Set(columns.map(({ customField }) => customField?.key));
    // value() throws while the resource is in error, so hasValue() has to be asked first.
    const fields = this.originCustomFields.hasValue() ? this.originCustomFields.value() : [];
    return columns.map((column) => {
      // If column 0 holds First Name, column 1 is no longer offered it, but column 0 still is;
      // otherwise its own choice would be missing from its list.
      const free = fields.filter(({ key }) => !taken.has(key) || key === column.customField?.key);
      // notImport is added outside the filter, so several columns can be left out at once. With no
      // fields loaded the list stays empty.
      return { ...column, customFields: fields.length ? [this.notImport, ...free] : [] };
    });
  });

  protected onSelect({ index }: UploadedDetailedImportColumn, customField: ContactsImportField): void {
    // The column is found by index, as the template works with copies made by columns and not with
    // the objects in the request.
    this.request.update((request) => ({
      ...request,
      columns: request.columns.map((each) => (each.index === index ? { ...each, customField } : each)),
    }));
  }

  protected confirmMapping(): void {
    this.request.update((request) => ({
      ...request,
      columnMappings: request.columns.flatMap(({ index: columnIndex, customField }) => {
        // An empty array makes flatMap drop the column, whether nothing was chosen or it is not to
        // be imported.
        if (!customField || customField.key === DO_NOT_IMPORT) return [];
        const { field, standardField = null } = customField;
        // One of the two targets is null. First Name in column 0 gives customFieldId null and
        // standardField 'FirstName'; a custom field with id 12 in column 2 gives 12 and null.
        return { columnIndex, customFieldId: standardField ? null : Number(field.id), standardField };
      }),
    }));
    this.contactsImportWizardService.notifyWizardState('action:detailed-import-perform');
  }
}
