import { afterNextRender, ElementRef, inject, Injector } from '@angular/core';

/** Takes the user of a long form to the first entry that has to be mended, as soon as the errors show. */
export function injectFirstErrorFocus(): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  const focus = () => {
    const errors = 'form .ng-invalid:not(fieldset), form [aria-invalid="true"], form [role="alert"]';
    const field = host.querySelector(errors);
    const control = field?.matches('[aria-invalid]') ? field : field?.querySelector('input, textarea, button');
    (control as HTMLElement | undefined)?.focus();
    // What is wrong stands below the control, and below a list of choices there is nothing else to be seen of it.
    field?.scrollIntoView?.({ block: 'nearest' });
  };
  return () => afterNextRender(focus, { injector });
}
