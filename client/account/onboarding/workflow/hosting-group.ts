import { inject } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { ServerEventsService } from '../../../session/events/server-events-service';
import type { OnboardingStatus } from '../sms-hosting-records';

/** Follows numbers at the hub: those at Bandwidth go by their order, those at Twilio by their dashboard. */
export function injectHostingGroups(): (...ids: (number | undefined)[]) => void {
  const serverEventsService = inject(ServerEventsService);
  return (...ids) => {
    for (const id of new Set(ids)) if (id) serverEventsService.joinGroup(`smsHosting_${id}`);
  };
}

/** Tells each new status of the number of one dashboard. Groups that were joined for others go on telling of theirs. */
export function followHosting(
  locationId: () => LocationId | undefined,
  take: (status: OnboardingStatus) => void,
): void {
  const subscriptions = unsubscribeAll();
  subscriptions['status'] = inject(ServerEventsService).subscribeOnonboardingStatusChanged(({ status, identifier }) => {
    if (identifier === locationId()) take(status as OnboardingStatus);
  });
}
