/*
 * Runs Conversation against a small server that is only an array. setUp starts it with the newest
 * 30 messages and hands out loaders that ask for whatever nextPage names; tests change the array
 * for what happens on the server, and call take, remove or catchUp for what the client learns of
 * it. By default a message's number is also its text and its minute, so the texts show gaps,
 * repeats and wrong order.
 */
import { Conversation } from './conversation';
import type { ThreadData } from './thread-data';
import { ThreadMessage } from './thread-message';

const minute = 60_000;
const noon = new Date(2027, 0, 12, 12).getTime();

/** A message whose time goes by its number. */
function message(id: number, changes: Partial<ThreadMessage> = {}): ThreadMessage {
  return new ThreadMessage({
    messageId: id,
    messageUniqueIdentifier: `u${id}`,
    messageDirection: 'S',
    message: `${id}`,
    messageTimestampUTC: new Date(noon + id * minute),
    deliveryStatus: 'sent',
    ...changes,
  } as ThreadMessage);
}

/** The server's messages, the oldest first, and the conversation that asks for them page by page. */
function setUp(count: number, create = message) {
  const server = Array.from({ length: count }, (_, i) => create(i + 1));
  const conversation = new Conversation();
  const asked: string[] = [];
  const page = (pageNum: number, pageSize: number): ThreadData => {
    asked.push(`${pageNum}/${pageSize}`);
    // Pages count from the newest end: of 57 messages, page 3 of 10 ends at 57 - 30 = 27 and gives
    // 27 down to 18. Without the lower limit of 0, slice would count a negative bound from the
    // end.
    const end = Math.max(server.length - pageNum * pageSize, 0);
    const data = server.slice(Math.max(end - pageSize, 0), end).reverse();
    return { data, pageNum, pageSize, totalCount: server.length } as ThreadData;
  };
  const loadOlder = () => conversation.addOlder(page(conversation.nextPage.number, conversation.nextPage.size));
  const loadAll = () => {
    // A page can add nothing and leave hasOlder true; the limit turns an endless loop into a
    // failed expectation.
    while (conversation.hasOlder && asked.length < 50) loadOlder();
  };
  conversation.start(page(0, 30));
  const texts = () => conversation.rows().map((row) => row().message);
  return { server, conversation, asked, page, loadOlder, loadAll, texts };
}

const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => `${from + i}`);

