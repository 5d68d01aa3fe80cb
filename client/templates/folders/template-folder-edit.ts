import { Component, inject, input, linkedSignal, output, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgModel } from '@angular/forms';
import type { TemplateFolder } from '../../business/lookups/templates';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { isFolderNameFree } from './folder-name';

/** The form for a new folder. Its host saves the folder and then clears the form. */
@Component({
  selector: 'vlm-template-folder-edit',
  imports: [FormsModule, VlmButton2, VlmErrorsSlot, VlmExternal, VlmMdInput],
  template: `
    <vlm-md-input
      label="Folder Name"
      focusId="new-template-folder"
      smaxlength="30"
      editIcon
      required
      [supressErrors]="!submitted()"
      [vlmExternal]="duplicateValidation"
      [(ngModel)]="editingTemplateFolder().name"
      (keydown.enter)="submit()"
    >
      <ng-template vlmErrorsSlot let-errors="errors">
        {{ errors?.['duplicate'] ? 'There is a folder with this name already' : 'Please enter a name' }}
      </ng-template>
    </vlm-md-input>
    <vlm-button2 submit class="vlm-action-button vlm-solid" [disabled]="submitted() && !isValid" (onClick)="submit()"
      >Add Folder</vlm-button2
    >
  `,
  styles: `
    :host {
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
  protected readonly submitted = signal(false);
  private readonly name = viewChild.required(NgModel);

  submit(): void {
    this.submitted.set(true);
    if (this.isValid) this.addTemplateFolder.emit({ ...this.editingTemplateFolder(), sortKey: this.items().length });
  }

  clear(): void {
    this.editingTemplateFolder.set(this.emptyFolder());
    this.submitted.set(false);
  }

  protected get isValid(): boolean {
    return this.name().valid === true;
  }

  protected readonly duplicateValidation = (name: string): ValidationErrors | null =>
    isFolderNameFree(this.items(), name) ? null : { duplicate: true };

  private emptyFolder(): TemplateFolder {
    return { id: 0, name: '', locationId: this.permissionsService.currentLocationId ?? 0, sortKey: 0 };
  }
}
