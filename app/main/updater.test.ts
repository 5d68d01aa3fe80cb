import assert from 'node:assert/strict';
import { EventEmitter } from 'node:events';
import { test } from 'node:test';
import type { AppUpdater } from 'electron-updater';
import { followUpdater } from './updater.ts';

test('the user reads how far an update is, and it is installed a moment after it has arrived', (t) => {
  t.mock.timers.enable({ apis: ['setTimeout'] });
  const told: unknown[][] = [];
  const quitAndInstall = t.mock.fn();
  const updater = Object.assign(new EventEmitter(), { quitAndInstall });
  const log = { info: () => undefined, warn: () => undefined, error: () => undefined };
  followUpdater(updater as unknown as AppUpdater, log, (...message) => told.push(message));

  updater.emit('checking-for-update');
  updater.emit('update-not-available', { version: '8.8.3' });
  updater.emit('update-available', { version: '9.0.0' });
  updater.emit('download-progress', { percent: 41.6 });
  updater.emit('download-progress');
  updater.emit('error', new Error('Not signed'));
  updater.emit('update-downloaded');
  assert.deepEqual(told, [
    ['Checking for update...'],
    ['Update not available.', true],
    ['Update available. Version: 9.0.0'],
    ['Download progress...42%', false],
    ['Download progress...', false],
    ['Error in auto-updater.', true],
    ['Update downloaded; will install in 5 seconds'],
  ]);
  t.mock.timers.tick(4999);
  assert.equal(quitAndInstall.mock.callCount(), 0);
  t.mock.timers.tick(1);
  assert.equal(quitAndInstall.mock.callCount(), 1);
});
