/**
 * A dialog may come or go between the two clicks of a double click, or while Enter is held down. The rest of such a
 * press must not reach what now stands where it began. Returns what ends this.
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

  // A button that gets the focus while the key goes down would take the press for its own.
  const onKeypress = (event: KeyboardEvent) => {
    if (event.key === 'Enter' && event.target !== entered) swallow(event);
  };

  window.addEventListener('click', onClick, true);
  window.addEventListener('keydown', onKeydown, true);
  window.addEventListener('keypress', onKeypress, true);
  return () => {
    window.removeEventListener('click', onClick, true);
    window.removeEventListener('keydown', onKeydown, true);
    window.removeEventListener('keypress', onKeypress, true);
  };
}
