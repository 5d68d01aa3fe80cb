import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** Takes the user of a long form to the first entry that has to be mended, as soon as the errors show. */
export function injectFirstErrorFocus(): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const focus = () => {
    const field = host.querySelector('form .ng-invalid:not(fieldset), form [aria-invalid="true"]');
    const control = field?.matches('[aria-invalid]') ? field : field?.querySelector('input, textarea, button');
    (control as HTMLElement | undefined)?.focus();
  };
  return () => afterNextRender(focus, { injector });
}
