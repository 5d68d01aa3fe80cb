/*
 * Turns each tick on the page into a request of its own, together with the part of the record that
 * it changes. `save` puts that part into the record at once, and `choice` is computed from the
 * record, so a second tick builds on the first before the server has answered. Requests wait for
 * one another, and a load follows the last.
 */
import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { fromNowOn } from '../../core/lifecycle/from-now-on';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ChoiceRecord, DashboardChange, DashboardChoice } from './dashboard-choice';
import { choiceOf, withDashboard } from './dashboard-choice';
import { injectFeatureSettings } from './feature-settings';
import type { Integration } from './integration';

export interface InstantDashboards<T> {
  readonly choice: Signal<DashboardChoice>;
  setAll(isForAll: boolean): void;
  toggle(change: DashboardChange): void;
  /** Sends another setting in the same way. */
  change(changes: Partial<T>, request: () => Promise<unknown>): void;
}

export interface InstantDashboardsOptions {
  setAll: (isForAll: boolean) => Promise<unknown>;
  set: (change: DashboardChange) => Promise<unknown>;
}

/** The dashboards of an integration whose page sends each change at once. */
export function injectInstantDashboards<T extends ChoiceRecord>(
  integration: Integration<T>,
  { setAll, set }: InstantDashboardsOptions,
): InstantDashboards<T> {
  const { record, load } = integration;
  const permissionsService = inject(PermissionsService);
  const { save } = injectFeatureSettings(integration);
  const subscriptions = unsubscribeAll();
  const choice = computed(() => choiceOf(record()));

  subscriptions['location'] = fromNowOn(
    (callback: (location: unknown) => void) => permissionsService.subscribeLocationChanged(callback),
    () => void load(),
  );

  function change(changes: object, request: () => Promise<unknown>): void {
    // Nobody waits for this, because `save` itself queues the request, reports a failure and takes
    // the change back.
    void save('There was error update integration settings.', request, changes);
  }

  return {
    choice,
    change,
    // Leaves the ids in the record, so the ticks are still there when the user goes back to
    // selected dashboards.
    setAll: (isForAll) => change({ isEnabledForAllLocations: isForAll }, () => setAll(isForAll)),
    toggle(dashboard) {
      // The record needs the whole new list, as `changes` replaces `locations` altogether, while
      // the request gets just the one dashboard. Clearing 1 out of 1 and 2 leaves `[{ locationId:
      // 2 }]`.
      const locations = withDashboard(choice(), dashboard).ids.map((locationId) => ({ locationId }));
      change({ locations }, () => set(dashboard));
    },
  };
}
