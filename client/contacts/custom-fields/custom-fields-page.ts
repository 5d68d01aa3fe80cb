/*
 * Lets a dashboard's custom fields be added, renamed, reordered and deleted. The list and its
 * requests live in a managedList, which this page configures with its API calls and messages; the
 * handlers below only collect what is needed and pass it on. Names come from a dialog that is
 * loaded on demand. A deletion takes three steps in order: ask the server whether it is possible,
 * ask the user, then remove.
 */
import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, DestroyRef, inject } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { attempt } from '../../kit/requests/attempt';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { ContactsHeaderComponent } from '../header/contacts-header';
import { managedList } from '../managed-list';
import { ManagedRowTools } from '../../kit/lists/managed-row-tools';
import type { EditedCustomField } from './api/custom-fields-dto';
import { CustomFieldsApiService } from './api/custom-fields-api-service';

/** What the current dashboard wants to know of its contacts, for its managers to name, order and delete. */
@Component({
  selector: 'vlm-custom-fields-page',
  imports: [CdkDrag, CdkDropList, ContactsHeaderComponent, ManagedRowTools, VlmButton2, VlmListFrame, VlmListTable],
  templateUrl: './custom-fields-page.html',
})
export class CustomFieldsPageComponent {
  private readonly api = inject(CustomFieldsApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogService = inject(DialogService);
  private readonly lookupCacheService = inject(LookupCacheService);
  private readonly standardDialogService = inject(StandardDialogService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/custom-fields`;
  /**
   * Tracks the question to the server that precedes a deletion, apart from the requests of the
   * list itself.
   */
  protected readonly checking = attempt();
  protected readonly fields = managedList<EditedCustomField>({
    load: (locationId) => this.api.getCustomFields(locationId),
    save: (locationId, fields) => this.api.updateCustomFields(locationId, fields),
    remove: (id) => this.api.deleteCustomField(id),
    failures: {
      load: 'There was error loading custom fields.',
      save: 'There was error saving custom fields.',
      remove: 'There was error deleting custom field.',
    },
    removed: 'The custom field has been deleted.',
    nameOf: ({ fieldName }) => fieldName,
    // The contact form takes the order of its fields from this cache, so without the invalidation
    // it could go on using old definitions.
    onStored: () => this.lookupCacheService.invalidateCustomFields(),
  });

  protected async addField(): Promise<void> {
    const fieldName = await this.askName();
    // A dialog closed without an answer gives undefined, and nothing is added then.
    if (fieldName) await this.fields.add({ fieldName });
  }

  protected async editField(field: EditedCustomField): Promise<void> {
    const fieldName = await this.askName(field);
    // Only the name is handed over as a change; position and owner are not part of it.
    if (fieldName) await this.fields.update(field.id, { fieldName });
  }

  protected async removeField({ id, fieldName }: EditedCustomField): Promise<void> {
    // Without an id there is nothing that the server could be asked about or told to delete.
    if (id === undefined) return;
    const info = await this.checking.run('There was error deleting custom field.', () =>
      this.api.getDeleteCustomFieldInfo(id),
    );
    // Its user may have gone on meanwhile.
    if (!info || this.destroyRef.destroyed) return;
    // Two templates called Welcome and Reminder are listed as "Welcome", "Reminder". An empty list
    // joins to an empty string, which selects the general sentence instead.
    if (!info.canBeDeleted) {
      const names = info.templates.map(({ name }) => `"${name}"`).join(', ');
      await this.standardDialogService.showInfo(
        'Cannot be deleted',
        names ? `These templates use the field: ${names}. Take it out of them first.` : 'The field is still in use.',
      );
      return;
    }
    // The name was typed by a user, so its markup characters are escaped before it becomes part of
    // the dialog's text. The wording warns of lost contact data only if some contact uses the
    // field.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Custom Field?',
      preText: info.isUsedByAnyContact
        ? 'This will permanently delete the field and what your contacts have in it:'
        : 'This will permanently delete the field:',
      boldText: escapeMarkup(fieldName),
      destructiveText: 'Delete Custom Field',
    });
    if (isConfirmed) await this.fields.remove(id);
  }

  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    // The indexes are the row's places before and after the drop. The handler does not wait for
    // the move, hence the void.
    void this.fields.move(previousIndex, currentIndex);
  }

  private askName({ id, fieldName }: Partial<EditedCustomField> = {}): Promise<string | undefined> {
    // The dynamic import keeps the dialog out of the page's own bundle until a name is first asked
    // for.
    const load = async () => (await import('./custom-field-edit-dialog')).CustomFieldEditDialogComponent;
    // The id goes along so that the field being renamed can be told from the others; for a new
    // field it is undefined.
    const duplicateValidation = (name: string) =>
      this.fields.isTaken(name, id) ? { duplicate: 'This Custom Field already exists' } : null;
    return this.dialogService.ask(load, { fieldName, duplicateValidation });
  }
}
