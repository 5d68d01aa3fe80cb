import { Directive, inject, input } from '@angular/core';
import type { AbstractControl, ValidationErrors, Validator } from '@angular/forms';
import { DomainUtilsService } from '../../../core/text/domain-utils-service';
import { asValidator } from './validator-directive';

/** Refuses one telephone number, however it is written. */
@Directive({ selector: '[vlmSamePhone]', providers: [asValidator(() => VlmSamePhone)] })
export class VlmSamePhone implements Validator {
  readonly vlmSamePhone = input<string | null>();
  readonly phone = input<string | null>();

  private readonly domainUtilsService = inject(DomainUtilsService);

  validate(control: AbstractControl): ValidationErrors | null {
    if (!control.dirty) return null;
    const other = this.phone() ?? this.vlmSamePhone();
    return this.domainUtilsService.arePhonesTheSame(control.value, other) ? { samephone: true } : null;
  }
}
