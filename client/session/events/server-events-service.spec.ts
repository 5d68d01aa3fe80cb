/*
 * Drives the event service through a fake hub: tests push records into the captured listeners or
 * switch the connection state, then look at the counts and at the calls the hub received. The fake
 * is created once for all tests, so its recorded calls are cleared before each, while the service
 * and session are new.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ReplaySubject } from 'rxjs';
import { AppBusService } from '../bus/app-bus-service';
import { SignalRService } from '../hub/signal-r-service';
import { TestSession } from '../../testing/test-session';
import { ServerEventsService } from './server-events-service';

describe('ServerEventsService', () => {
  const listeners = new Map<string, (record: unknown) => void>();
  const hub = {
    connectionStatedChanged: new ReplaySubject<boolean>(1),
    // Each new service registers its listeners under the same names and so replaces those of the
    // test before.
    setEventListener: (event: string, listener: (record: unknown) => void) => listeners.set(event, listener),
    joinGroup: vi.fn(),
    invoke: vi.fn(),
  };
  let session: TestSession;
  let service: ServerEventsService;

  beforeEach(() => {
    vi.clearAllMocks();
    // The user has dashboards 1 and 2 only; a message for 3 belongs to none of them.
    session = new TestSession({ phoneNumbers: [1, 2].map((id) => ({ id, arrivedMessagesCount: 0 })) });
    TestBed.configureTestingModule({
      providers: [session.providers, { provide: SignalRService, useValue: hub }],
    });
    service = TestBed.inject(ServerEventsService);
  });

  // The last two rows guard the comparison of ids: an open thread 123 must not pass for the thread
  // of contact 12.
  const cases: [page: string, message: [direction: string, dashboard: number, contact: number], counted: boolean][] = [
    ['queue', ['R', 1, 12], false],
    ['queue', ['R', 2, 12], true],
    ['contacts', ['R', 1, 12], true],
    ['contacts', ['S', 1, 12], false],
    ['contacts', ['R', 3, 12], false],
    ['thread/12', ['R', 1, 12], false],
    ['thread/123', ['R', 1, 12], true],
  ];
  it.each(cases)(
    'on %s counts the message %j: %s',
    async (page, [MessageDirection, LocationId, ContactId], isCounted) => {
      // The page has to be open before the message is pushed, as whether it is seen is decided on
      // arrival.
      await TestBed.inject(Router).navigateByUrl(`/app/${page}`);
      const counted: number[] = [];
      service.subscribeArrivedMessageCount(({ id }) => counted.push(id));
      listeners.get('newMessage')?.({ MessageDirection, LocationId, ContactId });
      expect(counted).toEqual(isCounted ? [LocationId] : []);
      const counts = session.permissions!.phoneNumbers.map(({ arrivedMessagesCount }) => arrivedMessagesCount);
      expect(counts.reduce((sum, count) => sum + count)).toBe(isCounted ? 1 : 0);
    },
  );

  it('joins the groups of running jobs again after a reconnection, but not for the next user', () => {
    service.joinGroup('contactsexport_user_7');
    hub.connectionStatedChanged.next(false);
    hub.connectionStatedChanged.next(true);
    // One call comes from joinGroup itself and one from the reconnection; losing the connection
    // adds none.
    expect(hub.joinGroup.mock.calls).toEqual([['contactsexport_user_7'], ['contactsexport_user_7']]);
    TestBed.inject(AppBusService).onLogout();
    hub.connectionStatedChanged.next(true);
    // Still the two calls from before: logging out emptied the remembered groups.
    expect(hub.joinGroup).toHaveBeenCalledTimes(2);
  });

  it('holds a conversation until its last composer lets it go, also over a reconnection', () => {
    // Takes the recorded calls out as it reads them, so each check sees only what was told since
    // the last one.
    const told = () => hub.invoke.mock.calls.splice(0).map(([method]) => method);
    service.lockConversation(51);
    service.lockConversation(51);
    service.unlockConversation(51);
    // Two locks and one unlock leave one holder, so the hub has heard of the lock once and of no
    // unlock.
    expect(told()).toEqual(['lockConversation']);
    hub.connectionStatedChanged.next(false);
    hub.connectionStatedChanged.next(true);
    expect(told()).toEqual(['lockConversation']);
    service.unlockConversation(51);
    hub.connectionStatedChanged.next(true);
    // The released conversation is not locked again by the reconnection that follows.
    expect(told()).toEqual(['unlockConversation']);
  });
});
