import { Directive, input } from '@angular/core';

/** Marks an element whose clicks, and those inside it, close no pop-up. The attribute itself is what counts. */
@Directive({ selector: '[vlmPopperIgnore]', host: { vlmPopperIgnore: '' } })
export class VlmPopperIgnore {
  readonly vlmPopperIgnore = input<unknown>();
}
