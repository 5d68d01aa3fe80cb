import { Service } from '@angular/core';
import { Subject } from 'rxjs';

/** Opens, closes and repositions pop-ups by their identifiers, from anywhere in the page. */
@Service()
export class VlmPopperService {
  readonly showPopper$ = new Subject<{ id: string; show: boolean }>();
  readonly updatePosition$ = new Subject<string>();
  private lastNumber = 0;

  showPopper(id: string, show: boolean): void {
    this.showPopper$.next({ id, show });
  }

  updatePosition(id: string): void {
    this.updatePosition$.next(id);
  }

  createRandomId(prefix: string): string {
    return `${prefix}${++this.lastNumber}`;
  }
}
