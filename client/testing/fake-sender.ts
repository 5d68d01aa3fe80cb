/*
 * Supplies providers that replace message sending and server events with fixed answers, so a
 * host's send runs straight through to its own `deliver`.
 */
import type { Provider } from '@angular/core';
import { NEVER } from 'rxjs';
import { ServerEventsService } from '../session/events/server-events-service';
import { SignalRService } from '../session/hub/signal-r-service';
import { MessageSender } from '../composer/sending/message-sender';

const sender: Pick<MessageSender, 'find' | 'isInDoubt' | 'outcomeOf' | 'send'> = {
  find: async () => undefined,
  isInDoubt: () => true,
  outcomeOf: () => undefined,
  async send({ MessageToSend }, deliver) {
    // If `deliver` rejects, so does `send`; true comes only after delivery has finished.
    await deliver(MessageToSend);
    return true;
  },
};

/** For tests of a composer's hosts: every message arrives, and the hub is silent. */
export function fakeSending(hub: Partial<ServerEventsService> = {}): Provider[] {
  // `hub` is spread last, so a spec can pass a subject as `conversationLocked$` while the other
  // stream stays silent.
  return [
    { provide: MessageSender, useValue: sender },
    { provide: ServerEventsService, useValue: { conversationLocked$: NEVER, conversationUnlocked$: NEVER, ...hub } },
    { provide: SignalRService, useValue: { connectionStatedChanged: NEVER } },
  ];
}
