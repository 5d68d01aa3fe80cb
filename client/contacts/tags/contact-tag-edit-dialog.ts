import { Component, signal, viewChild } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { FormsModule, NgModel } from '@angular/forms';
import { AppConfig } from '../../core/config/app-config';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmErrorsSlot } from '../../kit/inputs/control/vlm-errors-slot';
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
  imports: [FormsModule, VlmErrorsSlot, VlmExternal, VlmLineColorPicker2, VlmMdInput, dialogParts],
  template: `
    <vlm-dialog3-header header="Add a Contact Tag" />
    <vlm-dialog3-body>
      <vlm-md-input
        label="Tag Name"
        smaxlength="64"
        required
        [supressErrors]="!isSubmitted()"
        [vlmExternal]="data.duplicateValidation"
        [(ngModel)]="contactTag.tagName"
        (keydown.enter)="submit()"
      >
        <ng-template vlmErrorsSlot let-errors="errors">
          {{ errors?.['duplicate'] ? 'This Tag already exists' : 'Required field' }}
        </ng-template>
      </vlm-md-input>
      <div class="tag-color">
        Tag Color <vlm-line-color-picker2 aria-label="Tag Color" [(ngModel)]="contactTag.tagColor" />
      </div>
    </vlm-dialog3-body>
    <vlm-dialog3-footer primaryText="Save" [primaryDisabled]="isSubmitted() && !isValid" (onSumbit)="submit()" />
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
  protected readonly isSubmitted = signal(false);
  private readonly name = viewChild.required(NgModel);

  protected get isValid(): boolean {
    return this.name().valid === true;
  }

  protected submit(): void {
    this.isSubmitted.set(true);
    if (this.isValid) this.answer(this.contactTag);
  }
}
