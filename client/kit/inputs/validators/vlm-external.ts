import { Directive, input } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator } from '@angular/forms';
import { asValidator } from './validator-directive';

/** A screen's own check, made once the user has edited the value. */
@Directive({ selector: '[vlmExternal]', providers: [asValidator(() => VlmExternal)] })
export class VlmExternal<T = unknown> implements Validator {
  readonly vlmExternal = input<((value: T) => ValidationErrors | null | void) | null>();

  validate(control: AbstractControl): ValidationErrors | null {
    return (control.dirty && this.vlmExternal()?.(control.value as T)) || null;
  }
}
