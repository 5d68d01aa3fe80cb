import { Directive, inject, input } from '@angular/core';
import { VlmPopperService } from './vlm-popper-service';

/** A click opens the pop-up of that identifier. */
@Directive({
  selector: '[vlmPopperOpen]',
  // A bound input leaves no attribute in the page, and pop-ups look for it to let this click pass.
  host: { vlmPopperOpen: '', '(click)': 'vlmPopperService.showPopper(vlmPopperOpen(), true)' },
})
export class VlmPopperOpen {
  readonly vlmPopperOpen = input.required<string>();
  protected readonly vlmPopperService = inject(VlmPopperService);
}