describe('Conversation', () => {
  it('asks for each message once as long as nothing changes', () => {
    const { conversation, asked, loadAll, texts } = setUp(57);
    loadAll();
    // The 30 messages of the first page are three pages of 10, so the older ones begin with page
    // 3.
    expect(asked).toEqual(['0/30', '3/10', '4/10', '5/10']);
    expect(texts()).toEqual(numbers(1, 57));
    expect(conversation.rows().filter((row) => row().isStartConversation)).toEqual([conversation.rows()[0]]);
  });

  it('neither repeats nor skips a message when some come and go between two pages', () => {
    const { server, conversation, loadOlder, loadAll, texts } = setUp(80);
    loadOlder();
    // Twelve arrive, of which the hub tells only the last two.
    for (let id = 81; id <= 92; id++) server.push(message(id));
    for (const each of server.slice(-2)) conversation.take(each);
    // With 42 counted as newer this asks for page 4, messages 43 to 52, all known; the answer's
    // total corrects the count to 52.
    loadOlder();
    // Another user calls off more than a page of scheduled messages.
    server.splice(-25);
    // Now 67 are left and page 5 ends at 17, below the 40 still to load. Taking it would leave a
    // gap, so it adds nothing, and page 2 follows.
    loadAll();
    // The rows after 67 stay on show, as no event or catchUp has told of their removal.
    expect(texts().slice(0, 67)).toEqual(numbers(1, 67));
    expect(new Set(texts()).size).toBe(texts().length);
  });

  it('puts the day dividers where days begin, also between two pages', () => {
    // Hours past 23 run on into the next days: 10 * 2.4 = 24 is midnight of January 2, so message
    // 10 opens a day.
    const hours = (id: number) => message(id, { messageTimestampUTC: new Date(2027, 0, 1, id * 2.4) });
    const { conversation, loadAll } = setUp(60, hours);
    loadAll();
    // Ten messages a day, so that each page ends with one.
    const starts = conversation.rows().filter((row) => row().isDateChanged);
    expect(starts.map((row) => row().message)).toEqual(['1', '10', '20', '30', '40', '50', '60']);
  });

  it('shows one row for a sent message, whichever event comes first, and never takes a delivery back', () => {
    // An id of 0 is no key: until 9 is known, only the identifier ties the events to one row, and
    // a late 0 does not replace the 9.
    const own = message(0, { messageUniqueIdentifier: 'new' });
    const sent = own.with({ messageId: 9 });
    const delivered = sent.with({ deliveryStatus: 'delivered' });
    for (const events of [
      [own, sent, delivered],
      [sent, delivered, own],
      [delivered, own, sent],
    ]) {
      const { conversation } = setUp(0);
      for (const event of events) conversation.take(event);
      expect(conversation.rows().map((row) => row())).toMatchObject([{ messageId: 9, deliveryStatus: 'delivered' }]);
    }
  });

  it('takes messages without a key for different ones', () => {
    const { conversation } = setUp(0);
    const nameless = { messageId: undefined, messageUniqueIdentifier: '' } as object;
    for (const messageDirection of ['S', 'S', 'R', 'R'] as const) {
      conversation.take(message(1, { ...nameless, messageDirection }));
    }
    expect(conversation.rows()).toHaveLength(4);
  });

  it('keeps a scheduled message at the end until it goes out, and then does not schedule it again', () => {
    const { conversation, texts } = setUp(2);
    const scheduled = message(50, { isScheduled: true, deliveryStatus: 'scheduled' });
    conversation.take(scheduled);
    conversation.take(message(60, { isScheduled: true }));
    conversation.take(message(3, { messageDirection: 'R' }));
    expect(texts()).toEqual(['1', '2', '3', '50', '60']);

    // Going out at minute 4 replaces the planned minute 50, so the row moves to between 3 and 60,
    // and message 5 lands after it.
    const messageTimestampUTC = new Date(noon + 4 * minute);
    conversation.take(scheduled.with({ messageTimestampUTC, isScheduled: false, deliveryStatus: 'sent' }));
    conversation.take(scheduled);
    conversation.take(message(5, { messageDirection: 'R' }));
    conversation.remove('u60');
    expect(texts()).toEqual(['1', '2', '3', '50', '5']);
    expect(conversation.rows()[3]()).toMatchObject({ isScheduled: false, deliveryStatus: 'sent' });
    expect(conversation.rows().map((row) => row().isLastMessage)).toEqual([false, false, false, false, true]);
  });

  it('knows what it lacks, also when a message has come by an event since', () => {
    const { server, conversation, page, loadAll, texts } = setUp(50);
    for (let id = 51; id <= 86; id++) server.push(message(id));
    conversation.take(message(86));
    // Of 86 messages 20 lie before the first row, which leaves 66. The page holds 30, and 21 to 50
    // are 30 more, so 51 to 56 are missing.
    expect(conversation.catchUp(page(0, 30))).toBe(6);
    expect(conversation.catchUp(page(0, 36))).toBe(0);
    expect(texts()).toEqual(numbers(21, 86));
    loadAll();
    expect(texts()).toEqual(numbers(1, 86));
    expect(conversation.catchUp(page(0, 200))).toBe(0);
  });

  it('learns that a message has been called off, but not of one that was scheduled after it has asked', () => {
    const { server, conversation, page, texts } = setUp(2);
    const scheduled = (id: number) => message(id, { isScheduled: true });
    for (const id of [50, 60]) conversation.take(scheduled(id));
    server.push(scheduled(60));
    // Changes replace the array of rows and leave this one as it was, so 70 is not in it and its
    // absence from the page does not remove it.
    const known = conversation.rows();
    conversation.take(scheduled(70));
    conversation.catchUp(page(0, 30), known);
    expect(texts()).toEqual(['1', '2', '60', '70']);

    conversation.remove('u60');
    // The page still has 60, but 60 is in known and has no row any more, so it is not taken back.
    conversation.catchUp(page(0, 30), known);
    expect(texts()).toEqual(['1', '2', '70']);
    // Somebody has changed their mind, or sends it to this contact after all.
    conversation.take(scheduled(60));
    expect(texts()).toEqual(['1', '2', '60', '70']);
  });
});
