import { Directive, inject, input } from '@angular/core';
import { VlmColorPickerService } from './vlm-color-picker-service';

/** A click opens the colour popup of that identifier. */
@Directive({
  selector: '[vlmColorPickerOpen]',
  host: { '(click)': 'vlmColorPickerService.openPicker(vlmColorPickerOpen())' },
})
export class VlmColorPickerOpen {
  readonly vlmColorPickerOpen = input.required<string>();
  protected readonly vlmColorPickerService = inject(VlmColorPickerService);
}
