import { Directive, inject, TemplateRef } from '@angular/core';

/** Marks the template with which a screen fills a menu, a list or a panel. */
@Directive({ selector: '[vlmItemsSlot]' })
export class VlmItemsSlot {
  readonly templateRef = inject<TemplateRef<unknown>>(TemplateRef);
}
