import { DOCUMENT } from '@angular/common';
import { afterRenderEffect, inject } from '@angular/core';

/** Keeps a class on another element of the page for as long as the section is collapsed. */
export function foldElement(elementId: () => string | undefined, isCollapsed: () => boolean, className: string): void {
  const document = inject(DOCUMENT);
  afterRenderEffect(() => {
    const id = elementId();
    const collapsed = isCollapsed();
    if (id) document.getElementById(id)?.classList.toggle(className, collapsed);
  });
}
