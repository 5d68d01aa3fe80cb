import { moveItemInArray } from '@angular/cdk/drag-drop';
import type { Signal } from '@angular/core';
import { computed, inject, linkedSignal, signal } from '@angular/core';
import { isRefusal } from '../core/api/api-messages';
import { inTime } from '../core/api/in-time';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { drawnInPortions } from '../kit/lists/drawn-in-portions';
import type { WholeList } from '../kit/lists/whole-list';
import { wholeList } from '../kit/lists/whole-list';
import { changesOf, isSame, readLatest, reorder } from '../kit/requests/latest';
import { PermissionsService } from '../session/permissions/permissions-service';

export interface ManagedRow {
  /** None before the server has stored it. */
  id?: number;
  sortIndex: number;
  locationId: LocationId;
  accountId: number;
}

interface ManagedListOptions<T> {
  load: (locationId: LocationId) => Promise<T[]>;
  save: (locationId: LocationId, rows: readonly T[]) => Promise<T[]>;
  remove: (id: number) => Promise<T[]>;
  failures: { load: string; save: string; remove: string };
  removed: string;
  /** No two rows have the same name. */
  nameOf: (row: T) => string;
  /** The server's list is another one now. */
  onStored?: () => void;
}

/**
 * A change that can be made again to a newer list. Ada renames "New" to "VIP" and gets no answer, and then Max renames it
 * to "Gold": `before` has "New" and `latest` has "Gold", and so her step leaves it alone.
 */
interface Step<T> {
  change: (rows: readonly T[], before: readonly T[], latest: readonly T[]) => readonly T[];
  /** Changes this row, which must still be there. */
  updates?: number;
  /** Removes this row alone; all other changes are sent with the whole list. */
  removes?: number;
  /** What the server had when it was tried without an answer. */
  before?: readonly T[];
}

export interface ManagedList<T> {
  readonly list: WholeList<T>;
  /** As its managers see it, with what is still on its way. A row without an id cannot be changed yet. */
  readonly rows: Signal<readonly T[]>;
  readonly drawnRows: Signal<readonly T[]>;
  /** Whether another row has the name. */
  isTaken(name: string, id?: number): boolean;
  add(row: Omit<T, keyof ManagedRow>): Promise<void>;
  /** Sends nothing when the server's row is like that already. */
  update(id: number | undefined, changed: Partial<T>): Promise<void>;
  /** Puts a row at another place. */
  move(from: number, to: number): Promise<void>;
  remove(id: number | undefined): Promise<void>;
}

/** In milliseconds: for so long a failure waits for the list, which may tell that it was none. */
const longestLook = 5000;

/** In the order of the first list. */
const commonIds = (rows: readonly ManagedRow[], others: readonly ManagedRow[]) =>
  rows.map(({ id }) => id).filter((id) => others.some((other) => other.id === id));

const comparable = (name: string) => name.trim().toLowerCase();

const numbered = <T extends ManagedRow>(rows: readonly T[]) => rows.map((row, sortIndex) => ({ ...row, sortIndex }));

/**
 * A list of the current dashboard that its managers arrange. Each change sends the whole list as the server has it by now,
 * one after the other, to the dashboard that it was made on; the answer takes its place. What could not be sent stays on
 * the screen and goes along with the next change, unless the server has it by then or somebody has changed the same.
 */
