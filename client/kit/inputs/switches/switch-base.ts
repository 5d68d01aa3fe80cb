import type { Signal } from '@angular/core';
import {
  booleanAttribute,
  ChangeDetectorRef,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { BeforeChangeValueAccessor } from '../control/before-change-value-accessor';

/** A switch whose changes may first be confirmed. It slides for its user, but stands in place at once when the screen sets it. */
@Directive({ host: { '[attr.aria-label]': 'null' } })
export abstract class SwitchBase extends BeforeChangeValueAccessor<boolean> {
  readonly caption = input<string>();
  /** What screen readers call a switch whose caption is missing or only tells its state. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  /** The switch is on while the value is false. */
  readonly invert = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly suppressTransition = signal(false);
  /** The words to both sides of a switch that has them. */
  readonly offLabel?: Signal<string>;
  readonly onLabel?: Signal<string>;
  protected readonly hasIcons: boolean = false;
  protected readonly disabledClass: string = 'disabled';
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly block = this.element.localName;
  private readonly changeDetector = inject(ChangeDetectorRef);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  get displayValue(): boolean {
    return this.invert() ? !this.newValue : this.newValue;
  }

  override writeValue(value: boolean): void {
    super.writeValue(value);
    this.suppressTransition.set(true);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // Measuring settles the new position, which would otherwise still slide once the transition is back.
      this.element.getBoundingClientRect();
      this.suppressTransition.set(false);
    });
  }

  override valueChanged(value = this.newValue): void {
    if (!this.disabled()) super.valueChanged(value);
  }

  protected flip(isOn: boolean): void {
    this.newValue = this.invert() ? !isOn : isOn;
    // The browser has moved the switch already. Were this not drawn now, a refusal at once would look like no change.
    this.changeDetector.detectChanges();
    this.valueChanged();
  }
}
