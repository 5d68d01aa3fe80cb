/*
 * Polls two lists on one page under fake timers while `isDown` switches the server off and on, and
 * counts the toasts. The clock runs on through the test, with a poll at each full minute.
 */
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { pagedList } from '../lists/paged-list';
import { poll } from './poll';

it('tells of an outage once, whatever it keeps from a page, and of the next one again', async () => {
  vi.useFakeTimers();
  const showFailure = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: VlmNotificationService, useValue: { showFailure } }] });
  let isDown = false;
  const open = (failure: string) =>
    pagedList({
      owner: () => 1,
      load: async () => {
        if (isDown) throw new Error('Down');
        return { data: [], totalCount: 0 };
      },
      start: { field: 'id', sort: 'asc', pageSize: 10 },
      failure,
    });
  const lists = TestBed.runInInjectionContext(() => {
    const opened = [open('No requests'), open('No schedule')];
    poll(60_000, ...opened);
    return opened;
  });
  await vi.advanceTimersByTimeAsync(1000);
  isDown = true;
  // The polls at 60, 120 and 180 seconds fail. Within the first, both lists share one `isNews`, so
  // the second stays silent; later ones find `hasFailed` set.
  await vi.advanceTimersByTimeAsync(180_000);
  expect(showFailure).toHaveBeenCalledOnce();
  // Whoever asks by hand is answered.
  lists[1].reload();
  await vi.advanceTimersByTimeAsync(1000);
  expect(showFailure).toHaveBeenCalledTimes(2);

  isDown = false;
  // The poll at 240 seconds succeeds, which makes the failure at 300 seconds news again.
  await vi.advanceTimersByTimeAsync(60_000);
  isDown = true;
  await vi.advanceTimersByTimeAsync(60_000);
  expect(showFailure).toHaveBeenCalledTimes(3);
  vi.useRealTimers();
});