export function managedList<T extends ManagedRow>(options: ManagedListOptions<T>): ManagedList<T> {
  const permissionsService = inject(PermissionsService);
  const vlmNotificationService = inject(VlmNotificationService);
  const locationId = computed(() => permissionsService.pageLocationId);
  /** The last request to each dashboard. Whoever comes back to one waits for it, to see what it has changed. */
  const lastSent = new Map<LocationId, Promise<void>>();
  const list = wholeList({
    owner: locationId,
    load: async (of) => {
      await lastSent.get(of);
      return options.load(of);
    },
    failure: options.failures.load,
  });

  /** The work on one dashboard's list, which goes on when another one is chosen. */
  const work = linkedSignal({
    source: locationId,
    computation: () => ({ steps: signal<readonly Step<T>[]>([]), stored: [] as readonly T[] }),
  });
  const shown = (stored: readonly T[], steps: readonly Step<T>[]) =>
    steps.reduce((rows, { change, before = stored }) => change(rows, before, stored), stored);
  const rows = computed(() => shown(list.all(), work().steps()));

  /** Whether the server's list has all of these by now: they would not change it once more. */
  function hasAll(stored: readonly T[], steps: readonly Step<T>[]): boolean {
    const again = steps.map((step) => ({ ...step, before: [] }));
    const isThere = (row?: number) => row === undefined || stored.some(({ id }) => id === row);
    return steps.every(({ updates }) => isThere(updates)) && isSame(shown(stored, again), stored);
  }

  /** Shows the server's list. Of what was tried before, only that stays which still changes it. */
  function take(own: ReturnType<typeof work>, stored: readonly T[]): void {
    own.stored = stored;
    own.steps.update((steps) =>
      steps.filter(
        ({ before }, index) =>
          !before || !isSame(shown(stored, steps.slice(0, index)), shown(stored, steps.slice(0, index + 1))),
      ),
    );
    if (work() === own) list.change(() => stored);
  }

  async function run(step: Step<T>): Promise<void> {
    const of = locationId();
    // Saving a list that never came would say that it is empty.
    if (of === undefined || !list.isLoaded()) return;
    const own = work();
    take(own, list.all());
    own.steps.update((steps) => [...steps, step]);
    const sent = (lastSent.get(of) ?? Promise.resolve()).then(() => send(own, step, of));
    lastSent.set(of, sent);
    await sent;
  }

  async function send(own: ReturnType<typeof work>, step: Step<T>, of: LocationId): Promise<void> {
    const { removes, updates } = step;
    const isRemoval = removes !== undefined;
    const sent = () => (isRemoval ? [step] : own.steps().slice(0, own.steps().indexOf(step) + 1));
    const settle = (done = sent()) => own.steps.update((steps) => steps.filter((other) => !done.includes(other)));
    let latest: readonly T[] | undefined;
    const save = async () => {
      latest = await options.load(of);
      take(own, latest);
      if (updates !== undefined) await readLatest(Promise.resolve(latest.find(({ id }) => id === updates)));
      return options.save(of, numbered(shown(latest, sent())));
    };
    const finish = (stored: readonly T[]) => {
      settle();
      take(own, stored);
      options.onStored?.();
      vlmNotificationService.showSuccess(isRemoval ? options.removed : 'The changes were saved.');
    };
    try {
      finish(await inTime(isRemoval ? options.remove(removes) : save()));
    } catch (error) {
      // What is in its way may have come or gone since the list was loaded, or it was stored although no answer came.
      const stored = await inTime(options.load(of), longestLook).catch(() => undefined);
      const tried = sent();
      if (stored && !isRefusal(error) && hasAll(stored, tried)) return finish(stored);
      vlmNotificationService.showFailure(isRemoval ? options.failures.remove : options.failures.save, error);
      if (isRemoval || isRefusal(error)) settle();
      else {
        const withBefore = (each: Step<T>) => ({ ...each, before: latest ?? each.before ?? own.stored });
        own.steps.update((steps) => steps.map((each) => (tried.includes(each) ? withBefore(each) : each)));
      }
      if (stored) take(own, stored);
    }
  }

  const hasName = (row: T, name: string) => comparable(options.nameOf(row)) === comparable(name);
  const find = (all: readonly T[], name: string, id?: number) => all.find((row) => row.id !== id && hasName(row, name));

  /** What was tried without an answer, and still changes the server's list. */
  const failed = () =>
    work()
      .steps()
      .filter(({ before }) => before);

  return {
    list,
    rows,
    drawnRows: drawnInPortions(rows),
    isTaken: (name, id) => !!find(rows(), name, id),
    async add(row) {
      const own = { locationId: locationId(), accountId: permissionsService.accountId, sortIndex: 0 };
      const added = { ...row, ...own } as T;
      const name = options.nameOf(added);
      await run({
        change: (all, before, latest) => {
          if (find(latest, name) && !find(before, name)) return all;
          // One that could not be saved is entered once more.
          const others = all.filter((other) => other.id !== undefined || !hasName(other, name));
          return [...others, added];
        },
      });
    },
    async update(id, changed) {
      const before = rows().find((row) => row.id === id);
      const isOther = (Object.keys(changed) as (keyof T)[]).some((key) => before?.[key] !== changed[key]);
      const hasFailed = failed().some(({ updates }) => updates === id);
      if (id === undefined || !before || !(isOther || hasFailed)) return;
      await run({
        change: (all, ...states) => {
          const [was, is] = states.map((stored) => stored.find((row) => row.id === id));
          const byOthers = was && is && changesOf(was, is);
          return all.map((row) => (row.id === id ? { ...row, ...changed, ...byOthers } : row));
        },
        updates: id,
      });
    },
    async move(from, to) {
      const order = [...rows()];
      const id = order[from]?.id;
      if (id === undefined || from === to || to < 0 || to >= order.length) return;
      moveItemInArray(order, from, to);
      await run({
        change: (all, before, latest) =>
          isSame(commonIds(before, latest), commonIds(latest, before)) ? reorder(all, order, id) : all,
      });
    },
    async remove(id) {
      // Its question may have been answered after another dashboard was chosen.
      if (id === undefined || !rows().some((row) => row.id === id)) return;
      await run({ change: (all) => all.filter((row) => row.id !== id), removes: id });
      const isRemoved = !rows().some((row) => row.id === id);
      // Its request takes nothing else along.
      if (isRemoved && failed().length) await run({ change: (all) => all });
    },
  };
}
