import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the template for the list of its host on small screens. */
@Directive({ selector: '[vlmMobileItemsSlot]' })
export class VlmMobileItemsSlot {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}
