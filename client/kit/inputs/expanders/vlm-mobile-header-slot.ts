import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the template for the header of its host on small screens. */
@Directive({ selector: '[vlmMobileHeaderSlot]' })
export class VlmMobileHeaderSlot {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}
