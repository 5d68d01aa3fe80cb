import type { PipeTransform } from '@angular/core';
import { inject, Injectable, Pipe, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** Markup without anything that can run code. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmSanitizeSimple' })
export class SanitizeSimplePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform<T extends string | null | undefined>(markup: T): T | string | null {
    return markup ? this.sanitizer.sanitize(SecurityContext.HTML, markup) : markup;
  }
}
