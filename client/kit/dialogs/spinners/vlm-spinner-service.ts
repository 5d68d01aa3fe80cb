import { Service } from '@angular/core';
import { ReplaySubject } from 'rxjs';

export interface SpinnerEvent {
  show: boolean;
  name?: string;
}

/** Shows and hides the spinners that the screens place, all of them or by name. */
@Service()
export class VlmSpinnerService {
  readonly showGlobalSpinner$ = new ReplaySubject<SpinnerEvent>(1);
  readonly showContentSpinner$ = new ReplaySubject<SpinnerEvent>(1);
  readonly showGlobalImage$ = new ReplaySubject<SpinnerEvent>(1);

  showGlobalSpinner(show: boolean, name?: string): void {
    this.showGlobalSpinner$.next({ show, name });
  }

  /** Without a name this reaches every content spinner that is not `local`, the named ones too. */
  showContentSpinner(show: boolean, name?: string): void {
    this.showContentSpinner$.next({ show, name });
  }

  showGlobalImage(show: boolean, name?: string): void {
    this.showGlobalImage$.next({ show, name });
  }
}
