import type { Signal } from '@angular/core';
import { inject, linkedSignal } from '@angular/core';
import { fromNowOn } from '../../core/lifecycle/from-now-on';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { attempt } from '../../kit/requests/attempt';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { DashboardChange, DashboardChoice } from './dashboard-choice';
import { withDashboard } from './dashboard-choice';
import type { Integration } from './integration';

export interface InstantDashboards {
  readonly choice: Signal<DashboardChoice>;
  setAll(isForAll: boolean): void;
  toggle(change: DashboardChange): void;
  /** Sends another setting in the same way. */
  send(request: () => Promise<unknown>): void;
}

export interface InstantDashboardsOptions<T> {
  choiceOf: (record: T) => DashboardChoice;
  setAll: (isForAll: boolean) => Promise<unknown>;
  set: (change: DashboardChange) => Promise<unknown>;
}

/** The dashboards of an integration whose page sends each change at once. */
export function injectInstantDashboards<T extends object>(
  { record, keep, load }: Integration<T>,
  options: InstantDashboardsOptions<T>,
): InstantDashboards {
  const permissionsService = inject(PermissionsService);
  const subscriptions = unsubscribeAll();
  const sending = attempt();
  let count = 0;

  const choice = linkedSignal<DashboardChoice>(() => {
    const connected = record();
    return connected ? options.choiceOf(connected) : { all: false, ids: [] };
  });
  subscriptions['location'] = fromNowOn(
    (callback: (location: unknown) => void) => permissionsService.subscribeLocationChanged(callback),
    () => void load(),
  );

  function send(request: () => Promise<unknown>): void {
    // A load that began before must not undo the change.
    keep(record());
    count += 1;
    void sending.run('There was error update integration settings.', request, count);
  }

  return {
    choice: choice.asReadonly(),
    send,
    setAll(all) {
      choice.update(({ ids }) => ({ all, ids }));
      send(() => options.setAll(all));
    },
    toggle(change) {
      choice.update((before) => withDashboard(before, change));
      send(() => options.set(change));
    },
  };
}
