import assert from 'node:assert/strict';
import { test } from 'node:test';
import { registerPushAfterSleep } from './sleep-detector.ts';

test('a sleep is told once, a late timer is none', (t) => {
  t.mock.timers.enable({ apis: ['setInterval'] });
  let now = 0;
  t.mock.method(Date, 'now', () => now);
  let wakes = 0;
  registerPushAfterSleep(() => (wakes += 1));
  const counted = [0, 18_000, 18_001, 0].map((late) => {
    now += 2000 + late;
    t.mock.timers.tick(2000);
    return wakes;
  });
  assert.deepEqual(counted, [0, 0, 1, 1]);
});
