import { DOCUMENT } from '@angular/common';
import { DestroyRef, inject, Service } from '@angular/core';

export interface OpenPopper {
  readonly wrapper: HTMLElement;
  hide(): void;
}

/** The pop-ups that are open, the newest last: Escape closes that one and nothing behind it. */
@Service()
export class OpenPoppers {
  private readonly document = inject(DOCUMENT);
  private readonly poppers: OpenPopper[] = [];

  constructor() {
    const onKeydown = (event: KeyboardEvent) => this.onKeydown(event);
    this.document.addEventListener('keydown', onKeydown);
    inject(DestroyRef).onDestroy(() => this.document.removeEventListener('keydown', onKeydown));
  }

  add(popper: OpenPopper): void {
    this.remove(popper);
    this.poppers.push(popper);
  }

  remove(popper: OpenPopper): void {
    const index = this.poppers.indexOf(popper);
    if (index >= 0) this.poppers.splice(index, 1);
  }

  private onKeydown(event: KeyboardEvent): void {
    const newest = this.poppers.at(-1);
    if (event.key !== 'Escape' || event.defaultPrevented || !newest) return;
    // A dialog that was opened over the pop-up comes first.
    const dialog = (event.target as Element).closest('[role="dialog"]');
    if (dialog && !dialog.contains(newest.wrapper)) return;
    // Tells the dialog around the pop-up that the key has done its work.
    event.preventDefault();
    newest.hide();
  }
}
