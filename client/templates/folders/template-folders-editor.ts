import { CdkDrag, CdkDragHandle, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import type { TemplateFolder } from '../../business/lookups/templates';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { removeRow, updateRow } from '../../kit/lists/row-changes';
import { rowOrder } from '../../kit/lists/row-order';
import { wholeList } from '../../kit/lists/whole-list';
import { attempt } from '../../kit/requests/attempt';
import { readLatest } from '../../kit/requests/latest';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { VlmNoItems } from '../../kit/lists/vlm-no-items';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { VlmItemsSlot2 } from '../../kit/popups/vlm-items-slot2';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PresetResponseDomainApiService } from '../api/preset-response-domain-api-service';
import { rebuildSortIndex } from '../sorting/rebuild-sort-index';
import { SortByKeys } from '../../kit/lists/sort/sort-by-keys';
import { isFolderNameFree } from './folder-name';
import { TemplateFolderEditComponent } from './template-folder-edit';

/** Adds, renames, sorts and deletes the current dashboard's folders, and answers true when it may have changed them. */
@Component({
  selector: 'vlm-template-folders-editor',
  imports: [
    CdkDrag,
    CdkDragHandle,
    CdkDropList,
    FormsModule,
    SortByKeys,
    TemplateFolderEditComponent,
    VlmContentSpinner,
    VlmExternal,
    VlmItemsSlot2,
    VlmLoadFailed,
    VlmMdInput,
    VlmNoItems,
    dialogParts,
  ],
  templateUrl: './template-folders-editor.html',
  styleUrl: './template-folders-editor.scss',
  // The composer's list of templates stays open behind it, and shows the new folders then.
  host: { vlmPopperIgnore: '' },
})
export class TemplateFoldersEditorComponent extends DialogBase<undefined, boolean> {
  private readonly api = inject(PresetResponseDomainApiService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmFocusService = inject(VlmFocusService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly locationId = computed(() => this.permissionsService.currentLocationId);
  private readonly load = (locationId: LocationId) => this.lookupApiService.getTemplateFoldersLookup(locationId);
  protected readonly folders = wholeList<TemplateFolder, LocationId>({
    owner: this.locationId,
    load: this.load,
    failure: 'There was error loading Template Folders',
  });
  protected readonly order = rowOrder(this.folders, {
    owner: this.locationId,
    load: this.load,
    save: (_, folders) => this.api.reorderTemplateFolders(rebuildSortIndex(folders)),
    failure: 'There was error update Template Folders',
    saved: () => this.vlmNotificationService.showSuccess('The template Folders order was successfully updated'),
  });
  protected readonly requests = attempt('Manager');
  protected readonly isEditExpanded = signal(false);
  /** A copy of the folder whose name is being edited. */
  protected readonly inlineEditItem = signal<Pick<TemplateFolder, 'id' | 'name'> | undefined>(undefined);
  private readonly addForm = viewChild(TemplateFolderEditComponent);

  /** Changed names are saved at once. */
  protected override holdsWork(): boolean {
    return !!this.addForm()?.editingTemplateFolder().name;
  }

  toggleExpanded(): void {
    this.isEditExpanded.update((isExpanded) => !isExpanded);
    if (this.isEditExpanded()) this.vlmFocusService.focus('new-template-folder');
  }

  async addTemplateFolder(folder: TemplateFolder): Promise<void> {
    const added = await this.change('There was error add Template Folders', () =>
      this.api.upsertTemplateFolder(folder),
    );
    if (!added) return;
    this.folders.change((folders) => [...folders, added]);
    this.addForm()?.clear();
    this.vlmNotificationService.showSuccess('The Template Folder was added successfully.');
    // Gaps in the numbers of the others could leave it among them.
    const stored = await this.change('There was error update Template Folders', async () => {
      const latest = await readLatest(this.load(added.locationId));
      const order = rebuildSortIndex([...latest.filter(({ id }) => id !== added.id), added]);
      await this.api.reorderTemplateFolders(order);
      return order;
    });
    if (stored) this.folders.change(() => stored);
  }

  async updateTemplateFolder({ id, locationId, name }: TemplateFolder): Promise<boolean> {
    const isUpdated = await this.change(
      'There was error update Template Folders',
      async () => {
        const find = async () => (await this.load(locationId)).find((folder) => folder.id === id);
        return this.api.upsertTemplateFolder({ ...(await readLatest(find())), name });
      },
      id,
    );
    if (!isUpdated) return false;
    updateRow(this.folders, id, { name });
    this.vlmNotificationService.showSuccess('The Template Folder was updated successfully.');
    return true;
  }

  async deleteTemplateFolder({ id, name }: TemplateFolder): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Folder?',
      preText: 'This  will permanently delete the Folder:',
      boldText: escapeMarkup(name),
      postText: 'All templates in this folder will be moved to Unassigned Templates.',
      destructiveText: 'Delete Folder',
    });
    if (!isConfirmed) return;
    const isDeleted = await this.change(
      'There was error delete Template Folders',
      () => this.api.deleteTemplateFolder(id),
      id,
    );
    if (!isDeleted) return;
    removeRow(this.folders, id);
    this.vlmNotificationService.showSuccess('The Template Folder was deleted successfully.');
  }

  startEditInline({ id, name }: TemplateFolder): void {
    this.inlineEditItem.set({ id, name });
    this.vlmFocusService.focus('template-folder-name');
  }

  /** Forgets a name that is empty or taken. One that could not be saved stays in the box, to be tried again. */
  async finishEditInline(): Promise<void> {
    const edited = this.inlineEditItem();
    const folder = this.folders.all().find(({ id }) => id === edited?.id);
    this.inlineEditItem.set(undefined);
    if (!edited?.name || !folder || edited.name === folder.name) return;
    if (!isFolderNameFree(this.folders.all(), edited.name, folder.id)) return;
    const renamed = { ...folder, name: edited.name };
    if (!(await this.updateTemplateFolder(renamed)) && !this.inlineEditItem()) this.startEditInline(renamed);
  }

  protected cancelEditInline(event: Event): void {
    // The dialog stays open.
    event.preventDefault();
    this.inlineEditItem.set(undefined);
  }

  protected moveFolder(from: number, to: number): void {
    this.setResult(true);
    this.order.move(from, to);
  }

  protected readonly duplicateValidation = (name: string): ValidationErrors | null =>
    isFolderNameFree(this.folders.all(), name, this.inlineEditItem()?.id)
      ? null
      : { duplicate: 'There is a folder with this name already' };

  /** The answer is set at once, since the dialog can close before the server has replied. */
  private change<T>(headline: string, request: () => Promise<T>, id?: number) {
    this.setResult(true);
    return this.requests.run(headline, request, id);
  }
}
