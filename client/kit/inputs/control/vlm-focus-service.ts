import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { ReplaySubject } from 'rxjs';

export interface FocusRequest {
  id: string;
  /** Milliseconds that the control waits before it takes the focus. */
  delay: number;
}

/** How long a request waits for its control; a later one of the same name must not take the focus. */
const PATIENCE = 2000;

/** Moves the keyboard focus into a control by its identifier, also into one that is only about to be shown. */
@Service()
export class VlmFocusService {
  private readonly requests = new ReplaySubject<FocusRequest>(1, PATIENCE);
  readonly focus$: Observable<FocusRequest> = this.requests;

  focus(id: string, delay = 0): void {
    this.requests.next({ id, delay });
  }
}
