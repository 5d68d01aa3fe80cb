import { Directive, inject, input } from '@angular/core';
import { VlmPopperService } from './vlm-popper-service';

/** A click closes the pop-up of that identifier. */
@Directive({
  selector: '[vlmPopperClose]',
  host: { '(click)': 'vlmPopperService.showPopper(vlmPopperClose(), false)' },
})
export class VlmPopperClose {
  readonly vlmPopperClose = input.required<string>();
  protected readonly vlmPopperService = inject(VlmPopperService);
}
