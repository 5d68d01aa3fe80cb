/*
 * Offers a text and a background colour picker for one named part. The name also forms the popup
 * ids, such as "Icon-text" and "Icon-background", so parts shown together need different names. In
 * both pickers the two-way binding stands before the emitting handler, so the model is set first.
 */
import { Component, input, model, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmColorPickerPopup } from '../../kit/inputs/pickers/color/vlm-color-picker-popup';

/** The two colours of a part of the widget. */
@Component({
  selector: 'vlm-sms-chat-colors',
  imports: [FormsModule, VlmColorPickerPopup],
  template: `
    <vlm-color-picker-popup
      [colorPopupId]="name() + '-text'"
      [headerTitle]="name() + ' Text'"
      [(ngModel)]="textColor"
      (ngModelChange)="changed.emit()"
      >Text</vlm-color-picker-popup
    >
    <vlm-color-picker-popup
      [colorPopupId]="name() + '-background'"
      [headerTitle]="name() + ' Background'"
      [(ngModel)]="backgroundColor"
      (ngModelChange)="changed.emit()"
      >Background</vlm-color-picker-popup
    >
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4);
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'name()' },
})
export class SmsChatColors {
  /** What has the colours. */
  readonly name = input.required<string>();
  readonly textColor = model.required<string>();
  readonly backgroundColor = model.required<string>();
  /**
   * Carries no value: a listener finds the new colour in the models.
   */
  readonly changed = output();
}
