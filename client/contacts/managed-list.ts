import { moveItemInArray } from '@angular/cdk/drag-drop';
import type { Signal } from '@angular/core';
import { computed, inject, linkedSignal, signal } from '@angular/core';
import { ApiResponse } from '../core/api/api-messages';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import { drawnInPortions } from '../kit/lists/drawn-in-portions';
import type { WholeList } from '../kit/lists/whole-list';
import { wholeList } from '../kit/lists/whole-list';
import { readLatest, reorder } from '../kit/requests/latest';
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
  /** The server's list is another one now. */
  onStored?: () => void;
}

interface Step<T> {
  change: (rows: readonly T[]) => readonly T[];
  /** Changes this row, which must still be there. */
  updates?: number;
  /** Removes this row alone; all other changes are sent with the whole list. */
  removes?: number;
}

export interface ManagedList<T> {
  readonly list: WholeList<T>;
  /** As its managers see it, with what is still on its way. A row without an id cannot be changed yet. */
  readonly rows: Signal<readonly T[]>;
  readonly drawnRows: Signal<readonly T[]>;
  add(row: Omit<T, keyof ManagedRow>): Promise<void>;
  /** Sends nothing when the row is like that already. */
  update(id: number | undefined, changed: Partial<T>): Promise<void>;
  /** Puts a row at another place. */
  move(from: number, to: number): Promise<void>;
  remove(id: number | undefined): Promise<void>;
}

const numbered = <T extends ManagedRow>(rows: readonly T[]) => rows.map((row, sortIndex) => ({ ...row, sortIndex }));

/** The server has said no, and would again. */
const isRefusal = (error: unknown) => error instanceof ApiResponse && error.status >= 400 && error.status < 500;

/**
 * A list of the current dashboard that its managers arrange. Each change sends the whole list as the server has it by now,
 * one after the other, to the dashboard that it was made on; the answer takes its place. What could not be sent stays on
 * the screen and goes along with the next change.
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
    computation: () => ({ steps: signal<readonly Step<T>[]>([]) }),
  });
  const shown = (stored: readonly T[], steps: readonly Step<T>[]) =>
    steps.reduce((rows, { change }) => change(rows), stored);
  const rows = computed(() => shown(list.all(), work().steps()));

  async function run(step: Step<T>): Promise<void> {
    const of = locationId();
    // Saving a list that never came would say that it is empty.
    if (of === undefined || !list.isLoaded()) return;
    const own = work();
    own.steps.update((steps) => [...steps, step]);
    const sent = (lastSent.get(of) ?? Promise.resolve()).then(() => send(own, step, of));
    lastSent.set(of, sent);
    await sent;
  }

  async function send(own: ReturnType<typeof work>, step: Step<T>, of: LocationId): Promise<void> {
    const { removes, updates } = step;
    const isRemoval = removes !== undefined;
    const sent = isRemoval ? [step] : own.steps().slice(0, own.steps().indexOf(step) + 1);
    const settle = () => own.steps.update((steps) => steps.filter((other) => !sent.includes(other)));
    const save = async () => {
      const latest = await options.load(of);
      if (updates !== undefined) await readLatest(Promise.resolve(latest.find(({ id }) => id === updates)));
      return options.save(of, numbered(shown(latest, sent)));
    };
    try {
      const stored = await (isRemoval ? options.remove(removes) : save());
      settle();
      if (work() === own) list.change(() => stored);
      options.onStored?.();
      vlmNotificationService.showSuccess(isRemoval ? options.removed : 'The changes were saved.');
    } catch (error) {
      if (isRemoval || isRefusal(error)) settle();
      // What is in its way may have come or gone since the list was loaded.
      if (isRefusal(error) && work() === own) list.reload();
      vlmNotificationService.showFailure(isRemoval ? options.failures.remove : options.failures.save, error);
    }
  }

  return {
    list,
    rows,
    drawnRows: drawnInPortions(rows),
    async add(row) {
      const own = { locationId: locationId(), accountId: permissionsService.accountId, sortIndex: 0 };
      await run({ change: (all) => [...all, { ...row, ...own } as T] });
    },
    async update(id, changed) {
      const before = rows().find((row) => row.id === id);
      const isOther = (Object.keys(changed) as (keyof T)[]).some((key) => before?.[key] !== changed[key]);
      if (id === undefined || !before || !isOther) return;
      await run({ change: (all) => all.map((row) => (row.id === id ? { ...row, ...changed } : row)), updates: id });
    },
    async move(from, to) {
      const order = [...rows()];
      const id = order[from]?.id;
      if (id === undefined || from === to || to < 0 || to >= order.length) return;
      moveItemInArray(order, from, to);
      await run({ change: (all) => reorder(all, order, id) });
    },
    async remove(id) {
      // Its question may have been answered after another dashboard was chosen.
      if (id === undefined || !rows().some((row) => row.id === id)) return;
      await run({ change: (all) => all.filter((row) => row.id !== id), removes: id });
    },
  };
}
