const ENTRIES = 'button:not(:disabled), a[href], [tabindex="0"]';

/** Lets the arrow keys walk through the entries of an open menu, from the element that holds trigger and menu. */
export function moveThroughMenu(event: Event): void {
  const { key, currentTarget } = event as KeyboardEvent;
  const menu = (currentTarget as Element).querySelector('.vlm-popper.vlm-popover-opened');
  const entries = [...(menu?.querySelectorAll<HTMLElement>(ENTRIES) ?? [])];
  if (!entries.length) return;
  const at = entries.indexOf(document.activeElement as HTMLElement);
  const next = {
    ArrowDown: (at + 1) % entries.length,
    ArrowUp: (at < 0 ? entries.length : at + entries.length - 1) % entries.length,
    Home: 0,
    End: entries.length - 1,
  }[key];
  if (next === undefined) return;
  event.preventDefault();
  entries[next]?.focus();
}
