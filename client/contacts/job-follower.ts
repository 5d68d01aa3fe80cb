import { inject } from '@angular/core';
import { isRefusal } from '../core/api/api-messages';
import { inTime } from '../core/api/in-time';
import { SignalRService } from '../session/hub/signal-r-service';

/** What the history of jobs tells of one. */
export interface JobRow {
  id: string | number;
  /** None while it runs. */
  status?: 'success' | 'failed';
}

type JobHistory = () => Promise<readonly JobRow[]>;

export interface JobFollower {
  /**
   * Starts a job, which is followed from then on in the place of the last one. Fails when it has not started. Nobody may
   * know that for a while, after an answer was lost.
   */
  start(history: JobHistory, request: () => Promise<unknown>): Promise<void>;
  /** The hub has told that a job has ended. False when that is another one, as those are that were there before. */
  end(id?: JobRow['id']): boolean;
  /** Its user no longer waits for it. */
  leave(): void;
}

interface Job {
  history: JobHistory;
  isStarted: Promise<unknown>;
  /** Those that were there before it; none where the history did not answer. */
  earlier?: ReadonlySet<JobRow['id']>;
  hasEnded?: true;
}

/** In milliseconds. The job does not wait longer for the history: without it, the hub alone tells how the job ends. */
const longestLook = 3000;
const betweenLooks = 3000;

/**
 * Looks after the job that the user has started last. The hub tells how a job ended, but not what happened while the client
 * did not hear it. The history does, and the job is surely the one when no other has come since.
 */
export function jobFollower(onEnd: (job: Required<JobRow>) => void): JobFollower {
  /** The one that its user waits for. */
  let job: Job | undefined;
  /** The one that was started last. */
  let latest: Job | undefined;

  /** Whether the history has the job, whose end it may tell, too. Null where that is refused. */
  async function look(looked: Job): Promise<boolean | null | undefined> {
    const rows = await inTime(looked.history()).catch((error: unknown) => (isRefusal(error) ? null : undefined));
    if (!rows) return rows;
    if (!looked.earlier) return undefined;
    const isSince = (id: JobRow['id']) => latest !== looked && !latest?.earlier?.has(id);
    const [own, ...others] = rows.filter(({ id }) => !looked.earlier?.has(id) && !isSince(id));
    if (job === looked && own?.status && !others.length) {
      job = undefined;
      looked.hasEnded = true;
      onEnd({ ...own, status: own.status });
    }
    return !!own;
  }

  inject(SignalRService).listening$.subscribe(async () => {
    const looked = job;
    await looked?.isStarted.catch(() => undefined);
    if (looked && job === looked) await look(looked);
  });

  return {
    async start(history, request) {
      job = undefined;
      const rows = await inTime(history(), longestLook).catch(() => undefined);
      const own: Job = { history, isStarted: inTime(request()), earlier: rows && new Set(rows.map(({ id }) => id)) };
      job = latest = own;
      try {
        await own.isStarted;
      } catch (error) {
        // Perhaps only the answer was lost, and the job runs.
        let isKnown = isRefusal(error) ? false : await look(own);
        while (isKnown === undefined && own.earlier) {
          await new Promise((resolve) => setTimeout(resolve, betweenLooks));
          isKnown = await look(own);
        }
        if (isKnown || own.hasEnded) return;
        if (isKnown === false && job === own) job = undefined;
        throw error;
      }
    },
    end(id) {
      if (!job || (id !== undefined && job.earlier?.has(id))) return false;
      job.hasEnded = true;
      job = undefined;
      return true;
    },
    leave: () => (job = undefined),
  };
}
