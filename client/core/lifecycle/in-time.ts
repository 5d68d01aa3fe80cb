import { firstValueFrom, from, timeout } from 'rxjs';

/** The answer, or a failure when it has not come after so many milliseconds. */
export function inTime<T>(answer: Promise<T>, time: number): Promise<T> {
  return firstValueFrom(from(answer).pipe(timeout(time)));
}
