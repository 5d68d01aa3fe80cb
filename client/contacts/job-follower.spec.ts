import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { SignalRService } from '../session/hub/signal-r-service';
import { jobFollower } from './job-follower';

it('starts a job also while the history does not answer', async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: SignalRService, useValue: { listening$: NEVER } }] });
  const job = TestBed.runInInjectionContext(() => jobFollower(vi.fn()));
  const request = vi.fn(async () => undefined);
  void job.start(() => new Promise(() => undefined), request);
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(request).toHaveBeenCalledOnce();
  expect(job.isFollowed(7)).toBe(true);
});
