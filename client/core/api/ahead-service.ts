import { Service } from '@angular/core';

/** By then the page that an answer was meant for is there, or will not come. */
const KEPT = 10_000;

interface Answer {
  key: string;
  promise: Promise<unknown>;
  /** Set as soon as it is there. */
  value?: unknown;
}

/**
 * Answers that were asked for as soon as it was likely that a page will need them. Each is given once, and only for the
 * same request. The session drops them all when the user changes.
 */
@Service()
export class AheadService {
  private readonly answers = new Map<string, Answer>();

  /** The key tells apart what can be asked for under one name. */
  ask(name: string, key: string, request: () => Promise<unknown>): void {
    const answer: Answer = { key, promise: request() };
    const drop = () => this.answers.get(name) === answer && this.drop(name);
    // Whoever needs it asks again, and tells what is wrong.
    answer.promise.then((value) => (answer.value = value), drop);
    setTimeout(drop, KEPT);
    this.answers.set(name, answer);
  }

  /** The answer that is there or on its way, else that to the request. */
  async take<T>(name: string, key: string, request: () => Promise<T>): Promise<T> {
    const answer = this.answers.get(name);
    this.drop(name);
    if (answer?.key !== key) return request();
    return (answer.promise as Promise<T>).catch(request);
  }

  /** The answer if it is there by now, for a page that is just being drawn and would have to be drawn again later. */
  takeNow<T>(name: string, key: string): T | undefined {
    const answer = this.answers.get(name);
    if (answer?.key !== key || answer.value === undefined) return undefined;
    this.drop(name);
    return answer.value as T;
  }

  drop(name: string): void {
    this.answers.delete(name);
  }

  dropAll(): void {
    this.answers.clear();
  }
}
