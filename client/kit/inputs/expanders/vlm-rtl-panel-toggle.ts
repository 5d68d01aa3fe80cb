import { Directive, inject, input } from '@angular/core';
import { VlmRtlPanelService } from './vlm-rtl-panel-service';

@Directive({
  selector: '[vlmRtlPanelToggle]',
  host: { '(click)': 'vlmRtlPanelService.toggle(rtlPanelId(), rtlShow())' },
})
export class VlmRtlPanelToggle {
  readonly rtlPanelId = input.required<string>({ alias: 'vlmRtlPanelToggle' });
  readonly rtlShow = input<boolean>();

  protected readonly vlmRtlPanelService = inject(VlmRtlPanelService);
}
