import { Directive, inject, TemplateRef } from '@angular/core';

export interface TypeaheadContext<T> {
  /** What is offered; none until the first answer. */
  options?: readonly T[];
  focusedIndex?: number;
}

/** Marks the template that draws the suggestions of a `vlm-typeahead`. */
@Directive({ selector: '[vlmTypeaheadContent]' })
export class VlmTypeaheadContent {
  readonly templateRef = inject<TemplateRef<TypeaheadContext<unknown>>>(TemplateRef);
}
