import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

/** The word that fits the count: `1 | vlmPlural: 'contact'` is "contact", `2 | …` is "contacts". */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmPlural' })
export class PluralPipe implements PipeTransform {
  transform(count: number | null | undefined, word: string, ending = 's'): string {
    return count && count <= 1 ? word : word + ending;
  }
}
