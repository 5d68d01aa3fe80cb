import { inject } from '@angular/core';
import { SignalRService } from '../session/hub/signal-r-service';

/** What the history of jobs tells of one. */
export interface JobRow {
  id: string | number;
  /** None while it runs. */
  status?: 'success' | 'failed';
}

type JobHistory = () => Promise<readonly JobRow[]>;

export interface JobFollower {
  /** Starts a job, which is followed from then on in the place of the last one. Fails when the job is refused. */
  start(history: JobHistory, request: () => Promise<unknown>): Promise<void>;
  /** Whether an event can be about the job: those that were there before it are other ones. */
  isFollowed(id: JobRow['id']): boolean;
  stop(): void;
}

/** In milliseconds. The job does not wait longer for the history: without it, the hub alone tells how the job ends. */
const longestLook = 3000;

/**
 * Looks after the job that the user has started last. The hub tells how a job ended, but not what happened while the client
 * did not hear it. The history does, and the job is surely the one when no other has come since.
 */
export function jobFollower(onEnd: (job: Required<JobRow>) => void): JobFollower {
  let job: { history: JobHistory; isStarted: Promise<unknown>; earlier?: ReadonlySet<JobRow['id']> } | undefined;

  inject(SignalRService).listening$.subscribe(async () => {
    const looked = job;
    if (!looked) return;
    try {
      await looked.isStarted;
      const rows = await looked.history();
      const [own, ...others] = rows.filter(({ id }) => looked.earlier && !looked.earlier.has(id));
      if (job !== looked || !own?.status || others.length) return;
      job = undefined;
      onEnd({ ...own, status: own.status });
    } catch {
      // The job was refused, or the hub is still to tell. The next connection looks again.
    }
  });

  return {
    async start(history, request) {
      job = undefined;
      const isLate = new Promise<undefined>((resolve) => setTimeout(resolve, longestLook));
      const rows = await Promise.race([history().catch(() => undefined), isLate]);
      const own = { history, isStarted: request(), earlier: rows && new Set(rows.map(({ id }) => id)) };
      job = own;
      try {
        await own.isStarted;
      } catch (error) {
        if (job === own) job = undefined;
        throw error;
      }
    },
    isFollowed: (id) => !!job && !job.earlier?.has(id),
    stop: () => (job = undefined),
  };
}
