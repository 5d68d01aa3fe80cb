import { inject, Service } from '@angular/core';
import type { Subscription } from 'rxjs';
import { AppBusService } from '../bus/app-bus-service';

/** How long a logout waits for a resource that does not report its release. */
const TIMEOUT = 5000;

/** Knows what must be released before a session is cleared, such as a push registration, and waits for it. */
@Service()
export class ResourceReleaseService {
  private readonly bus = inject(AppBusService);
  private readonly resourcesToDispose = new Set<string>();
  private listener?: Subscription;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.bus.registerResourseToDispose$.subscribe((name) => this.resourcesToDispose.add(name));
    this.bus.resourseWasDisposed$.subscribe((name) => this.resourcesToDispose.delete(name));
  }

  areAllReleased(): boolean {
    return this.resourcesToDispose.size === 0;
  }

  /** Calls back once, at the first report after which nothing is left to release. */
  listen(callback: () => void): void {
    this.stop();
    this.listener = this.bus.resourseWasDisposed$.subscribe(() => {
      if (!this.areAllReleased()) return;
      this.stop();
      callback();
    });
  }

  /** From now on the rest has a limited time. */
  startTimeout(): void {
    if (!this.listener) return;
    this.timer = setTimeout(() => {
      this.resourcesToDispose.clear();
      this.bus.onResourseWasDisposed('all');
    }, TIMEOUT);
  }

  stop(): void {
    this.listener?.unsubscribe();
    this.listener = undefined;
    clearTimeout(this.timer);
  }
}
