import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../../dialogs/dialog-base';
import type { Hex } from './color-math';
import { VlmLineColorPicker2 } from './vlm-line-color-picker2';

@Component({
  selector: 'vlm-line-color-picker2-dialog',
  imports: [FormsModule, VlmLineColorPicker2],
  template: `<vlm-line-color-picker2 expandedMode [ngModel]="color" (onClose)="submit($event)" />`,
  styles: `
    :host {
      align-items: center;
      padding: var(--space-5);
    }
  `,
})
export class VlmLineColorPickerDialogComponent extends DialogBase<Hex, Hex> {
  protected readonly color = this.getData();

  submit(color?: Hex): void {
    this.answer(color);
  }
}
