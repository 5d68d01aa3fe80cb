/*
 * Checks how the job follower decides whether a job has started and whose end it is told of, when
 * the history or the answer to the request is missing. The hub is a stream that never emits, so
 * what is learned comes from the history or from direct calls of end. Fake timers step over the
 * follower's waits, and the histories are arrays that the fake requests add rows to.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { ApiResponse } from '../core/api/api-messages';
import { SignalRService } from '../session/hub/signal-r-service';
import type { JobRow } from './job-follower';
import { jobFollower } from './job-follower';

it('starts a job also while the history does not answer', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const job = TestBed.runInInjectionContext(() => jobFollower(vi.fn()));
  const request = vi.fn(async () => undefined);
  // Not awaited, since the request never settles either.
  void job.start(() => new Promise(() => undefined), request);
  // Longer than the 3000 ms that the follower gives the history before it goes on without it.
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(request).toHaveBeenCalledOnce();
  // With no earlier ids known, an end of any job counts as that of the current one.
  expect(job.end(7)).toBe(true);
});

it('takes no job of somebody else for one that was refused', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const onEnd = vi.fn();
  const job = TestBed.runInInjectionContext(() => jobFollower(onEnd));
  const rows: JobRow[] = [];
  const refuse = async () => {
    // This finished row is new since the start, so a look at the history would report it. The 404
    // is a refusal, after which the follower does not look.
    rows.push({ id: 7, status: 'success' });
    throw new ApiResponse(404);
  };
  await expect(job.start(async () => [...rows], refuse)).rejects.toMatchObject({ status: 404 });
  expect(onEnd).not.toHaveBeenCalled();
});

it.each([true, false])('waits until the history tells whether a job without an answer has started: %s', async (has) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const onEnd = vi.fn();
  const onSettled = vi.fn();
  const job = TestBed.runInInjectionContext(() => jobFollower(onEnd));
  // While this is set the history fails without a refusal, which leaves the question open and
  // makes the follower ask again.
  let isCut = false;
  const history = async (): Promise<JobRow[]> => {
    if (isCut) throw new ApiResponse();
    return [...rows];
  };
  const rows: JobRow[] = [];
  const request = async () => {
    isCut = true;
    if (has) rows.push({ id: 7, status: 'success' });
    throw new ApiResponse();
  };
  job.start(history, request).then(
    () => onSettled('started'),
    () => onSettled('failed'),
  );
  // Time for several looks, 3000 ms apart, all of which fail.
  await vi.advanceTimersByTimeAsync(20_000);
  expect(onSettled).not.toHaveBeenCalled();
  isCut = false;
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  // Once the history answers, row 7 proves the start and, having a status, also gives the end. An
  // empty history proves that nothing started.
  expect(onSettled.mock.calls).toEqual([[has ? 'started' : 'failed']]);
  expect(onEnd).toHaveBeenCalledTimes(has ? 1 : 0);
});

it('leaves it to the hub to tell of a job without an answer whose history is refused', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const job = TestBed.runInInjectionContext(() => jobFollower(vi.fn()));
  const history = vi.fn(async (): Promise<JobRow[]> => []);
  const request = async () => {
    // The first look, before the request, still gets an empty list; only the one after it is
    // refused. A refusal ends the repeated looks.
    history.mockRejectedValue(new ApiResponse(403));
    throw new ApiResponse();
  };
  await expect(job.start(history, request)).rejects.toMatchObject({ status: 0 });
  // The job is kept although start has failed, so the hub can still report its end.
  expect(job.end(7)).toBe(true);
});

it('tells a job whose answer was lost from the one that was started after it', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const job = TestBed.runInInjectionContext(() => jobFollower(vi.fn()));
  for (const arrives of [true, false]) {
    const rows: JobRow[] = [];
    const history = async () => [...rows];
    const ends: string[] = [];
    const start = async (id: number, answers: boolean) => {
      const request = () => {
        // The second job always reaches the history, the first only in the round where it arrives.
        if (id > 1 || arrives) rows.push({ id });
        return answers ? Promise.resolve() : new Promise(() => undefined);
      };
      await job.start(history, request).then(
        () => ends.push(`${id} started`),
        () => ends.push(`${id} failed`),
      );
    };
    void start(1, false);
    await vi.advanceTimersByTimeAsync(5000);
    void start(2, true);
    // Long enough for the first request to time out and for the history to be asked about it.
    await vi.advanceTimersByTimeAsync(70_000);
    // If row 1 arrived, it is among the second job's earlier rows and so belongs to the first. If
    // not, row 2 is the only one; it is missing from those earlier rows, so it is not taken for
    // the first job's.
    expect(ends).toEqual(['2 started', arrives ? '1 started' : '1 failed']);
  }
  vi.useRealTimers();
});
