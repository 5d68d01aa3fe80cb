import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { NavigationService } from '../../core/navigation/navigation-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { TestSession } from '../../testing/test-session';
import { UnreadCountsService } from './unread-counts-service';

describe('UnreadCountsService', () => {
  const [north, south] = [
    { id: 1, arrivedMessagesCount: 2 },
    { id: 2, arrivedMessagesCount: 3 },
  ];
  const page$ = new BehaviorSubject('contacts');
  let session: TestSession;
  const messages$ = new Subject<{ messageDirection: 'R' | 'S'; locationId: number; contactId?: number }>();
  const listening$ = new Subject<void>();
  const api = { getUnreadCounts: vi.fn(), textsSeen: vi.fn() };
  let bus: AppBusService;

  beforeEach(() => {
    api.getUnreadCounts.mockReset().mockResolvedValue({ 2: 3 });
    api.textsSeen.mockReset().mockResolvedValue(undefined);
    session = new TestSession({ phoneNumbers: [north, south] });
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        UnreadCountsService,
        { provide: PermissionsApiService, useValue: api },
        { provide: SignalRService, useValue: { listening$ } },
        { provide: ServerEventsService, useValue: { subscribeNewMessageArrived: subscriberOf(messages$) } },
        {
          provide: NavigationService,
          useValue: {
            isUserInTheQueue: () => page$.value === 'queue',
            isUserInTheThread: (id: number) => page$.value === `thread/${id}`,
            subscribeNavigationEnd: subscriberOf(page$),
          },
        },
      ],
    });
    bus = TestBed.inject(AppBusService);
    TestBed.inject(UnreadCountsService);
  });

  const counts = () => session.permissions!.phoneNumbers.map(({ arrivedMessagesCount }) => arrivedMessagesCount);

  it('ends the count of a queue that is shown, and tells the server again what came meanwhile', () => {
    const told = () => api.textsSeen.mock.calls.splice(0).map(([id]) => id);
    expect(told()).toEqual([]);
    page$.next('queue');
    expect(counts()).toEqual([0, 3]);
    expect(told()).toEqual([1]);

    messages$.next({ messageDirection: 'S', locationId: 1 });
    messages$.next({ messageDirection: 'R', locationId: 2 });
    page$.next('contacts');
    expect(told()).toEqual([]);
    page$.next('queue');
    told();
    messages$.next({ messageDirection: 'R', locationId: 1 });
    session.show(south);
    expect(told()).toEqual([1, 2]);
    expect(counts()).toEqual([0, 0]);
    // Texts may have come while the hub was away.
    listening$.next();
    session.show(north);
    expect(told()).toEqual([2, 1]);
    session.show(south);
    expect(told()).toEqual([2]);

    // The next user has not seen what the last one saw.
    messages$.next({ messageDirection: 'R', locationId: 2 });
    bus.onLogout();
    session.show(north);
    expect(told()).toEqual([1]);
  });

  it('tells the server of a text that is read in its conversation', () => {
    page$.next('thread/12');
    api.textsSeen.mockClear();
    messages$.next({ messageDirection: 'R', locationId: 1, contactId: 13 });
    messages$.next({ messageDirection: 'R', locationId: 1, contactId: 12 });
    expect(api.textsSeen.mock.calls).toEqual([[1, 12]]);
    page$.next('contacts');
  });

  it('leaves a count alone that has grown while the server was asked, and asks again', async () => {
    vi.useFakeTimers();
    const loaded: object[] = [];
    bus.budgesLoaded$.subscribe((counts) => loaded.push(counts));
    api.getUnreadCounts.mockResolvedValue({ 2: 0, 3: 4 });
    listening$.next();
    messages$.next({ messageDirection: 'R', locationId: 2 });
    await vi.advanceTimersByTimeAsync(0);
    api.getUnreadCounts.mockResolvedValue({ 2: 1, 3: 4 });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(loaded).toEqual([{ 3: 4 }, { 2: 1, 3: 4 }]);
    vi.useRealTimers();
  });

  it('loads the counts with the permissions and after a lost connection; only the latest answer counts', async () => {
    const loaded: object[] = [];
    bus.budgesLoaded$.subscribe((counts) => loaded.push(counts));
    const answers: ((counts: object) => void)[] = [];
    api.getUnreadCounts.mockImplementation(() => new Promise((answer) => answers.push(answer)));
    bus.onPermissions({ userId: 1, userName: '', accountId: 1 });
    listening$.next();
    expect(answers).toHaveLength(2);
    answers[1]({ 2: 5 });
    answers[0]({ 2: 4 });
    await Promise.resolve();
    expect(loaded).toEqual([{ 2: 5 }]);
  });
});
