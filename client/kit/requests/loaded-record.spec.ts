/*
 * Moves `loadedRecord` through owners whose requests stay open, then settles these out of order.
 * `answers` keeps the two ends of each promise by owner, so the test decides when and how each
 * request ends.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { settled } from '../../testing/settled';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { loadedRecord } from './loaded-record';

it('shows no record of a dashboard that was left, however late it comes or fails', async () => {
  const showFailure = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: VlmNotificationService, useValue: { showFailure } }] });
  const owner = signal(1);
  const answers = new Map<number, { resolve: (record: object) => void; reject: (reason: Error) => void }>();
  const load = (of: number) => new Promise<object>((resolve, reject) => answers.set(of, { resolve, reject }));
  const record = TestBed.runInInjectionContext(() => loadedRecord({ owner, load, failure: 'Not loaded' }));
  const go = async (to: number) => {
    owner.set(to);
    // The resource asks from an effect, so without the tick no request would be in `answers` yet.
    TestBed.tick();
    await settled();
  };
  await go(1);
  await go(2);
  await go(3);
  answers.get(3)!.resolve({ of: 3 });
  await settled();
  // The answers for 1 and 2 come while 3 is asked for, so neither touches the value or
  // `hasFailed`.
  answers.get(1)!.resolve({ of: 1 });
  answers.get(2)!.reject(new Error('Busy'));
  await settled();
  expect([record.value(), record.hasFailed()]).toEqual([{ of: 3 }, false]);
  expect(showFailure).not.toHaveBeenCalled();
  // Nothing has answered for 4: the change of owner alone clears the record of 3.
  await go(4);
  expect(record.value()).toBeUndefined();
});
