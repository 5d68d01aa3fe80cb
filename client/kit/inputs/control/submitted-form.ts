import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormResetEvent, FormSubmittedEvent, NgForm } from '@angular/forms';
import { filter, map } from 'rxjs';

/** Tells whether the form around a field was submitted. One that nobody submits counts as such, and so does none. */
export function submittedForm(): Signal<boolean> {
  const form = inject(NgForm, { optional: true });
  if (!form?.ngSubmit.observed) return signal(true);
  const changes = form.form.events.pipe(
    filter((event) => event instanceof FormSubmittedEvent || event instanceof FormResetEvent),
    // What the submission started may have reset the form already.
    map((event) => event instanceof FormSubmittedEvent && form.submitted),
  );
  return toSignal(changes, { initialValue: form.submitted });
}
