import { inject } from '@angular/core';
import { ServerEventsService } from '../../../session/events/server-events-service';

/** Follows numbers at the hub: those at Bandwidth go by their order, those at Twilio by their dashboard. */
export function injectHostingGroups(): (...ids: (number | undefined)[]) => void {
  const serverEventsService = inject(ServerEventsService);
  return (...ids) => {
    for (const id of new Set(ids)) if (id) serverEventsService.joinGroup(`smsHosting_${id}`);
  };
}
