import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';
import { latinize } from './latinize';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'latinize', pure: false })
export class LatinizePipe implements PipeTransform {
  transform<T extends string | null | undefined>(text: T): T | string {
    return text ? latinize(text) : text;
  }
}
