import type { CdkDragDrop } from '@angular/cdk/drag-drop';
import { CdkDrag, CdkDropList, CdkDropListGroup } from '@angular/cdk/drag-drop';
import { CdkScrollable } from '@angular/cdk/scrolling';
import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { PresetResponse, TemplateFolder } from '../../business/lookups/templates';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmFocusService } from '../../kit/inputs/control/vlm-focus-service';
import { drawnInPortions } from '../../kit/lists/drawn-in-portions';
import { VlmListFrame } from '../../kit/lists/vlm-list-frame';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { PresetResponseEditComponent } from '../editor/preset-response-edit';
import { PresetResponseEditDialogComponent } from '../editor/preset-response-edit-dialog';
import { TemplateFolderPicker } from '../editor/template-folder-picker';
import type { EditingTemplate } from '../editing-template';
import { newEditingTemplate } from '../editing-template';
import { TemplateFoldersService } from '../folders/template-folders-service';
import type { TemplateFolderItem } from './template-folder-item';
import { arrangeByFolders } from './template-folder-item';
import { TemplateListService } from './template-list-service';
import { TemplateRow } from './template-row';

/** The dashboard's message templates in their folders. */
@Component({
  selector: 'vlm-preset-response-page',
  imports: [
    CdkDrag,
    CdkDropList,
    CdkDropListGroup,
    CdkScrollable,
    PresetResponseEditComponent,
    TemplateFolderPicker,
    TemplateRow,
    VlmButton2,
    VlmContentSpinner,
    VlmListFrame,
  ],
  templateUrl: './preset-response-page.html',
  styleUrl: './preset-response-page.scss',
  providers: [TemplateListService],
})
export class PresetResponsePageComponent {
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly templateFoldersService = inject(TemplateFoldersService);
  private readonly vlmFocusService = inject(VlmFocusService);
  protected readonly list = inject(TemplateListService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly helpLink = `${AppConfig.zentoriaLink}/templates`;
  protected readonly canManage = this.templateFoldersService.canManage;
  protected readonly isAttachmentsAllowed = computed(() => !this.permissionsService.isHIPAA);

  protected readonly items = computed(() =>
    arrangeByFolders(this.list.templates.all(), this.list.templates.rows(), this.list.folders()),
  );
  private readonly closedFolders = linkedSignal<string, ReadonlySet<number>>({
    source: () => this.list.templates.query().search,
    // What is found must be seen.
    computation: (search, before) => (search || !before ? new Set() : before.value),
  });

  private readonly openTemplates = computed(() =>
    this.items().flatMap((item) => (this.isExpanded(item) ? item.filteredTemplates : [])),
  );
  /** At least. The list has its whole height before all rows are drawn. */
  protected readonly rowHeight = 56;
  private readonly drawnTemplates = drawnInPortions(this.openTemplates);

  private readonly editor = viewChild(PresetResponseEditComponent);
  protected readonly inlineEditingTemplate = signal(this.newRecord());
  protected readonly selectedFolder = signal<TemplateFolder | undefined>(undefined);
  protected readonly inlineEditSubmitted = signal(false);
  protected readonly isEditExpanded = signal(false);
  protected readonly isInlineEdited = signal(false);
  protected readonly isInlineSubmitting = signal(false);

  constructor() {
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(() => this.discardInline());
  }

  toggleExpanded(): void {
    this.isEditExpanded.update((isExpanded) => !isExpanded);
    if (this.isEditExpanded()) this.vlmFocusService.focus('template-name');
  }

  onInlineTemplateChanged(): void {
    this.isInlineEdited.set(true);
  }

  async submitInline(): Promise<void> {
    const editor = this.editor();
    this.inlineEditSubmitted.set(true);
    if (!editor?.validate()) return;
    editor.closePanels();
    const record = this.inlineEditingTemplate();
    record.template.locationId = this.permissionsService.currentLocationId;
    record.template.templateFolderId = this.selectedFolder()?.id;
    this.isInlineSubmitting.set(true);
    const isStored = await this.list.create(record);
    this.isInlineSubmitting.set(false);
    // Another dashboard has got a new form meanwhile.
    if (isStored && record === this.inlineEditingTemplate()) this.discardInline();
  }

  /** Closes the form for a new template and forgets what was typed. */
  protected discardInline(): void {
    this.editor()?.cancel();
    this.selectedFolder.set(undefined);
    this.isInlineEdited.set(false);
    this.isEditExpanded.set(false);
  }

  async addTemplateModal(): Promise<void> {
    const record = this.newRecord({ locationId: this.permissionsService.currentLocationId });
    await this.edit(record, 'Add a Template', 'Add Template', () => this.list.create(record));
  }

  async editResponse(template: PresetResponse): Promise<void> {
    const record = this.newRecord(template);
    await this.edit(record, 'Edit Template', 'Save Changes', () => this.list.update(template, record));
  }

  async removeResponse(template: PresetResponse): Promise<void> {
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Template?',
      preText: 'This  will permanently delete the template and all of its associated data:',
      boldText: escapeMarkup(template.name),
      destructiveText: 'Delete Template',
    });
    if (isConfirmed) await this.list.remove(template);
  }

  async manageFolders(): Promise<void> {
    if (await this.templateFoldersService.manageFolders()) this.list.templates.reload();
  }

  drop({ item, container, currentIndex }: CdkDragDrop<TemplateFolderItem, unknown, PresetResponse>): void {
    if (!this.canManage()) return;
    // A closed folder takes it at the end.
    const index = this.isExpanded(container.data) ? currentIndex : Infinity;
    void this.list.move(item.data, container.data, index);
  }

  protected isExpanded({ folder }: TemplateFolderItem): boolean {
    return !this.closedFolders().has(folder.id);
  }

  /** The templates of all folders are drawn in one order, whichever folder they are in. */
  protected drawnIn({ filteredTemplates }: TemplateFolderItem): readonly PresetResponse[] {
    const start = this.openTemplates().indexOf(filteredTemplates[0]);
    return filteredTemplates.slice(0, Math.max(0, this.drawnTemplates().length - start));
  }

  protected toggleFolder(item: TemplateFolderItem): void {
    const closed = new Set(this.closedFolders());
    if (this.isExpanded(item)) closed.add(item.folder.id);
    else closed.delete(item.folder.id);
    this.closedFolders.set(closed);
  }

  /** Shows the dialog until its record is stored or given up, so that nothing typed is lost on the way. */
  private async edit(
    editingTemplate: EditingTemplate,
    header: string,
    submitButtonCaption: string,
    save: () => Promise<boolean>,
  ): Promise<void> {
    while (this.canManage()) {
      const { template } = editingTemplate;
      // A slow save may fail when the page has gone on to another dashboard, whose folders can't take the template.
      const folders = this.list.folders().filter(({ locationId }) => locationId === template.locationId);
      editingTemplate.selectedFolder = folders.find(({ id }) => id === template.templateFolderId);
      const result = await this.dialogService.ask(
        PresetResponseEditDialogComponent,
        { editingTemplate, folders, header, submitButtonCaption },
        { size: 'l' },
      );
      if (result === 'manageFolders') await this.manageFolders();
      else if (!result || (await save())) return;
    }
  }

  private newRecord(template?: Partial<PresetResponse>): EditingTemplate {
    return newEditingTemplate(this.isAttachmentsAllowed(), template);
  }
}
