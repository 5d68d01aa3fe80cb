/**
 * A dialog comes and goes between the two halves of a double click, or while a key is held down. What is left of the
 * press must not work what has taken the place of its start. Returns what ends this.
 */
export function keepPressesTogether(): () => void {
  let clicked: Element | null = null;
  let entered: EventTarget | null = null;

  const swallow = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const onClick = (event: MouseEvent) => {
    const dialog = (event.target as Element).closest('vlm-modal');
    if (event.detail < 2) clicked = dialog;
    else if (dialog !== clicked) swallow(event);
  };
  const onKeydown = (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return;
    if (!event.repeat) entered = event.target;
    else if (event.target !== entered) swallow(event);
  };

  window.addEventListener('click', onClick, true);
  window.addEventListener('keydown', onKeydown, true);
  return () => {
    window.removeEventListener('click', onClick, true);
    window.removeEventListener('keydown', onKeydown, true);
  };
}
