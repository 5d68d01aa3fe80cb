/** What is marked as wrong. */
const ERRORS = '[aria-invalid="true"], .vlm-has-errors, [role="alert"]:not(:empty)';
/** Also what a form says nothing of as long as its button is disabled. */
export const ALL_ERRORS = `${ERRORS}, :is(form, [role="dialog"]) .ng-invalid:not(form, fieldset)`;
const CONTROLS = 'input, textarea, button:not([tabindex="-1"]), [tabindex="0"]';

const controlOf = (field: Element) => (field.matches(CONTROLS) ? field : field.querySelector(CONTROLS));

/** Takes the user of a form to the first entry that has to be mended, where there is any. */
export function focusFirstError(form: Element | null, errors = ERRORS): void {
  const { activeElement, body } = document;
  // A dialog has closed or opened meanwhile.
  if (activeElement !== body && !form?.contains(activeElement)) return;
  const isShown = (element: Element) => element.checkVisibility?.() ?? true;
  const error = [...(form?.querySelectorAll(errors) ?? [])].find(isShown);
  let field: Element | null | undefined = error;
  // What is wrong with a list of choices is told below it.
  while (field && !controlOf(field)) field = field.previousElementSibling;
  if (field) (controlOf(field) as HTMLElement).focus();
  error?.scrollIntoView?.({ block: 'nearest' });
}
