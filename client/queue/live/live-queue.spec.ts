/*
 * Plays a server and its hub against the real `LiveQueue`, so that answers and events can arrive
 * in whatever order a test wants. `Server` changes its conversations at once, but keeps answers
 * and events as closures, which run when the test takes them out. `open` starts a first load
 * without delivering it, and returns the helpers that let promises and throttled updates go on.
 * The fake clock has to move before `messages` is read, as it can lag behind the rows. Most checks
 * compare the ids shown with those the server holds.
 */
import { TestBed } from '@angular/core/testing';
import { MonitoringService } from '../../core/telemetry/monitoring-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { QueueApiService } from '../api/queue-api-service';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import { QueueMessage } from '../queue-message';
import { provoked } from '../../testing/provoked';
import { LiveQueue } from './live-queue';

type Happening = 'received' | 'sent' | 'resolved' | 'reopened' | 'outage';

/**
 * Server and queue must not share row objects: `changeRow` writes into the queue's rows, and would
 * otherwise change the server's conversations too.
 */
const copy = (row: QueueMessage) => new QueueMessage(row);
const idsOf = (rows: QueueMessage[] | undefined) => rows?.map(({ messageId }) => messageId);

const everything: QueueFilter = { search: null, showOnlyUnresolved: false, messageFilterId: 2, tagIds: [] };

/** A server whose answers and events are under way until the test lets them arrive. */
class Server {
  private lastId = 0;
  /** The conversations, the one with the latest received text first. */
  conversations: QueueMessage[] = [];
  readonly asked: number[] = [];
  readonly answers: (() => void)[] = [];
  readonly events: (() => void)[] = [];

  constructor(size: number) {
    for (let customerId = 1; customerId <= size; customerId++) this.conversations.push(this.text(customerId, 'R'));
  }

  text(customerId: number, messageDirection: 'R' | 'S'): QueueMessage {
    const message = { customerId, contactId: customerId, messageId: ++this.lastId, messageDirection };
    const text = { message: `Text ${this.lastId}`, deliveryStatus: 'delivered', contactTags: [], mmsAttachments: [] };
    return new QueueMessage({ ...message, ...text } as unknown as QueueMessage);
  }

  happen(queue: LiveQueue, customerId: number, what: Happening): void {
    if (what === 'outage') {
      // What was under way at the hub is lost, while the conversations keep their changes; `renew`
      // has to find them in the server's list.
      this.events.length = 0;
      void queue.renew();
      return;
    }
    const at = this.conversations.findIndex((row) => row.customerId === customerId);
    const { isResolved } = this.conversations[at];
    if (what === 'resolved' || what === 'reopened') {
      const isNow = what === 'resolved';
      this.conversations[at].isResolved = isNow;
      this.events.push(() => {
        // A list of unresolved conversations may not hold this one, and then `changeRow` has no
        // row to change; the search starts a `renew` instead.
        if (!isNow) queue.findReopened(customerId);
        queue.changeRow(customerId, (row) => (row.isResolved = isNow));
      });
      return;
    }
    const text = this.text(customerId, what === 'sent' ? 'S' : 'R');
    // An own text takes the place of the last one and keeps the resolved state. A received one
    // moves the conversation to the top, and without `isResolved` it counts as unresolved again.
    if (what === 'sent') this.conversations[at] = Object.assign(text, { isResolved });
    else this.conversations = [text, ...this.conversations.toSpliced(at, 1)];
    const event = copy(text);
    // The text is passed as `about` too: by its id `repeatChanges` sees whether an answer already
    // contains it.
    this.events.push(() => queue.change((rows) => rows.add(event), event));
  }

  tell(): void {
    for (const arrive of this.events.splice(0)) arrive();
  }

  list(onlyUnresolved: boolean): QueueMessage[] {
    return this.conversations.filter((row) => !(onlyUnresolved && row.isResolved));
  }

  getQueue(_id: number, page: number, pageSize: number, _order: number, onlyUnresolved: boolean): Promise<QueuePage> {
    this.asked.push(page);
    // The answer is fixed here, at the time of asking, so it lacks whatever happens before it is
    // delivered.
    const list = this.list(onlyUnresolved);
    const data = list.slice(page * pageSize, (page + 1) * pageSize).map(copy);
    const answer = { data, pageSize, totalCount: list.length };
    return new Promise((resolve) => this.answers.push(() => resolve(answer)));
  }
}

