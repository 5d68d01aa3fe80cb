import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, inject, linkedSignal } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../core/config/app-config';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmLineColorPicker2 } from '../../kit/inputs/pickers/color/vlm-line-color-picker2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { VlmListTable } from '../../kit/lists/vlm-list-table';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ContactsHeaderComponent } from '../header/contacts-header';
import { managedList } from '../managed-list';
import { ManagedRowTools } from '../../kit/lists/managed-row-tools';
import { ContactTagsApiService } from './api/contact-tags-api-service';
import type { ManagedContactTag } from './managed-contact-tag';
import type { EditedTag } from './contact-tag-edit-dialog';

/** The current dashboard's contact tags, for its managers to name, colour, order and delete. */
@Component({
  selector: 'vlm-contact-tags-page',
  imports: [
    CdkDrag,
    CdkDropList,
    ContactsHeaderComponent,
    FormsModule,
    ManagedRowTools,
    VlmButton2,
    VlmExternal,
    VlmLineColorPicker2,
    VlmListFrame,
    VlmListTable,
    VlmMdInput,
    VlmPopperTooltip,
  ],
  templateUrl: './contact-tags-page.html',
  styles: `
    /* All the room that is left, whether the name is edited or not. */
    .name {
      width: 100%;
      max-width: 0;
    }

    /* As wide as an open colour picker, which would push the columns about. Phones open it in a dialog. */
    @media (width > 576px) {
      .colors {
        min-width: 310px;
      }
    }
  `,
})
export class ContactTagsPageComponent {
  private readonly api = inject(ContactTagsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmFocusService = inject(VlmFocusService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/contact-tags`;
  protected readonly tags = managedList<ManagedContactTag>({
    load: (locationId) => this.api.getContactTags(locationId),
    save: (locationId, tags) => this.api.updateContactTags(locationId, tags),
    remove: (id) => this.api.deleteContactTags(id),
    failures: {
      load: 'There was error loading contact tags.',
      save: 'There was error saving contact tags.',
      remove: 'There was error deleting the contact tag.',
    },
    removed: 'The tag has been deleted.',
    nameOf: ({ tagName }) => tagName,
  });
  /** A copy of the tag whose name is edited in its row. */
  protected readonly inlineEditTag = linkedSignal<LocationId | undefined, ManagedContactTag | undefined>({
    source: () => this.permissionsService.currentLocationId,
    computation: () => undefined,
  });

  protected async addTag(): Promise<void> {
    const added = await this.editContactTag();
    if (added) await this.tags.add(added);
  }

  protected startEditTagInline(tag: ManagedContactTag): void {
    this.inlineEditTag.set({ ...tag });
    this.vlmFocusService.focus('contact-tag-name');
  }

  /** Takes a new name if there is one and no other tag has it. */
  protected async finishEditTagInline(): Promise<void> {
    const edited = this.inlineEditTag();
    // Enter takes the field away, and that tells of leaving it.
    this.inlineEditTag.set(undefined);
    if (!edited?.tagName || this.duplicateValidation(edited.tagName, edited.id)) return;
    await this.tags.update(edited.id, { tagName: edited.tagName });
  }

  protected async removeTag(tag: ManagedContactTag): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Contact Tag?',
      preText: 'This will permanently delete the tag and take it off all contacts:',
      boldText: escapeMarkup(tag.tagName),
      destructiveText: 'Delete Tag',
    });
    if (isConfirmed) await this.tags.remove(tag.id);
  }

  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    void this.tags.move(previousIndex, currentIndex);
  }

  protected readonly duplicateValidation = (name: string, id = this.inlineEditTag()?.id): ValidationErrors | null =>
    this.tags.isTaken(name, id) ? { duplicate: 'This Tag already exists' } : null;

  private editContactTag(): Promise<EditedTag | undefined> {
    const load = async () => (await import('./contact-tag-edit-dialog')).ContactTagEditComponent;
    return this.dialogService.ask(load, { duplicateValidation: (name) => this.duplicateValidation(name, undefined) });
  }
}
