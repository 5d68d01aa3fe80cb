import type { ExistingProvider, OnChanges, Type } from '@angular/core';
import { booleanAttribute, ChangeDetectorRef, Directive, forwardRef, inject, input } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator, ValidatorFn } from '@angular/forms';
import { NG_VALIDATORS } from '@angular/forms';

/** Makes a directive a validator of the control on its element. */
export function asValidator(directive: () => Type<Validator>): ExistingProvider {
  return { provide: NG_VALIDATORS, useExisting: forwardRef(directive), multi: true };
}

/** Judges the standing value again when an input changes. */
@Directive()
export abstract class ValidatorDirective implements Validator, OnChanges {
  private readonly changeDetector = inject(ChangeDetectorRef);
  private judgeAgain: () => void = () => undefined;

  abstract validate(control: AbstractControl): ValidationErrors | null;

  registerOnValidatorChange(callback: () => void): void {
    this.judgeAgain = callback;
  }

  ngOnChanges(): void {
    // The screen is being drawn and must not change under way.
    queueMicrotask(() => {
      this.judgeAgain();
      this.changeDetector.markForCheck();
    });
  }
}

/** Leaves a value alone until the user has edited it, or the screen asks for all errors. */
@Directive()
export abstract class EditValidatorDirective extends ValidatorDirective {
  /** Judges all values from the start, as a form has to that is sent: its checks must stand when it is read. */
  readonly checkDirty = input(false, { transform: booleanAttribute });

  protected abstract readonly rule: ValidatorFn;

  override validate(control: AbstractControl): ValidationErrors | null {
    return control.dirty || this.checkDirty() ? this.rule(control) : null;
  }
}

/** Compares with a bound, and checks nothing as long as there is none. */
@Directive()
export abstract class BoundValidatorDirective<B> extends ValidatorDirective {
  protected abstract readonly bound: () => B | null | undefined;
  protected abstract readonly createRule: (bound: B) => ValidatorFn;

  override validate(control: AbstractControl): ValidationErrors | null {
    const bound = this.bound();
    // A bare attribute is an empty text; its bound comes by the input's other name.
    return bound === null || bound === undefined || bound === '' ? null : this.createRule(bound)(control);
  }
}
