/*
 * Drives managedList against a server kept in memory, whose saves stay open until a test answers
 * or fails them. Each test calls open() for a list loaded from dashboard 1 and begins changes
 * through after(), which does not wait for them to end. The test then decides the outcome, and
 * others() can replace the server's list at any moment between. The expectations compare what is
 * on the screen with what was sent, in which order and to which dashboard. Status 0 plays a
 * request without an answer and 409 a refusal.
 */
import { TestBed } from '@angular/core/testing';
import { ApiResponse } from '../core/api/api-messages';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../testing/test-session';
import type { ManagedRow } from './managed-list';
import { managedList } from './managed-list';

interface Tag extends ManagedRow {
  name: string;
}

/**
 * The sortIndex is the id and so begins at 1; only a list that was numbered anew passes the check
 * in save, which wants 0, 1, 2.
 */
const tag = (id: number, name: string): Tag => ({ id, name, sortIndex: id, locationId: 1, accountId: 1 });
const stored = [tag(1, 'VIP'), tag(2, 'Braces'), tag(3, 'Recall')];

/** The list of the dashboard 1, which `others` can change; the test answers each save. */
async function open() {
  let server: readonly Tag[] = stored;
  const session = new TestSession({ isAdministrator: true, phoneNumbers: [{ id: 1 }, { id: 2 }] });
  // Hands out a copy at each call, and nothing for any dashboard but 1.
  const load = vi.fn(async (locationId: number) => (locationId === 1 ? [...server] : []));
  const saves: { locationId: number; names: string[]; ids: unknown[]; answer: (tags: Tag[]) => Promise<void> }[] = [];
  // Filled together with saves, so fail[1] rejects the same request that saves[1] would answer.
  const fail: ((status: number) => Promise<void>)[] = [];
  const toasts: string[] = [];
  const toast = (kind: string) => () => toasts.push(kind);
  // The tick lets Angular react to changed signals, and the millisecond on the fake clock lets
  // waiting promises go on. It stays far below the 5000 that a failure waits for the list.
  const settle = async () => {
    TestBed.tick();
    await vi.advanceTimersByTimeAsync(1);
  };
  const save = (locationId: number, tags: readonly Tag[]) =>
    new Promise<Tag[]>((resolve, reject) => {
      // A list numbered otherwise throws here, before it gets into saves. Recall, VIP, Braces must
      // come as 0, 1, 2, whatever numbers they had.
      expect(tags.map(({ sortIndex }) => sortIndex)).toEqual([...tags.keys()]);
      fail.push((status) => (reject(new ApiResponse(status)), settle()));
      saves.push({
        locationId,
        names: tags.map(({ name }) => name),
        ids: tags.map(({ id }) => id),
        answer: (all) => {
          // The server has the new list before the promise resolves, as the next change in the
          // queue loads it at once.
          server = all;
          resolve(all);
          return settle();
        },
      });
    });
  TestBed.configureTestingModule({
    providers: [
      ...session.providers,
      { provide: VlmNotificationService, useValue: { showSuccess: toast('saved'), showFailure: toast('failed') } },
    ],
  });
  // managedList calls inject, which works only within an injection context.
  const tags = TestBed.runInInjectionContext(() =>
    managedList<Tag>({
      load,
      save,
      // A deletion is answered at once and never shows up in saves.
      remove: async (removed) => [...(server = server.filter(({ id }) => id !== removed))],
      failures: { load: '', save: '', remove: '' },
      removed: '',
      nameOf: ({ name }) => name,
    }),
  );
  await settle();
  /** Lets what was begun go out. */
  const after = async (begun: Promise<void>) => {
    // Not awaited: a change ends only when its save is answered, which the test does later, so
    // waiting here would hang.
    void begun;
    await settle();
  };
  const show = async (id: number) => {
    await session.setCurrentLocationId(id);
    await settle();
  };
  const others = (tags: readonly Tag[]) => (server = tags);
  return { after, fail, load, others, saves, show, tags, toasts, names: () => tags.rows().map(({ name }) => name) };
}

