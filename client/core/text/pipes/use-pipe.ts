import type { PipeTransform, ProviderToken } from '@angular/core';
import { inject, Injectable, Injector, Pipe } from '@angular/core';

/** Applies a pipe chosen at run time: its class, or the name under which a screen provides it. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'vlmUsePipe' })
export class UsePipe implements PipeTransform {
  private readonly injector = inject(Injector);

  transform(value: unknown, type: ProviderToken<PipeTransform> | string, ...args: unknown[]): unknown {
    return this.injector.get(type as ProviderToken<PipeTransform>).transform(value, ...args);
  }
}
