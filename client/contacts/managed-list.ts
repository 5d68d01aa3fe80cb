import type { Signal } from '@angular/core';
import { computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { NavigationService } from '../core/navigation/navigation-service';
import { VlmNotificationService } from '../kit/dialogs/toasts/vlm-notification-service';
import type { WholeList } from '../kit/lists/whole-list';
import { wholeList } from '../kit/lists/whole-list';
import { PermissionsService } from '../session/permissions/permissions-service';

interface ManagedRow {
  /** None before the server has stored it. */
  id?: number;
  sortIndex: number;
}

interface ManagedListOptions<T> {
  load: (locationId: number) => Promise<T[]>;
  save: (locationId: number, rows: readonly T[]) => Promise<T[]>;
  remove: (id: number) => Promise<T[]>;
  failures: { load: string; save: string; remove: string };
  removed: string;
  /** The server's list is another one now. */
  onStored?: () => void;
}

interface Step<T> {
  change: (rows: readonly T[]) => readonly T[];
  send: (rows: readonly T[]) => Promise<T[]>;
  success: string;
  failure: string;
  /** A refused change stays on the screen and goes along with the next one. */
  isKept: boolean;
}

export interface ManagedList<T> {
  readonly list: WholeList<T>;
  /** As its managers see it, with what is still on its way. */
  readonly rows: Signal<readonly T[]>;
  readonly isSaving: Signal<boolean>;
  change(change: (rows: readonly T[]) => readonly T[]): Promise<void>;
  /** Puts a row at another place. */
  move(from: number, to: number): Promise<void>;
  remove(row: T): Promise<void>;
}

const numbered = <T extends ManagedRow>(rows: readonly T[]) => rows.map((row, sortIndex) => ({ ...row, sortIndex }));

/**
 * A list of the current dashboard that its managers arrange. Each change sends the whole list, one after the other, to the
 * dashboard that it was made on; the answer takes its place.
 */
export function managedList<T extends ManagedRow>(options: ManagedListOptions<T>): ManagedList<T> {
  const permissionsService = inject(PermissionsService);
  const vlmNotificationService = inject(VlmNotificationService);
  const locationId = computed(() =>
    permissionsService.isManagerOf() ? permissionsService.currentLocation?.id : undefined,
  );
  const list = wholeList({ owner: locationId, load: options.load, failure: options.failures.load });

  /** The work on one dashboard's list, which goes on when another one is chosen. */
  const work = linkedSignal({
    source: locationId,
    computation: () => ({ steps: signal<readonly Step<T>[]>([]), last: Promise.resolve(), stored: [] as readonly T[] }),
  });
  const sending = signal(0);
  const shown = (stored: readonly T[], steps: readonly Step<T>[]) =>
    steps.reduce((rows, { change }) => change(rows), stored);

  function run(step: Step<T>): Promise<void> {
    // Saving a list that never came would say that it is empty.
    if (!list.isLoaded() || !permissionsService.isManagerOf()) return Promise.resolve();
    const own = work();
    if (!own.steps().length) own.stored = list.all();
    own.steps.update((steps) => [...steps, step]);
    sending.update((count) => count + 1);
    own.last = own.last.then(() => send(own, step));
    return own.last;
  }

  async function send(own: ReturnType<typeof work>, step: Step<T>): Promise<void> {
    const steps = own.steps().slice(0, own.steps().indexOf(step) + 1);
    try {
      own.stored = await step.send(shown(own.stored, steps));
      own.steps.update((all) => all.filter((other) => !steps.includes(other)));
      if (work() === own) list.change(() => own.stored);
      options.onStored?.();
      vlmNotificationService.showSuccess(step.success);
    } catch (error) {
      if (!step.isKept) own.steps.update((all) => all.filter((other) => other !== step));
      vlmNotificationService.showFailure(step.failure, error);
    } finally {
      sending.update((count) => count - 1);
    }
  }

  function change(change: Step<T>['change']): Promise<void> {
    const of = locationId();
    return run({
      change: (rows) => numbered(change(rows)),
      send: (rows) => options.save(of ?? 0, rows),
      success: 'The changes were saved.',
      failure: options.failures.save,
      isKept: true,
    });
  }

  const rows = computed(() => shown(list.all(), work().steps()));
  return {
    list,
    rows,
    isSaving: computed(() => sending() > 0),
    change,
    async move(from, to) {
      const moved = rows()[from];
      if (!moved || from === to || to < 0 || to >= rows().length) return;
      await change((all) => {
        const others = all.filter(({ id }) => id !== moved.id);
        const row = all.find(({ id }) => id === moved.id);
        return row ? [...others.slice(0, to), row, ...others.slice(to)] : all;
      });
    },
    async remove({ id }) {
      if (id === undefined) return;
      await run({
        change: (all) => all,
        send: () => options.remove(id),
        success: options.removed,
        failure: options.failures.remove,
        isKept: false,
      });
    },
  };
}

/** Shows another page to whoever may not manage the current dashboard, also when that is a new one. */
export function leaveWithoutRights(): void {
  const navigationService = inject(NavigationService);
  const permissionsService = inject(PermissionsService);
  effect(() => {
    const { currentLocation } = permissionsService;
    if (currentLocation && !permissionsService.isManagerOf(currentLocation)) navigationService.navigateToUnautorized();
  });
}
