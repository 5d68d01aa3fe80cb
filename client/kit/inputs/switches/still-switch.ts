import { DestroyRef, Directive, ElementRef, inject, signal } from '@angular/core';
import { ValueAccessorBase } from '../control/value-accessor-base';

/** A switch that slides for its user, but stands in place at once when the screen sets it. */
@Directive()
export abstract class StillSwitch extends ValueAccessorBase<boolean> {
  protected readonly suppressTransition = signal(false);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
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
}
