import { Directive, ErrorHandler, inject, signal } from '@angular/core';
import { ValueAccessorBase } from './value-accessor-base';

/** What a checker says of a proposed value; when the change applies, `val` goes to the model. */
export interface CheckResult {
  apply: boolean;
  val: unknown;
}

export interface BeforeChangeChecker<T, D = unknown> {
  checkCallback(value: T, data: D): Promise<CheckResult>;
}

/** A control whose changes may be checked, by asking the user for instance, before they reach the model. */
@Directive()
export abstract class BeforeChangeValueAccessor<T> extends ValueAccessorBase<T> {
  beforeChangeCallback?: (value: T) => Promise<CheckResult>;

  private readonly errorHandler = inject(ErrorHandler);
  private readonly proposed = signal(undefined as T);

  /** What the control shows; ahead of `innerValue` while a check runs. */
  get newValue(): T {
    return this.proposed();
  }
  set newValue(value: T) {
    this.proposed.set(value);
  }

  createBeforeCheckCallback<D>(checker: BeforeChangeChecker<T, D>, data: D): void {
    this.beforeChangeCallback = (value) => checker.checkCallback(value, data);
  }

  override writeValue(value: T): void {
    super.writeValue(value);
    this.newValue = value;
  }

  override registerOnChange(callback: (value: T) => void): void {
    super.registerOnChange((value) => {
      if (this.beforeChangeCallback) void this.check(value, this.beforeChangeCallback(value), callback);
      else this.apply(value, value, callback);
    });
  }

  private async check(value: T, pending: Promise<CheckResult>, callback: (value: T) => void): Promise<void> {
    try {
      const { apply, val } = await pending;
      if (apply) this.apply(value, val as T, callback);
      else this.newValue = this.innerValue;
    } catch (error) {
      this.newValue = this.innerValue;
      this.errorHandler.handleError(error);
    }
  }

  private apply(value: T, reported: T, callback: (value: T) => void): void {
    this.innerValue = value;
    callback(reported);
  }
}
