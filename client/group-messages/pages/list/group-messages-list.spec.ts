/*
 * Runs the list against a fake API that pages through numbered messages and a fake event service
 * whose callback the tests call themselves. Time is faked, so polls happen only when a test lets
 * time pass. The helper open builds the component, shows a dashboard that can send, and returns
 * the handles for events, time and page content. The cases cover pushed messages, polling and a
 * dashboard that cannot send.
 */
import { TestBed } from '@angular/core/testing';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { GroupMessage } from '../../../session/events/server-event-records';
import { ServerEventsService } from '../../../session/events/server-events-service';
import type { Location } from '../../../session/permissions/permissions';
import { TestSession } from '../../../testing/test-session';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { GroupMessagesListComponent } from './group-messages-list';

const minute = 60_000;

/**
 * The id also sets the time: message 30 was sent at minute 30, so a higher id is a later message
 * and the expected order can be read off the ids. Fields in rest are spread last and override the
 * defaults.
 */
function message(id: number, rest: Partial<GroupMessage> = {}): GroupMessage {
  const text = `Message ${id}`;
  const times = { sentFromUI: new Date(id * minute), scheduledDate: null };
  return { id, locationId: 1, messageText: text, ...times, status: 'completed', ...rest } as GroupMessage;
}

describe('GroupMessagesListComponent', () => {
  // Must come before the component is created, or its polling would run on real timers that the
  // tests cannot advance.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  async function open(total = 3) {
    // Serves ids from total down to 1. With 26 messages and 25 to a page, page 1 holds 26 to 2 and
    // page 2 holds just 1.
    const getGroupMessages = vi.fn(async (_: number, pageNum: number, pageSize: number) => {
      const ids = Array.from({ length: total }, (_, i) => total - i);
      const data = ids.slice((pageNum - 1) * pageSize, pageNum * pageSize).map((id) => message(id));
      return { data, pageNum, pageSize, totalCount: total };
    });
    // Filled when the component subscribes in its constructor, so it can be called only after
    // createComponent.
    let tell!: (sent: GroupMessage) => void;
    TestBed.configureTestingModule({
      providers: [
        new TestSession().providers,
        { provide: GroupMessagesApiService, useValue: { getGroupMessages } },
        { provide: GroupMessagesService, useValue: {} },
        {
          provide: ServerEventsService,
          useValue: { subscribeOnGroupMessageSent: (each: typeof tell) => void (tell = each) },
        },
        { provide: VlmNotificationService, useValue: { showFailure: vi.fn() } },
      ],
    });
    const fixture = TestBed.createComponent(GroupMessagesListComponent);
    const element = fixture.nativeElement as HTMLElement;
    // The async variant also lets promises settle while the clock moves, which the mocked requests
    // need before their rows can appear.
    const pass = (time = 50) => vi.advanceTimersByTimeAsync(time);
    const show = async (location: Partial<Location>) => {
      fixture.componentRef.setInput('location', location);
      await pass();
    };
    // The input is set after creation, and this first showing brings about the first request, the
    // one that later call counts include.
    await show({ id: 1, isHostingCompleted: true });
    return {
      getGroupMessages,
      pass,
      show,
      fixture,
      // The comma expression delivers the event and then returns the promise of pass, so awaiting
      // it also waits for the view.
      tell: async (sent: GroupMessage) => (tell(sent), pass()),
      // Cuts off the eight characters of 'Message ', leaving '30' of 'Message 30'.
      rows: () =>
        [...element.querySelectorAll('vlm-message-with-fields')].map(({ textContent }) => textContent.trim().slice(8)),
      text: () => element.textContent.replace(/\s+/g, ' '),
      press: async (title: string) => {
        element.querySelector<HTMLElement>(`[title="${title}"]`)!.click();
        await pass();
      },
    };
  }

  it('takes up what is sent meanwhile on its first page, and follows how far it comes on any', async () => {
    const { rows, tell, text, press } = await open(26);
    expect(rows()).toHaveLength(25);
    // Message 30 is later than 26 and goes on top. The page stays at 25 rows, so message 2 drops
    // off its end.
    await tell(message(30, { status: 'sending' }));
    expect([rows().slice(0, 2), rows().length]).toEqual([['30', '26'], 25]);
    // The same id again replaces the row where it stands, with no second '30'.
    await tell(message(30, { status: 'completed' }));
    expect([rows().slice(0, 2), text().includes('Sending...')]).toEqual([['30', '26'], false]);

    const before = rows();
    // Neither of these may show: the first belongs to another location, and the second is
    // scheduled with nothing sent yet.
    await tell(message(31, { locationId: 2 }));
    await tell(message(32, { scheduledDate: new Date(), sent: 0 }));
    expect(rows()).toEqual(before);
    // With one text sent, the same scheduled message counts as going out and takes the top.
    await tell(message(32, { scheduledDate: new Date(), sent: 1 }));
    expect(rows()[0]).toBe('32');

    // On page 2 a new message is not inserted, but the row of message 1 still takes its new
    // status.
    await press('Next page');
    await tell(message(33));
    await tell(message(1, { status: 'sending' }));
    expect([rows(), text().includes('Sending...')]).toEqual([['1'], true]);
  });

  it('loads its page anew every minute, one request at a time, until it is left', async () => {
    const { getGroupMessages, pass, fixture } = await open();
    // The second request is given a promise that never settles, so it stays pending for the rest
    // of the test.
    getGroupMessages.mockReturnValueOnce(new Promise(() => undefined));
    // After the first minute the poll makes call number two. The next two minutes add none,
    // because that call is still unanswered.
    await pass(minute);
    await pass(2 * minute);
    expect(getGroupMessages).toHaveBeenCalledTimes(2);
    // Destroying the component has to end the polling as well, so the count remains at two.
    fixture.destroy();
    await pass(2 * minute);
    expect(getGroupMessages).toHaveBeenCalledTimes(2);
  });

  it('asks nothing for a dashboard that cannot send, and shows why in place of the other one’s rows', async () => {
    const { getGroupMessages, pass, rows, show, text } = await open();
    // The one call counted below is from the first dashboard. This one causes no request, neither
    // on being shown nor in the two minutes after.
    await show({ id: 2, isHostingCompleted: false });
    await pass(2 * minute);
    expect([rows(), getGroupMessages.mock.calls.length]).toEqual([[], 1]);
    expect(text().trim()).not.toBe('');
  });
});
