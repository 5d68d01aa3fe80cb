/*
 * Runs `saveChanges` against a server that is a plain object and can fail at three steps of a
 * save. `change` edits what is on the screen and waits for the save to end, after which the tests
 * compare `server` and `screen`.
 */
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../dialogs/toasts/vlm-notification-service';
import { saveChanges } from './save-changes';

const stored = { reminder: 'Old', thanks: 'Old', days: 1 };

/** A record on the screen, and the server that another user changes as well. */
function open() {
  TestBed.configureTestingModule({
    providers: [{ provide: VlmNotificationService, useValue: { showFailure: vi.fn() } }],
  });
  const all = { server: stored, screen: stored, fails: '' };
  const failOn = (step: string) => {
    if (all.fails === step) throw new Error(step);
  };
  const saves = TestBed.runInInjectionContext(() =>
    saveChanges<number, typeof stored>({
      read: async () => (failOn('reading'), all.server),
      send: async (_, record) => {
        failOn('sending');
        all.server = record;
        // The record is stored by now, so a failure here is that of a lost answer.
        failOn('answering');
      },
      show: (_, record) => (all.screen = record),
      failure: '',
    }),
  );
  const change = async (changes: Partial<typeof stored>, fails = '') => {
    all.fails = fails;
    saves.change(1, all.screen, changes);
    // This resolves after a failed save, too, because `saveLatest` turns the error into a toast.
    await saves.settled(1);
  };
  return { all, saves, change };
}

it('takes what could not be saved along with the next change, but nothing that others have changed since', async () => {
  for (const fails of ['reading', 'sending', 'answering']) {
    for (const byOthers of [{}, { reminder: 'By Max' }, { days: 5 }]) {
      const { all, change } = open();
      await change({ reminder: 'New', thanks: 'New' }, fails);
      expect(all.screen).toEqual({ ...stored, reminder: 'New', thanks: 'New' });
      all.server = { ...all.server, ...byOthers };
      await change({ thanks: 'Newest' });
      // The order of the spreads is the rule: an unsaved 'New' gives way to 'By Max', while
      // `thanks`, changed once more, wins.
      const expected = { ...stored, reminder: 'New', ...byOthers, thanks: 'Newest' };
      expect([fails, all.server, all.screen]).toEqual([fails, expected, expected]);
      TestBed.resetTestingModule();
    }
  }
});

it('keeps each change, also those that follow before the first is on the screen, and on a screen that begins anew none', async () => {
  const { all, saves, change } = open();
  saves.change(1, stored, { reminder: 'New' });
  saves.change(1, all.screen, { thanks: 'New' });
  // This passes the first state although the screen has moved on. Only the difference counts, so 2
  // days are added and neither 'Old' comes back.
  saves.change(1, stored, { days: 2 });
  await saves.settled(1);
  const changed = { reminder: 'New', thanks: 'New', days: 2 };
  expect([all.server, all.screen]).toEqual([changed, changed]);

  await change({ days: 3 }, 'sending');
  // The screen shows 3 already, so this changes nothing and is taken as another try.
  await change({ days: 3 });
  expect(all.server.days).toBe(3);
  await change({ days: 4 }, 'sending');
  // Without this, the failed 4 would go along with the next change.
  saves.forget();
  all.screen = all.server;
  await change({ thanks: 'Newest' });
  expect(all.server).toEqual({ reminder: 'New', thanks: 'Newest', days: 3 });
});
