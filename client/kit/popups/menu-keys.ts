const ENTRIES = 'button:not(:disabled), a[href], [tabindex="0"]';

/** Lets the arrow keys walk through the entries of an open menu, from the element that holds trigger and menu. */
export function moveThroughMenu(event: Event): void {
  const menu = (event.currentTarget as Element).querySelector('.vlm-popper.vlm-popover-opened');
  moveThrough(menu?.querySelectorAll(ENTRIES) ?? [], event as KeyboardEvent);
}

/** Moves the focus by the arrow keys from one element of a list to the next, and from the last to the first. */
export function moveThrough(list: Iterable<HTMLElement>, event: KeyboardEvent): void {
  const entries = [...list];
  if (!entries.length) return;
  const at = entries.indexOf(document.activeElement as HTMLElement);
  const next = {
    ArrowDown: (at + 1) % entries.length,
    ArrowUp: (at < 0 ? entries.length : at + entries.length - 1) % entries.length,
    Home: 0,
    End: entries.length - 1,
  }[event.key];
  if (next === undefined) return;
  event.preventDefault();
  entries[next]?.focus();
}
