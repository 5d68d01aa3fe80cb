import { Service, signal } from '@angular/core';
import { ReplaySubject } from 'rxjs';

export interface SpinnerEvent {
  show: boolean;
  name?: string;
}

/** Shows and hides the spinners that the screens place, all of them or by name. */
@Service()
export class VlmSpinnerService {
  readonly showGlobalSpinner$ = new ReplaySubject<SpinnerEvent>(1);
  readonly showGlobalImage$ = new ReplaySubject<SpinnerEvent>(1);
  /** The names under which content spinners were asked for, once for each caller that still waits. */
  private readonly waiting = signal<readonly (string | undefined)[]>([]);
  /** The names of the content spinners on the screen. */
  private placed: readonly (string | undefined)[] = [];

  showGlobalSpinner(show: boolean, name?: string): void {
    this.showGlobalSpinner$.next({ show, name });
  }

  /**
   * Without a name this reaches every content spinner that is not `local`, the named ones too. Each caller has to hide
   * what it has shown; a spinner stays until the last one has done so.
   */
  showContentSpinner(show: boolean, name?: string): void {
    this.waiting.update((names) => (show ? [...names, name] : without(names, name)));
  }

  showGlobalImage(show: boolean, name?: string): void {
    this.showGlobalImage$.next({ show, name });
  }

  /** Whether anybody waits under a content spinner's name. */
  isAwaited(name: string | undefined): boolean {
    return this.waiting().some((each) => !each || each === name);
  }

  /** Adds a content spinner to those on the screen, and answers what takes it away again. */
  place(name: string | undefined): () => void {
    this.placed = [...this.placed, name];
    return () => {
      this.placed = without(this.placed, name);
      // The callers' screen has closed, and the next one is not to open under their spinner.
      this.waiting.update((names) => names.filter((each) => this.placed.some((other) => !each || each === other)));
    };
  }
}

function without<T>(items: readonly T[], item: T): readonly T[] {
  const index = items.indexOf(item);
  return index < 0 ? items : items.toSpliced(index, 1);
}
