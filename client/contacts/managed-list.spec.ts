import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { TestSession } from '../testing/test-session';
import { managedList } from './managed-list';

interface Tag {
  id?: number;
  name: string;
  sortIndex: number;
}

const stored: Tag[] = [
  { id: 1, name: 'VIP', sortIndex: 0 },
  { id: 2, name: 'Braces', sortIndex: 1 },
  { id: 3, name: 'Recall', sortIndex: 2 },
];

/** The list of the dashboard 1; the test answers each save. */
async function open() {
  const session = new TestSession({ isAdministrator: true, phoneNumbers: [{ id: 1 }, { id: 2 }] });
  const saves: { locationId: number; tags: readonly Tag[]; answer: (tags: Tag[]) => void; refuse: () => void }[] = [];
  const save = (locationId: number, tags: readonly Tag[]) =>
    new Promise<Tag[]>((answer, reject) => saves.push({ locationId, tags, answer, refuse: () => reject('Busy') }));
  TestBed.configureTestingModule({
    providers: [
      ...session.providers,
      { provide: VlmNotificationService, useValue: { showSuccess: vi.fn(), showFailure: vi.fn() } },
    ],
  });
  const tags = TestBed.runInInjectionContext(() =>
    managedList<Tag>({
      load: async (locationId) => (locationId === 1 ? stored : []),
      save,
      remove: async () => [],
      failures: { load: '', save: '', remove: '' },
      removed: '',
    }),
  );
  TestBed.tick();
  await vi.waitFor(() => expect(tags.list.isLoaded()).toBe(true));
  return { session, saves, tags, names: () => tags.rows().map(({ name }) => name) };
}

describe('managedList', () => {
  it('sends one change after the other, each with what the server has made of the one before', async () => {
    const { saves, tags, names } = await open();
    void tags.change((all) => [...all, { name: 'Kids', sortIndex: 0 }]);
    void tags.move(2, 0);
    await vi.waitFor(() => expect(saves).toHaveLength(1));
    expect(names()).toEqual(['Recall', 'VIP', 'Braces', 'Kids']);
    expect(saves[0].tags.map(({ name, sortIndex }) => [name, sortIndex])).toEqual([
      ['VIP', 0],
      ['Braces', 1],
      ['Recall', 2],
      ['Kids', 3],
    ]);
    saves[0].answer([...stored, { id: 9, name: 'Kids', sortIndex: 3 }]);
    await vi.waitFor(() => expect(saves).toHaveLength(2));
    expect(saves[1].tags.map(({ id }) => id)).toEqual([3, 1, 2, 9]);
  });

  it('keeps a refused change on the screen and sends it along with the next', async () => {
    const { saves, tags, names } = await open();
    const first = tags.move(0, 1);
    await vi.waitFor(() => expect(saves).toHaveLength(1));
    saves[0].refuse();
    await first;
    expect(names()).toEqual(['Braces', 'VIP', 'Recall']);
    void tags.move(2, 0);
    await vi.waitFor(() => expect(saves).toHaveLength(2));
    expect(saves[1].tags.map(({ name }) => name)).toEqual(['Recall', 'Braces', 'VIP']);
  });

  it('saves to the dashboard of the change when another one is chosen meanwhile, and shows that one alone', async () => {
    const { session, saves, tags, names } = await open();
    void tags.move(0, 1);
    void tags.move(0, 2);
    await vi.waitFor(() => expect(saves).toHaveLength(1));
    await session.setCurrentLocationId(2);
    TestBed.tick();
    await vi.waitFor(() => expect(tags.list.isLoaded()).toBe(true));
    saves[0].answer([...stored]);
    await vi.waitFor(() => expect(saves).toHaveLength(2));
    expect(saves.map(({ locationId }) => locationId)).toEqual([1, 1]);
    saves[1].answer([...stored]);
    expect(names()).toEqual([]);
  });
});
