import type { Provider } from '@angular/core';
import { EMPTY, NEVER } from 'rxjs';
import { ServerEventsService } from '../session/events/server-events-service';
import { SignalRService } from '../session/hub/signal-r-service';

/** For tests of the pages of outside platforms, to which nothing happens meanwhile. */
export const silentHub: Provider[] = [
  { provide: ServerEventsService, useValue: { subscribeOnIntegrationCompleted: () => EMPTY.subscribe() } },
  { provide: SignalRService, useValue: { listening$: NEVER } },
];
