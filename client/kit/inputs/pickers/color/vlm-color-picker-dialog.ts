import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../dialogs/dialog-base';
import { dialogParts } from '../../../dialogs/frame/dialog-parts';
import type { Hex } from './color-math';
import { VlmColorPicker } from './vlm-color-picker';

export interface ColorPickerData {
  header: string;
  color: Hex;
}

@Component({
  selector: 'vlm-color-picker-dialog',
  imports: [FormsModule, VlmColorPicker, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body>
      <vlm-color-picker [(ngModel)]="color" (onApply)="answer($event)" />
    </vlm-dialog3-body>
  `,
  styles: `
    vlm-color-picker {
      margin: 0 auto;
    }
  `,
  host: { class: 'vlm-color-picker-dialog' },
})
export class VlmColorPickerDialogComponent extends DialogBase<ColorPickerData, Hex> {
  protected readonly color = signal(this.data.color);
}
