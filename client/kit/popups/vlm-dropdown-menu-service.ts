import { Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { ReplaySubject } from 'rxjs';

/** Opens and closes the menus of one screen or module, which provides it; a close without identifier means them all. */
@Service({ autoProvided: false })
export class VlmDropdownMenuService {
  readonly open$ = new ReplaySubject<string>(1);
  readonly close$ = new ReplaySubject<string | undefined>(1);

  open(id: string): void {
    this.open$.next(id);
  }

  close(id?: string): void {
    this.close$.next(id);
  }

  /** Lets a menu obey, also what was asked for before it existed. */
  follow(id: string, menu: { open(): void; close(): void }): Subscription {
    const subscription = this.open$.subscribe((asked) => {
      if (asked === id) menu.open();
    });
    subscription.add(
      this.close$.subscribe((asked) => {
        if (asked === undefined || asked === id) menu.close();
      }),
    );
    return subscription;
  }
}
