import type { Faults } from './http/faults.ts';
import { HttpError } from './http/router.ts';
import { later } from './later.ts';

/** In milliseconds; whoever starts a job joins the group that hears of its end at the same time. */
const beginning = 500;

/** Does long work beside the requests and tells how it ended. A fault for its name makes it fail or wait. */
export function startJob(
  faults: Faults,
  name: string,
  work: () => Promise<void>,
  tell: (status: 'success' | 'failed') => void,
): void {
  later(beginning, async () => {
    try {
      await faults.apply(name);
      await work();
    } catch (error) {
      // A failure that was asked for needs no looking into.
      if (!(error instanceof HttpError)) console.error(error);
      tell('failed');
      return;
    }
    tell('success');
  });
}
