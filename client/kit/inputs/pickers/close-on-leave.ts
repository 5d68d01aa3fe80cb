import type { Signal } from '@angular/core';
import { ElementRef, inject } from '@angular/core';
import type { VlmPopper } from '../../popups/vlm-popper';

/** Closes a picker's pop-up when the keyboard goes on to what lies behind the picker, which it would cover. */
export function closeOnLeave(popper: Signal<VlmPopper>): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  element.addEventListener('focusout', ({ relatedTarget }) => {
    if (relatedTarget && !element.contains(relatedTarget as Node)) popper().hide();
  });
}
