import { Component, signal } from '@angular/core';
import type { TemplateFolder } from '../../business/lookups/templates';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import type { EditingTemplate } from '../editing-template';
import { PresetResponseEditComponent } from './preset-response-edit';
import { TemplateFolderPicker } from './template-folder-picker';

export interface PresetResponseEditData {
  /** Filled as the user types. */
  editingTemplate: EditingTemplate;
  folders: readonly TemplateFolder[];
  header: string;
  submitButtonCaption: string;
}

/** Answers with the edited record, or that the user wants to see to the folders first. */
@Component({
  selector: 'vlm-preset-response-edit-dialog',
  imports: [PresetResponseEditComponent, TemplateFolderPicker, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-preset-response-edit #editor [editingTemplate]="data.editingTemplate" [submitted]="submitted()" />
      <vlm-template-folder-picker
        offersManaging
        [folders]="data.folders"
        [selectedFolder]="selectedFolder()"
        (selectedFolderChange)="changeFolder($event)"
        (manage)="answer('manageFolders')"
      />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="data.submitButtonCaption"
      [primaryDisabled]="editor.invalidWithouSubmitCheck || (submitted() && !editor.isValid)"
      (onSumbit)="submit(editor)"
    />
  `,
  styles: `
    vlm-template-folder-picker {
      display: block;
      margin-top: var(--space-3);
    }
  `,
})
export class PresetResponseEditDialogComponent extends DialogBase<
  PresetResponseEditData,
  EditingTemplate | 'manageFolders'
> {
  protected readonly submitted = signal(false);
  protected readonly selectedFolder = signal(this.data.editingTemplate.selectedFolder);

  changeFolder(folder: TemplateFolder | undefined): void {
    this.selectedFolder.set(folder);
    this.data.editingTemplate.selectedFolder = folder;
    this.data.editingTemplate.template.templateFolderId = folder?.id;
  }

  protected submit(editor: PresetResponseEditComponent): void {
    this.submitted.set(true);
    if (editor.validate()) this.answer(this.data.editingTemplate);
  }
}
