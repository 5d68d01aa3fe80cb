const ERRORS = '[aria-invalid="true"], .vlm-has-errors, [role="alert"]:not(:empty)';
const CONTROLS = 'input, textarea, button:not([tabindex="-1"]), [tabindex="0"]';

/** Takes the user of a form to the first entry that has to be mended, where any is marked as wrong. */
export function focusFirstError(form: Element | null): void {
  const isShown = (element: Element) => element.checkVisibility?.() ?? true;
  const error = [...(form?.querySelectorAll(ERRORS) ?? [])].find(isShown);
  if (!error) return;
  // What is wrong with a list of choices stands below it, and there is nothing else to be seen of it.
  const field = error.role === 'alert' ? error.previousElementSibling : error;
  const control = field?.matches(CONTROLS) ? field : field?.querySelector(CONTROLS);
  (control as HTMLElement | undefined)?.focus();
  error.scrollIntoView?.({ block: 'nearest' });
}
