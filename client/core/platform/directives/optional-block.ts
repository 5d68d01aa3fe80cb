import { Directive, inject, TemplateRef, ViewContainerRef } from '@angular/core';

/** A block of a template that is there or not. */
@Directive()
export abstract class OptionalBlock {
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly place = inject(ViewContainerRef);

  protected setShown(isShown: boolean): void {
    this.place.clear();
    if (isShown) this.place.createEmbeddedView(this.template);
  }
}
