import type { AfterViewInit, ElementRef, InputSignal, Signal } from '@angular/core';
import { computed, Directive, inject, input, signal, viewChild } from '@angular/core';
import type { Modifier, Strategy } from '../../popups/anchored-panel';
import { moveThroughMenu } from '../../popups/menu-keys';
import type { VlmDropdownMenuService } from '../../popups/vlm-dropdown-menu-service';
import { VlmPopperService } from '../../popups/vlm-popper-service';
import { ControlWithErrors } from '../control/control-with-errors';
import { optionalNumber } from '../control/input-transforms';

let count = 0;

/** A button that shows the chosen record and opens the list of all. */
@Directive({ host: { '(keydown)': 'onKeydown($event)' } })
export abstract class PickerBase<T> extends ControlWithErrors<T | null | undefined> implements AfterViewInit {
  /** Stands in the empty box, and above the choice. */
  readonly label = input<string>();
  readonly placeholder = input<string>();
  readonly tabNum = input(undefined, { transform: optionalNumber });
  /** The record that stands for no special choice. */
  readonly defaultItem = input<T>();
  /** The field that a record shows. */
  readonly titleField = input('name');
  /** The field that tells records apart. */
  readonly valueField = input('id');
  readonly position = input<Strategy>('absolute');
  abstract readonly options: InputSignal<readonly Modifier[]>;

  readonly isOpened = signal(false);
  /** By this the pop-up service knows the list. */
  abstract readonly popoverId: Signal<string>;
  protected abstract readonly requests: VlmDropdownMenuService | null;

  protected readonly errorsId = `vlm-picker-${++count}-errors`;
  /** Said before the choice, where no label shows. */
  protected readonly name = computed(() => this.ariaLabel() ?? (this.notEmpty ? this.placeholder() : undefined));
  protected readonly isDefault = computed(() => {
    const item = this.defaultItem();
    return !!item && this.notEmpty && this.idOf(item) === this.idOf(this.innerValue);
  });
  protected readonly vlmPopperService = inject(VlmPopperService);
  protected readonly anchor = viewChild.required<ElementRef<HTMLElement>>('anchor');
  /** The list is at least as wide as the button. */
  protected readonly width = signal(0);

  ngAfterViewInit(): void {
    // From now on the list hears of a request, also of one made before it was there.
    this.subscriptions['requests'] = this.requests?.follow(this.popoverId(), this);
  }

  open(): void {
    this.vlmPopperService.showPopper(this.popoverId(), true);
  }

  close(): void {
    this.vlmPopperService.showPopper(this.popoverId(), false);
  }

  protected titleOf(item: unknown): string {
    return this.fieldOf(item, this.titleField());
  }

  protected idOf(item: unknown): string {
    return this.fieldOf(item, this.valueField());
  }

  protected shown(isShown: boolean): void {
    this.width.set(this.anchor().nativeElement.offsetWidth);
    this.isOpened.set(isShown);
  }

  protected choose(item: T): void {
    this.innerValue = item;
    this.valueChanged();
    this.close();
  }

  protected onKeydown(event: KeyboardEvent): void {
    if (this.isOpened()) {
      // The focus goes back to the button, and on from there.
      if (event.key === 'Tab') this.close();
      else moveThroughMenu(event);
    } else if (event.target === this.anchor().nativeElement && ['Enter', 'ArrowDown', 'ArrowUp'].includes(event.key)) {
      event.preventDefault();
      this.open();
    }
  }

  private fieldOf(item: unknown, field: string): string {
    const value = item instanceof Object ? (item as Record<string, unknown>)[field] : item;
    return String(value ?? '');
  }
}
