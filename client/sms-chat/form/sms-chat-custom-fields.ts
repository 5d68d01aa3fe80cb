/*
 * Lets the user name, mark as required, add and remove the extra questions, working directly on
 * settings.customFields. Names and ticks reach the field objects through ngModel, and
 * updateField() then decides whether updateSettings() is called. The loop tracks the field objects
 * themselves, so a row stays the same while its name is being typed.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmCheckbox } from '../../kit/inputs/switches/vlm-checkbox';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { SmsChatSection } from '../sms-chat-section';
import type { SmsChatCustomField } from '../sms-chat-settings';

/**
 * Checked in two places: the template takes the button away at this number, and addCustomField()
 * tests it again before it adds.
 */
export const maxFields = 2;

/** What else the widget asks its visitors. */
@Component({
  selector: 'vlm-sms-chat-custom-fields',
  imports: [FormsModule, VlmButton2, VlmCheckbox, VlmMdInput],
  template: `
    @if (settings(); as settings) {
      <h3>Custom Fields</h3>
      @for (field of settings.customFields; track field) {
        <div class="vlm-sms-chat__row">
          <vlm-md-input
            label="Field name"
            smaxlength="50"
            editIcon
            required
            errorText="Field Name required"
            [name]="'fieldName' + $index"
            [permanentErrorSpace]="false"
            [(ngModel)]="field.fieldName"
            (onBlur)="updateField(field)"
            (keydown.enter)="updateField(field)"
          />
          <vlm-checkbox
            caption="REQUIRED"
            [aria-label]="'REQUIRED: ' + field.fieldName"
            [name]="'isRequired' + $index"
            [(ngModel)]="field.isRequired"
            (ngModelChange)="updateField(field)"
          />
          <button
            type="button"
            class="vlm-sms-chat__tool"
            [title]="'Remove field ' + field.fieldName"
            (click)="removeField(field)"
          >
            <i class="far fa-trash-can" aria-hidden="true"></i>
          </button>
        </div>
      }
      @if (settings.customFields.length < maxFields) {
        <vlm-button2 class="vlm-text" leftIcon="fas fa-plus" (onClick)="addCustomField()">Add Field</vlm-button2>
      }
    }
  `,
  styleUrl: '../sms-chat-section.scss',
})
export class SmsChatCustomFields extends SmsChatSection {
  protected readonly maxFields = maxFields;

  protected addCustomField(): void {
    const fields = this.settings()?.customFields;
    // With one field there is room for a second; with two the call does nothing. The new field
    // starts without a name and is not announced yet, which is left to updateField().
    if (fields && fields.length < maxFields) fields.push({ fieldName: '', isRequired: false });
  }

  /** Of two fields with the same name both go. */
  protected removeField({ fieldName }: SmsChatCustomField): void {
    // The filter builds a new array and leaves the old one untouched: from "Age" and "City",
    // removing "Age" leaves an array with "City" alone.
    const settings = this.settings();
    if (settings) settings.customFields = settings.customFields.filter((field) => field.fieldName !== fieldName);
  }

  /** The others need not know of a field before it has a name. */
  protected updateField({ fieldName }: SmsChatCustomField): void {
    // A tick on an unnamed field is already in the record by now, but it is announced only with
    // the first call that finds a name.
    if (fieldName) this.updateSettings();
  }
}
