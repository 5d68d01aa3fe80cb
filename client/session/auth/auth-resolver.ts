import { Service } from '@angular/core';
import type { Resolve } from '@angular/router';

/** For routes that name a resolver: there is nothing to wait for. */
@Service()
export class AuthResolver implements Resolve<void> {
  resolve(): void {}
}
