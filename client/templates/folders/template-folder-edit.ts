import { Component, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgForm } from '@angular/forms';
import type { TemplateFolder } from '../../business/lookups/templates';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { isFolderNameFree } from './folder-name';

/** The form for a new folder. Its host saves the folder and then clears the form. */
@Component({
  selector: 'vlm-template-folder-edit',
  imports: [FormsModule, VlmButton2, VlmExternal, VlmMdInput],
  template: `
    <form #form="ngForm" (ngSubmit)="submit()">
      <vlm-md-input
        name="name"
        label="Folder Name"
        focusId="new-template-folder"
        smaxlength="30"
        editIcon
        required
        errorText="Please enter a name"
        [vlmExternal]="duplicateValidation"
        [(ngModel)]="editingTemplateFolder().name"
      />
      <vlm-button2 submit class="vlm-action-button vlm-solid" [disabled]="form.submitted && !!form.invalid"
        >Add Folder</vlm-button2
      >
    </form>
  `,
  styles: `
    form {
      display: flex;
      align-items: flex-start;
      gap: var(--space-3);
    }

    vlm-md-input {
      flex: 1;
    }

    vlm-button2 {
      margin-top: calc((var(--field) - var(--control)) / 2);
    }
  `,
})
export class TemplateFolderEditComponent {
  readonly items = input.required<readonly TemplateFolder[]>();
  readonly addTemplateFolder = output<TemplateFolder>();

  private readonly permissionsService = inject(PermissionsService);
  readonly editingTemplateFolder = linkedSignal(() => this.emptyFolder());
  private readonly form = viewChild.required(NgForm);

  submit(): void {
    if (this.form().valid)
      this.addTemplateFolder.emit({ ...this.editingTemplateFolder(), sortKey: this.items().length });
  }

  clear(): void {
    this.editingTemplateFolder.set(this.emptyFolder());
    this.form().resetForm({ name: '' });
  }

  protected readonly duplicateValidation = (name: string): ValidationErrors | null =>
    isFolderNameFree(this.items(), name) ? null : { duplicate: 'There is a folder with this name already' };

  private emptyFolder(): TemplateFolder {
    return { id: 0, name: '', locationId: this.permissionsService.currentLocationId ?? 0, sortKey: 0 };
  }
}
