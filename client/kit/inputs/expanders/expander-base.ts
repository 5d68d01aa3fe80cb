import {
  computed,
  contentChild,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  model,
  output,
  signal,
} from '@angular/core';
import { VlmItemsSlot } from '../../popups/vlm-items-slot';
import { drawnOnce } from './drawn-once';
import { VlmHeaderSlot } from './vlm-header-slot';

const OPENING_TIME = 300;
const CLOSING_TIME = 500;

/** A header that unfolds what belongs to it in its place. */
@Directive()
export abstract class ExpanderBase {
  readonly onToggle = output<boolean>();

  readonly isOpened = model(false);
  /** Folding up. */
  readonly isClosing = signal(false);
  /** The content comes with the first opening; folded, it keeps its state. */
  protected readonly isDrawn = drawnOnce(this.isOpened);
  protected readonly headerContext = computed(() => ({ isOpened: this.isOpened() }));
  protected readonly headerSlot = contentChild(VlmHeaderSlot);
  protected readonly itemsSlot = contentChild(VlmItemsSlot);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private moving?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.moving));
  }

  toggle(open: boolean): void {
    clearTimeout(this.moving);
    if (open) {
      this.isClosing.set(false);
      // At the lower end of a page or dialog it unfolds out of sight.
      this.moving = setTimeout(
        () => this.element.scrollIntoView?.({ block: 'nearest', behavior: 'smooth' }),
        OPENING_TIME,
      );
    } else if (this.isOpened()) {
      this.isClosing.set(true);
      this.moving = setTimeout(() => this.close(), CLOSING_TIME);
    }
    this.isOpened.set(open);
    this.onToggle.emit(open);
  }

  /** Folds it up at once. */
  close(): void {
    clearTimeout(this.moving);
    this.isClosing.set(false);
    this.isOpened.set(false);
  }
}
