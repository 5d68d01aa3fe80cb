import { TestBed } from '@angular/core/testing';
import { MonitoringService } from '../../core/telemetry/monitoring-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { QueueApiService } from '../api/queue-api-service';
import type { QueuePage } from '../api/queue-records';
import type { QueueFilter } from '../queue-filter';
import { QueueMessage } from '../queue-message';
import { LiveQueue } from './live-queue';

const copy = (row: QueueMessage) => Object.assign(new QueueMessage(), row);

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
    return Object.assign(new QueueMessage(), message, { message: `Text ${this.lastId}`, deliveryStatus: 'delivered' });
  }

  happen(queue: LiveQueue, customerId: number, what: 'received' | 'sent' | 'resolved'): void {
    const at = this.conversations.findIndex((row) => row.customerId === customerId);
    const { isResolved } = this.conversations[at];
    if (what === 'resolved') {
      this.conversations[at].isResolved = true;
      this.events.push(() => queue.changeRow(customerId, (row) => (row.isResolved = true)));
      this.tell();
      return;
    }
    const text = this.text(customerId, what === 'sent' ? 'S' : 'R');
    if (what === 'sent') this.conversations[at] = Object.assign(text, { isResolved });
    else this.conversations = [text, ...this.conversations.toSpliced(at, 1)];
    const event = copy(text);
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
    const list = this.list(onlyUnresolved);
    const data = list.slice(page * pageSize, (page + 1) * pageSize).map(copy);
    const answer = { data, pageSize, totalCount: list.length };
    return new Promise((resolve) => this.answers.push(() => resolve(answer)));
  }
}

describe('LiveQueue', () => {
  const showError2 = vi.fn();

  function open(size: number, filter = everything) {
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
      for (let i = 0; i < 10; i++) await Promise.resolve();
    };
    const deliver = async () => {
      while (server.answers.length) {
        server.answers.shift()!();
        await settle();
      }
    };
    const loadAll = async () => {
      while (queue.hasMore()) {
        const held = queue.loadNextDataFnc();
        await deliver();
        await held;
      }
    };
    const shown = () => queue.messages()?.map(({ messageId }) => messageId);
    void queue.show({ locationId: 1, filter, isInfinite: true });
    return { server, queue, settle, deliver, loadAll, shown };
  }

  it('asks for each page once while nothing changes, and for none when all rows are held', async () => {
    const { server, queue, deliver, loadAll, shown } = open(60);
    void queue.loadNextDataFnc();
    await deliver();
    void queue.loadNextDataFnc();
    await loadAll();
    await queue.loadNextDataFnc();
    expect(server.asked).toEqual([0, 1, 2]);
    expect(shown()).toEqual(server.conversations.map(({ messageId }) => messageId));
  });

  type Happening = 'received' | 'sent' | 'resolved';
  const mixtures: [happenings: Happening[], filter: QueueFilter][] = [
    [['received'], everything],
    [['received', 'sent'], everything],
    [['received', 'sent', 'resolved'], { ...everything, showOnlyUnresolved: true }],
  ];
  it.each(mixtures)('neither repeats nor skips a conversation when texts are %s meanwhile', async (what, filter) => {
    let seed = 7;
    const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
    for (let run = 0; run < 100; run++) {
      TestBed.resetTestingModule();
      const { server, queue, settle, deliver, loadAll, shown } = open(90, filter);
      for (let step = 0; step < 60; step++) {
        const way = random(5);
        if (way < 2) {
          const happening = what[random(what.length)];
          // The hub tells of a conversation that leaves the list before a page can show it.
          if (happening === 'resolved') await deliver();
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
      await new Promise((resolve) => requestAnimationFrame(resolve));
      const ids = shown()!;
      expect(new Set(queue.messages()!.map(({ customerId }) => customerId)).size).toBe(ids.length);
      if (run === 0) console.log(server.asked, ids.length);
      const expected = server.list(filter.showOnlyUnresolved).map(({ messageId }) => messageId);
      if (what.length === 1) expect(ids).toEqual(expected);
      else expect(ids).toEqual(expect.arrayContaining(expected));
    }
  });
});
