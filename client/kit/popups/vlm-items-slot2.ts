import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the template for the second region of a host that has one. */
@Directive({ selector: '[vlmItemsSlot2]' })
export class VlmItemsSlot2 {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}
