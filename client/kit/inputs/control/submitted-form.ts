import type { Signal } from '@angular/core';
import { DestroyRef, inject, signal } from '@angular/core';
import { ControlContainer, FormResetEvent, FormSubmittedEvent, NgForm } from '@angular/forms';

/** For a component whose fields belong to the form around it. */
export const fieldsOfForm = { provide: ControlContainer, useExisting: NgForm };

/** Tells whether the form around a field was submitted. One that nobody submits counts as such, and so does none. */
export function submittedForm(): Signal<boolean> {
  const form = inject(NgForm, { optional: true });
  if (!form?.ngSubmit.observed) return signal(true);
  const isSubmitted = signal(form.submitted);
  const events = form.form.events.subscribe((event) => {
    // What the submission started may have reset the form already.
    if (event instanceof FormSubmittedEvent) isSubmitted.set(form.submitted);
    else if (event instanceof FormResetEvent) isSubmitted.set(false);
  });
  inject(DestroyRef).onDestroy(() => events.unsubscribe());
  return isSubmitted;
}