describe('LiveQueue', () => {
  const showError2 = vi.fn();

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
  });
  afterEach(() => vi.useRealTimers());

  function open(size: number, filter = everything, isInfinite = true) {
    TestBed.resetTestingModule();
    const server = new Server(size);
    TestBed.configureTestingModule({
      providers: [
        LiveQueue,
        { provide: QueueApiService, useValue: server },
        { provide: MonitoringService, useValue: { trackEvent: vi.fn() } },
        { provide: VlmNotificationService, useValue: { showError2 } },
      ],
    });
    const queue = TestBed.inject(LiveQueue);
    const settle = async () => {
      // Fake timers do not hold back promises, but a load passes through several awaits; ten turns
      // let it get to its next request or its end.
      for (let i = 0; i < 10; i++) await Promise.resolve();
    };
    const deliver = async () => {
      while (server.answers.length) {
        server.answers.shift()!();
        await settle();
      }
      vi.advanceTimersByTime(200);
    };
    const loadAll = async () => {
      while (queue.hasMore()) {
        void queue.loadNextDataFnc();
        await deliver();
      }
      vi.advanceTimersByTime(200);
    };
    void queue.show({ locationId: 1, filter, isInfinite });
    return { server, queue, settle, deliver, loadAll };
  }

  it('asks for each page once while nothing changes, and for none when all rows are held', async () => {
    const { server, queue, deliver, loadAll } = open(60);
    void queue.loadNextDataFnc();
    await deliver();
    // This load is still running when `loadAll` calls again, and the second call must not ask for
    // page 1 twice. 60 conversations at 25 a page make the pages 0, 1 and 2.
    void queue.loadNextDataFnc();
    await loadAll();
    await queue.loadNextDataFnc();
    expect(server.asked).toEqual([0, 1, 2]);
    expect(idsOf(queue.messages())).toEqual(idsOf(server.conversations));
  });

  const mixtures: [happenings: Happening[], filter: QueueFilter][] = [
    [['received'], everything],
    [['received', 'sent'], everything],
    [['received', 'sent', 'outage'], everything],
    [['resolved'], { ...everything, showOnlyUnresolved: true }],
    [['received', 'sent', 'resolved', 'reopened', 'outage'], { ...everything, showOnlyUnresolved: true }],
  ];
  it.each(mixtures)('neither repeats nor skips a conversation when some are %s meanwhile', async (what, filter) => {
    let seed = 7;
    // A fixed seed makes a failure repeatable. The first number is 7 * 48271 = 337897, which
    // modulo 5 gives 2: an event is to arrive, though none is under way yet, hence the `?.` below.
    // The seed is carried on from run to run, so the runs differ.
    const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
    for (let run = 0; run < 60; run++) {
      const { server, queue, settle, deliver, loadAll } = open(90, filter);
      for (let step = 0; step < 60; step++) {
        const way = random(5);
        if (way < 2) {
          const happening = what[random(what.length)];
          server.happen(queue, 1 + random(90), happening);
        }
        if (way === 2) server.events.shift()?.();
        if (way === 3) server.answers.shift()?.();
        if (way === 4) void queue.loadNextDataFnc();
        await settle();
      }
      await deliver();
      server.tell();
      await loadAll();
      const shown = queue.messages()!;
      expect(new Set(shown.map(({ customerId }) => customerId)).size).toBe(shown.length);
      const expected = idsOf(server.list(filter.showOnlyUnresolved))!;
      // With received texts alone the order must match as well. The other mixtures are compared
      // without order and may show more than expected, such as a row that was resolved while it
      // was held.
      if (filter === everything && what.length === 1) expect(idsOf(shown)).toEqual(expected);
      else expect(idsOf(shown)).toEqual(expect.arrayContaining(expected));
    }
  });

  it('makes up for the texts that came while the hub was away, however many', async () => {
    const { server, queue, deliver, loadAll } = open(90);
    await deliver();
    await loadAll();
    for (let customerId = 41; customerId <= 80; customerId++) server.happen(queue, customerId, 'received');
    server.events.length = 0;
    server.asked.length = 0;
    // One more comes before the list is asked for, and one while it is on its way.
    server.happen(queue, 81, 'received');
    server.tell();
    void queue.renew();
    server.happen(queue, 82, 'received');
    server.tell();
    await deliver();
    expect(idsOf(queue.messages())).toEqual(idsOf(server.conversations));
    // `renew` asks by the number of rows held, up to 200 at a time, so one request is enough here.
    expect(server.asked).toEqual([0]);
  });

  it('leaves alone what has not moved, also a conversation that the user has just resolved', async () => {
    const { server, queue, deliver } = open(20, { ...everything, showOnlyUnresolved: true }, false);
    await deliver();
    server.happen(queue, 9, 'received');
    server.happen(queue, 5, 'resolved');
    server.tell();
    vi.advanceTimersByTime(200);
    const drawn = () => queue.messages()!.map(({ rowKey }) => rowKey);
    // Taken after both events, with conversation 9 moved to the top. A `renew` must keep the row
    // keys, by which the template tracks its rows, and must not count as a load that replaces the
    // page.
    const [before, loads] = [drawn(), queue.loads()];
    void queue.renew();
    await deliver();
    expect([drawn(), queue.loads()]).toEqual([before, loads]);
  });

  it('leaves the rows under the pointer where they are, and takes them on when it has gone', async () => {
    const { server, queue, deliver, loadAll } = open(60);
    await deliver();
    const drawn = () => queue.messages()!.map(({ rowKey }) => rowKey);
    const before = drawn();
    queue.keepStill(true);
    // The new texts get the ids 61 to 63. Customer 40 is beyond the first page; customer 5 is in
    // the fifth row, which shows text 63 without moving.
    for (const customerId of [40, 5, 5]) server.happen(queue, customerId, 'received');
    server.tell();
    vi.advanceTimersByTime(200);
    expect(drawn()).toEqual(before);
    expect(queue.messages()![4].messageId).toBe(63);
    // Whoever scrolls on gets there all the same.
    await loadAll();
    expect(drawn().slice(0, 25)).toEqual(before);
    // Of 60 conversations 59 are drawn: that of customer 40 belongs above the rows in sight and
    // has to wait for `keepStill(false)`. Loading further pages does not end the stillness, as a
    // load that the user waits for does.
    expect(drawn()).toHaveLength(59);
    queue.keepStill(false);
    vi.advanceTimersByTime(200);
    expect(idsOf(queue.messages())).toEqual(idsOf(server.conversations));
  });

  it('makes up for them later when the server does not answer at first', async () => {
    provoked('No connection');
    const { server, queue, deliver, loadAll } = open(60);
    await deliver();
    await loadAll();
    server.happen(queue, 41, 'received');
    server.events.length = 0;
    vi.spyOn(server, 'getQueue').mockRejectedValueOnce(new Error('No connection'));
    await queue.renew();
    // The failed `renew` has set a timer of this length, and the second try goes out when it
    // fires. The user did not wait for the first, so no error is shown.
    vi.advanceTimersByTime(10_000);
    await deliver();
    expect(showError2).not.toHaveBeenCalled();
    expect(idsOf(queue.messages())).toEqual(idsOf(server.conversations));
  });

  it('drops the answer for another dashboard, and what was shown of it goes at once', async () => {
    const { server, queue, settle, deliver } = open(30);
    await deliver();
    void queue.loadNextDataFnc();
    void queue.show({ locationId: 2, filter: everything, isInfinite: true });
    expect([queue.messages(), queue.totalItems()]).toEqual([undefined, 0]);
    // This is the answer for the old dashboard. The server gives both the same rows, so a wrongly
    // accepted answer would show by `messages` being set too early.
    server.answers.shift()!();
    await settle();
    expect(queue.messages()).toBeUndefined();
    await deliver();
    expect(queue.messages()).toHaveLength(25);
  });

  it('keeps a page of cards full and its total right, also where contacts text again and again', async () => {
    const { server, queue, deliver } = open(60, everything, false);
    await deliver();
    // Latest first, this gives 25, 23, 24, 40, 41 and then 1 to 20, which fill the page of 25.
    for (const customerId of [40, 41, 40, 25, 24, 23, 25]) server.happen(queue, customerId, 'received');
    server.tell();
    // Customers 40 and 41 are not on the page when they text, which makes the queue count anew
    // after 5 seconds; `deliver` then brings the number.
    vi.advanceTimersByTime(5000);
    await deliver();
    expect(idsOf(queue.messages())).toEqual(idsOf(server.conversations.slice(0, 25)));
    expect(queue.totalItems()).toBe(60);
  });

  it('shows the last page when the wanted one is there no more', async () => {
    const { server, queue, deliver } = open(60, everything, false);
    await deliver();
    server.conversations.length = 30;
    // Page 3 comes back empty with a total of 30. That makes ceil(30 / 25) = 2 pages, so the queue
    // asks again, for page 2 with the last five.
    void queue.loadMessages(3);
    await deliver();
    expect([queue.currentPage(), idsOf(queue.messages())]).toEqual([2, idsOf(server.conversations.slice(25))]);
  });

  it('goes back to the page in sight when another one cannot be loaded', async () => {
    const { server, queue, deliver, settle } = open(60, everything, false);
    await deliver();
    const shown = queue.messages();
    vi.spyOn(server, 'getQueue').mockRejectedValueOnce(new Error('No connection'));
    void queue.loadMessages(2);
    await settle();
    // The page number is set as the load begins, so after the failure it has to return to 1, the
    // page of the rows still shown.
    expect([queue.currentPage(), queue.messages()]).toEqual([1, shown]);
    expect(showError2).toHaveBeenCalledOnce();
  });
});
