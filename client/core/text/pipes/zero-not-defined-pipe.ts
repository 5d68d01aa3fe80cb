import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

/** A count that may be missing. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmZeroNotDefined' })
export class ZeroNotDefinedPipe implements PipeTransform {
  transform(value: number | string | null | undefined): string | 0 {
    return value ? String(value) : 0;
  }
}
