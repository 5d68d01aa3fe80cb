import { Component } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../core/config/app-config';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmLineColorPicker2 } from '../../kit/inputs/pickers/color/vlm-line-color-picker2';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmExternal } from '../../kit/inputs/validators/vlm-external';
import type { ManagedContactTag } from './managed-contact-tag';

export interface ContactTagEditData {
  duplicateValidation: (name: string) => ValidationErrors | null;
}

export type EditedTag = Pick<ManagedContactTag, 'tagName' | 'tagColor'>;

/** Asks for the name and colour of a new contact tag. */
@Component({
  selector: 'vlm-contact-tag-edit-dialog',
  imports: [FormsModule, VlmExternal, VlmLineColorPicker2, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Add a Contact Tag" />
    <form #form="ngForm" (ngSubmit)="form.valid && answer(contactTag)">
      <vlm-dialog3-body>
        <vlm-md-input
          name="tagName"
          label="Tag Name"
          smaxlength="64"
          required
          [vlmExternal]="data.duplicateValidation"
          [(ngModel)]="contactTag.tagName"
        />
        <div class="tag-color">
          Tag Color <vlm-line-color-picker2 name="tagColor" aria-label="Tag Color" [(ngModel)]="contactTag.tagColor" />
        </div>
      </vlm-dialog3-body>
      <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="form.submitted && form.invalid" />
    </form>
  `,
  styles: `
    .tag-color {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-3);
      margin-top: var(--space-2);
      color: var(--text-muted);
    }
  `,
})
export class ContactTagEditComponent extends DialogBase<ContactTagEditData, EditedTag> {
  protected readonly contactTag: EditedTag = {
    tagName: '',
    tagColor: AppConfig.defaultTagColor,
  };
}
