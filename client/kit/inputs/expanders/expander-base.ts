import { computed, contentChild, Directive, output, signal } from '@angular/core';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { VlmHeaderSlot } from './vlm-header-slot';

const CLOSING_TIME = 500;

/** A header that unfolds what belongs to it in its place. */
@Directive()
export abstract class ExpanderBase {
  readonly onToggle = output<boolean>();

  readonly isOpened = signal(false);
  /** Folding up. */
  readonly isClosing = signal(false);
  protected readonly headerContext = computed(() => ({ isOpened: this.isOpened() }));
  protected readonly headerSlot = contentChild(VlmHeaderSlot);
  protected readonly itemsSlot = contentChild(VlmItemsSlot);
  private closing?: ReturnType<typeof setTimeout>;

  toggle(open: boolean): void {
    if (open) {
      clearTimeout(this.closing);
      this.isClosing.set(false);
    } else if (this.isOpened()) {
      this.isClosing.set(true);
      this.closing = setTimeout(() => this.close(), CLOSING_TIME);
    }
    this.isOpened.set(open);
    this.onToggle.emit(open);
  }

  /** Folds it up at once. */
  close(): void {
    clearTimeout(this.closing);
    this.isClosing.set(false);
    this.isOpened.set(false);
  }
}
