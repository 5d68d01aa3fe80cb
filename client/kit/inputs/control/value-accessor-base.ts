import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import { NgControl } from '@angular/forms';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';

/** What every control of the kit shares: it is the value binding of its own element. */
@Directive({ host: { '[class.vlm-not-empty]': 'notEmpty' } })
export abstract class ValueAccessorBase<T> implements ControlValueAccessor {
  onChangeCallback: (value: T) => void = () => undefined;
  onTouchedCallback: () => void = () => undefined;

  protected readonly subscriptions = unsubscribeAll();
  protected readonly ngControl = inject(NgControl, { self: true, optional: true });
  /** The checks that the value fails now, by their keys. */
  readonly errors = computed(() => {
    this.checks();
    return this.ngControl?.errors ?? null;
  });
  /** Whether its value is checked at all. */
  readonly isChecked = computed(() => {
    this.checks();
    return Boolean(this.ngControl?.control?.validator ?? this.errors());
  });

  private readonly accepted = signal(undefined as T);
  private readonly checks = signal(0);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    if (this.ngControl) this.ngControl.valueAccessor = this;
  }

  /** The control's accepted value. */
  get innerValue(): T {
    return this.accepted();
  }
  set innerValue(value: T) {
    this.accepted.set(value);
  }

  get notEmpty(): boolean {
    const value: unknown = this.innerValue;
    return value !== undefined && value !== null && value !== '';
  }

  /** Reports the value after an edit. */
  valueChanged(value: T = this.innerValue): void {
    this.onChangeCallback(value);
  }

  writeValue(value: T): void {
    this.innerValue = value;
  }

  registerOnChange(callback: (value: T) => void): void {
    this.onChangeCallback = callback;
    // The binding may get its control only after this call.
    queueMicrotask(() => this.followChecks());
  }

  registerOnTouched(callback: () => void): void {
    this.onTouchedCallback = callback;
  }

  private followChecks(): void {
    if (this.destroyRef.destroyed) return;
    const checked = () => this.checks.update((count) => count + 1);
    this.subscriptions['checks']?.unsubscribe();
    this.subscriptions['checks'] = this.ngControl?.statusChanges?.subscribe(checked);
    checked();
  }
}
