import type { Signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { merge, switchMap } from 'rxjs';

/** The clicks on all marked elements of a container, also on those that appear later. For field initialisers. */
export function markedClicks<T>(markers: Signal<readonly { click$: Observable<T> }[]>): Observable<T> {
  return toObservable(markers).pipe(switchMap((list) => merge(...list.map((marker) => marker.click$))));
}
