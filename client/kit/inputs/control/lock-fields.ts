import { nextPaint } from '../../../core/lifecycle/next-paint';
import { focusFirstError } from './first-error-focus';

/**
 * Keeps a dialog's fields as they are while they are saved, since it closes then. Gives them back with the focus, unless
 * that has left the button meanwhile.
 */
export function lockFields(dialog: Element | null, button: HTMLElement | null): () => void {
  const body = dialog?.querySelector<HTMLElement>(':scope > vlm-dialog3-body');
  const focused = document.activeElement as HTMLElement | null;
  const isInBody = body?.contains(focused);
  if (isInBody) button?.focus();
  body?.toggleAttribute('inert', true);
  return () => {
    body?.toggleAttribute('inert', false);
    if (document.activeElement !== button) return;
    if (isInBody) focused?.focus();
    void nextPaint().then(() => focusFirstError(dialog));
  };
}
