import { booleanAttribute, Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { TemplateFolder } from '../../business/lookups/templates';
import { VlmDropdownCombobox } from '../../kit/inputs/dropdowns/vlm-dropdown-combobox';
import { VlmItemApply } from '../../kit/popups/vlm-item-apply';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';

/** Where a template is filed. */
@Component({
  selector: 'vlm-template-folder-picker',
  imports: [FormsModule, VlmDropdownCombobox, VlmItemApply, VlmItemCancel, VlmItemsSlot],
  template: `
    <vlm-dropdown-combobox label="Select Folder" [(ngModel)]="selectedFolder">
      <ng-template vlmItemsSlot>
        <button type="button" class="vlm-menu-item" [vlmItemApply]="undefined">Unassigned Templates</button>
        @for (folder of folders(); track folder.id) {
          <button type="button" class="vlm-menu-item" [vlmItemApply]="folder">{{ folder.name }}</button>
        }
        @if (offersManaging()) {
          <button type="button" class="vlm-menu-item" vlmItemCancel (click)="manage.emit()">
            <i class="far fa-folder"></i>Manage Folders
          </button>
        }
      </ng-template>
    </vlm-dropdown-combobox>
  `,
})
export class TemplateFolderPicker {
  readonly folders = input.required<readonly TemplateFolder[]>();
  readonly offersManaging = input(false, { transform: booleanAttribute });
  readonly selectedFolder = model<TemplateFolder>();
  readonly manage = output();
}