describe('managedList', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('sends one change after the other, each with what the server has made of the one before', async () => {
    const { after, saves, tags, names } = await open();
    await after(tags.add({ name: 'Kids' }));
    await after(tags.move(2, 0));
    expect(names()).toEqual(['Recall', 'VIP', 'Braces', 'Kids']);
    expect(saves.map((save) => save.names)).toEqual([['VIP', 'Braces', 'Recall', 'Kids']]);
    await saves[0].answer([...stored, tag(9, 'Kids')]);
    // The second save waited for the first answer, so Kids goes out with the id 9 that the server
    // gave it, not without one.
    expect(saves[1].ids).toEqual([3, 1, 2, 9]);
  });

  it('keeps on the screen what could not be sent, and sends it along with the next change, be it a deletion', async () => {
    const { after, fail, saves, tags, names } = await open();
    await after(tags.update(1, { name: 'Gold' }));
    await fail[0](0);
    // The deletion has a request of its own that takes no other change along; Gold follows in a
    // save after it, which is saves[1].
    await after(tags.remove(2));
    expect(names()).toEqual(['Gold', 'Recall']);
    expect(saves[1].names).toEqual(['Gold', 'Recall']);
  });

  it('tries again only what the server lacks and nobody has changed since', async () => {
    type Opened = Awaited<ReturnType<typeof open>>;
    const [vip, braces, recall] = stored;
    // In the first and third case others have changed the same name or order, and theirs stays. In
    // the second and fourth they only added a row, so the failed change is made again. In the last
    // the server has Kids by now, and no second one is added.
    const cases: [make: (tags: Opened['tags']) => Promise<void>, meanwhile: Tag[], sent: string[]][] = [
      [(tags) => tags.update(1, { name: 'Gold' }), [tag(1, 'Platinum'), braces, recall], ['Platinum', 'Braces', 'Due']],
      [(tags) => tags.update(1, { name: 'Gold' }), [...stored, tag(9, 'New')], ['Gold', 'Braces', 'Due', 'New']],
      [(tags) => tags.move(2, 0), [vip, recall, braces], ['VIP', 'Due', 'Braces']],
      [(tags) => tags.move(2, 0), [...stored, tag(9, 'New')], ['Due', 'VIP', 'Braces', 'New']],
      [(tags) => tags.add({ name: 'Kids' }), [...stored, tag(9, 'Kids')], ['VIP', 'Braces', 'Due', 'Kids']],
    ];
    for (const [make, meanwhile, sent] of cases) {
      const { after, fail, others, saves, tags } = await open();
      await after(make(tags));
      await fail[0](0);
      // Comes after the failure, so that the list looked at then still lacks the change and the
      // step is kept for another try.
      others(meanwhile);
      await after(tags.update(3, { name: 'Due' }));
      expect(saves[1].names).toEqual(sent);
      // open() configures the test module anew, which Angular refuses once it has been used.
      TestBed.resetTestingModule();
    }
  });

  it('sends once what is entered again after a failure', async () => {
    const { after, fail, saves, tags } = await open();
    for (const [index, names] of [
      ['VIP', 'Braces', 'Recall', 'Kids'],
      ['Gold', 'Braces', 'Recall', 'Kids'],
    ].entries()) {
      // Entering Gold again changes nothing on the screen, yet it must be sent, because the first
      // try failed. Otherwise there would be three saves instead of four.
      const enter = () => (index ? tags.update(1, { name: 'Gold' }) : tags.add({ name: 'Kids' }));
      await after(enter());
      await fail.at(-1)!(0);
      await after(enter());
      expect(saves.at(-1)?.names).toEqual(names);
      await fail.at(-1)!(0);
    }
    expect(saves).toHaveLength(4);
  });

  it('shows a tag that was stored although no answer came, which does not come back once it is deleted', async () => {
    const { after, fail, others, tags, names } = await open();
    await after(tags.add({ name: 'Kids' }));
    // Set before the failure, so that the look at the server finds Kids and takes the change as
    // done. A step left over would add Kids again after the deletion.
    others([...stored, tag(9, 'Kids')]);
    await fail[0](0);
    expect(tags.rows().at(-1)?.id).toBe(9);
    await after(tags.remove(9));
    expect(names()).toEqual(['VIP', 'Braces', 'Recall']);
  });

  it('tells of a failure only when the server lacks the change', async () => {
    type Opened = Awaited<ReturnType<typeof open>>;
    const [vip, braces, recall] = stored;
    const gold = { ...vip, name: 'Gold' };
    // With row 1 deleted by others, renaming it alters nothing in the server's list, which could
    // pass for done; it counts as failed because the row must still be there.
    const cases: [make: (tags: Opened['tags']) => Promise<void>, server: Tag[], toast: string][] = [
      [(tags) => tags.add({ name: 'Kids' }), [...stored, tag(9, 'Kids')], 'saved'],
      [(tags) => tags.add({ name: 'Kids' }), stored, 'failed'],
      [(tags) => tags.update(1, { name: 'Gold' }), [gold, braces, recall, tag(9, 'By others')], 'saved'],
      [(tags) => tags.update(1, { name: 'Gold' }), [tag(1, 'Platinum'), braces, recall], 'failed'],
      [(tags) => tags.update(1, { name: 'Gold' }), [braces, recall], 'failed'],
      [(tags) => tags.move(2, 0), [recall, vip, braces], 'saved'],
      [(tags) => tags.move(2, 0), [vip, recall, braces], 'failed'],
    ];
    for (const [make, server, toast] of cases) {
      const { after, fail, others, tags, toasts } = await open();
      await after(make(tags));
      others(server);
      await fail[0](0);
      expect(toasts).toEqual([toast]);
      TestBed.resetTestingModule();
    }
  });

  it('takes back what the server refuses, which would spoil every later change', async () => {
    const { after, fail, saves, tags, names } = await open();
    await after(tags.add({ name: 'Taken' }));
    await after(tags.move(0, 1));
    // After 409 the added row is dropped, while the move that waited behind it is still sent. With
    // status 0 the row would have stayed and gone along.
    await fail[0](409);
    expect([names(), saves[1].names]).toEqual([
      ['Braces', 'VIP', 'Recall'],
      ['Braces', 'VIP', 'Recall'],
    ]);
  });

  it('saves to the dashboard of the change when another one is chosen, and shows it to whoever comes back', async () => {
    const { after, load, saves, show, tags, names } = await open();
    const loads = () => load.mock.calls.map(([locationId]) => locationId);
    await after(tags.move(0, 1));
    await after(tags.move(0, 2));
    await show(2);
    await saves[0].answer(stored);
    expect([names(), saves.map(({ locationId }) => locationId)]).toEqual([[], [1, 1]]);
    await show(1);
    // Taken while the second save is still open: coming back to dashboard 1 waits for it before
    // loading, so exactly one load follows its answer.
    const before = loads();
    await saves[1].answer(stored);
    expect(loads()).toEqual([...before, 1]);
    expect(names()).toEqual(['VIP', 'Braces', 'Recall']);
  });

  it('changes the list that others have made meanwhile, and brings nothing back', async () => {
    const { after, others, saves, tags, names } = await open();
    // The screen still shows Braces, which others have deleted. The move is made on the list
    // loaded just before the save, so Braces is not sent back.
    others([tag(1, 'Gold'), tag(3, 'Recall'), tag(4, 'New')]);
    await after(tags.move(2, 0));
    expect(saves[0].names).toEqual(['Recall', 'Gold', 'New']);
    await saves[0].answer([tag(3, 'Recall'), tag(1, 'Gold'), tag(4, 'New')]);
    others([tag(1, 'Gold')]);
    await after(tags.update(3, { name: 'Recall!' }));
    // Row 3 is gone when its change is due, so no second save starts and the screen takes over the
    // server's list.
    expect([names(), saves.length]).toEqual([['Gold'], 1]);
  });
});
