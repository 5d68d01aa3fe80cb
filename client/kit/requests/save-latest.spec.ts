/*
 * Holds each request of `saveLatest` open and settles it by hand, to show what is sent when.
 * `requests` lists them in the order of sending, with key and state joined, as in 'a1'.
 */
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { saveLatest } from './save-latest';

it('sends one state of a record at a time, then only the newest, and tells of a failure that nothing newer mends', async () => {
  const showFailure = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: VlmNotificationService, useValue: { showFailure } }] });
  const requests: { sent: string; settle: (isStored: boolean) => void }[] = [];
  const send = (key: string, state: string) =>
    new Promise<void>((resolve, reject) => {
      requests.push({ sent: key + state, settle: (isStored) => (isStored ? resolve() : reject(new Error())) });
    });
  const [saved, failed] = [vi.fn(), vi.fn()];
  const saving = TestBed.runInInjectionContext(() => saveLatest({ send, failure: 'Not saved.', saved, failed }));

  // State 1 goes out at once. While it is under way, 3 takes the place of 2, which is never sent;
  // 'b' does not wait for 'a'.
  for (const state of ['1', '2', '3']) saving.save('a', state);
  saving.save('b', '1');
  expect(requests.map(({ sent }) => sent)).toEqual(['a1', 'b1']);

  // State 3 is waiting when 1 fails, so the loop goes on without a toast or a call of `failed`.
  requests[0].settle(false);
  await vi.waitFor(() => expect(requests).toHaveLength(3));
  expect(requests[2].sent).toBe('a3');
  expect(showFailure).not.toHaveBeenCalled();

  requests[1].settle(true);
  requests[2].settle(false);
  await vi.waitFor(() => expect(saving.busy()).toBe(false));
  expect(saved).toHaveBeenCalledExactlyOnceWith('b', '1');
  expect(failed).toHaveBeenCalledExactlyOnceWith('a', '3');
  expect(showFailure).toHaveBeenCalledOnce();
});
