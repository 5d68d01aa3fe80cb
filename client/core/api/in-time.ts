import { firstValueFrom, from, timeout } from 'rxjs';

/** In milliseconds: after so long a send counts as one without an answer. */
const longestWait = 60_000;

/** Fails when the answer does not come in time. The request goes on, and the server may carry it out all the same. */
export const inTime = <T>(answer: Promise<T>, time = longestWait): Promise<T> =>
  firstValueFrom(from(answer).pipe(timeout(time)));
