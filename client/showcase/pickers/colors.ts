import { Component, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmColorPicker } from '../../kit/inputs/pickers/color/vlm-color-picker';
import { VlmColorPickerOpen } from '../../kit/inputs/pickers/color/vlm-color-picker-open';
import { VlmColorPickerPopup } from '../../kit/inputs/pickers/color/vlm-color-picker-popup';
import { VlmColorPicker2 } from '../../kit/inputs/pickers/color/vlm-color-picker2';
import { VlmLineColorPicker } from '../../kit/inputs/pickers/color/vlm-line-color-picker';
import { VlmLineColorPicker2 } from '../../kit/inputs/pickers/color/vlm-line-color-picker2';
import { Sample } from '../sample';

@Component({
  selector: 'vlm-showcase-colors',
  imports: [
    FormsModule,
    Sample,
    VlmButton2,
    VlmColorPicker,
    VlmColorPicker2,
    VlmColorPickerOpen,
    VlmColorPickerPopup,
    VlmLineColorPicker,
    VlmLineColorPicker2,
  ],
  template: `
    <vlm-sample name="vlm-color-picker-popup">
      <vlm-color-picker-popup colorPopupId="text" headerTitle="Text color" [(ngModel)]="color">
        Text
      </vlm-color-picker-popup>
      <vlm-color-picker-popup readonly [(ngModel)]="color">Read-only</vlm-color-picker-popup>
      <vlm-button2 class="vlm-outline" vlmColorPickerOpen="text">Open the first</vlm-button2>
      <span>Reported: {{ color() }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-line-color-picker2, vlm-line-color-picker">
      <vlm-line-color-picker2 [(ngModel)]="tag" />
      <vlm-line-color-picker [(ngModel)]="tag" />
      <span>Reported: {{ tag() }}</span>
    </vlm-sample>
    <vlm-sample name="vlm-color-picker, vlm-color-picker2">
      <vlm-color-picker [(ngModel)]="color" />
      <vlm-color-picker2 [(ngModel)]="color" />
    </vlm-sample>
  `,
})
export class Colors {
  protected readonly color = signal('#056fc7');
  protected readonly tag = signal('#ff7b29');
}
