import { Directive, input } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { asValidator, ValidatorDirective } from './validator-directive';

/** A screen's own check, made once the user has edited the value. */
@Directive({ selector: '[vlmExternal]', providers: [asValidator(() => VlmExternal)] })
export class VlmExternal<T = unknown> extends ValidatorDirective {
  readonly vlmExternal = input<((value: T) => ValidationErrors | null | void) | null>();

  override validate(control: AbstractControl): ValidationErrors | null {
    return (control.dirty && this.vlmExternal()?.(control.value as T)) || null;
  }
}
