import { inject, Service } from '@angular/core';
import { merge } from 'rxjs';
import { AppBusService } from '../bus/app-bus-service';

/** By then the page that an answer was meant for is there, or will not come. */
const KEPT = 10_000;

interface Answer {
  key: string;
  promise: Promise<unknown>;
}

/**
 * Answers that were asked for as soon as it was likely that a page will need them. Each is given once, and only for the
 * same request; with a sign-in or a logout all are dropped, since they were the user's before.
 */
@Service()
export class AheadService {
  private readonly answers = new Map<string, Answer>();

  constructor() {
    const { onLogin$, onLogout$ } = inject(AppBusService);
    merge(onLogin$, onLogout$).subscribe(() => this.answers.clear());
  }

  /** The key tells apart what can be asked for under one name. */
  ask(name: string, key: string, request: () => Promise<unknown>): void {
    const answer = { key, promise: request() };
    // Whoever needs it asks again, and tells what is wrong.
    answer.promise.catch(() => this.drop(name, answer));
    this.answers.set(name, answer);
    setTimeout(() => this.drop(name, answer), KEPT);
  }

  /** The answer that is there or on its way, else that to the request. */
  async take<T>(name: string, key: string, request: () => Promise<T>): Promise<T> {
    const answer = this.answers.get(name);
    this.answers.delete(name);
    if (answer?.key !== key) return request();
    return (answer.promise as Promise<T>).catch(request);
  }

  private drop(name: string, answer: Answer): void {
    if (this.answers.get(name) === answer) this.answers.delete(name);
  }
}
