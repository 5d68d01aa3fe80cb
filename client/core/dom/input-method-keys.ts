/** What browsers say of a key that an input method takes for itself. */
const taken = 229;

/**
 * Keeps the keys with which a word is composed from the whole program: Enter ends the word then, and sends nothing. To
 * be called first, since it hears them before all others. Safari tells of the last key only once the word is done.
 */
export function leaveKeysToInputMethods(): void {
  const keep = (event: KeyboardEvent) => {
    if (event.isComposing || event.keyCode === taken) event.stopImmediatePropagation();
  };
  window.addEventListener('keydown', keep, true);
}
