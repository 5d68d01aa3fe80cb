import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ReplaySubject } from 'rxjs';

/** Folds a section by its element's identifier. Provided by the screen or module whose buttons shall listen. */
@Service({ autoProvided: false })
export class VlmCollapseButtonService {
  private readonly toggled = new ReplaySubject<string>(1);
  readonly toggleCollapsed$: Observable<string> = this.toggled;

  toggleCollapsed(elementId: string): void {
    this.toggled.next(elementId);
  }
}
