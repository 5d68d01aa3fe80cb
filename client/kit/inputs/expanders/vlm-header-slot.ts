import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the template for the header of its host. */
@Directive({ selector: '[vlmHeaderSlot]' })
export class VlmHeaderSlot {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}
