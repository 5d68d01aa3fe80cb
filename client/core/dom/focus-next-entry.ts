/** Takes the keyboard from the button in an entry that is about to go to what follows the entry. */
export function focusNextEntry({ currentTarget }: Event): void {
  (currentTarget as Element).parentElement?.nextElementSibling?.querySelector('button')?.focus({ preventScroll: true });
}
