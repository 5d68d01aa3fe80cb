/*
 * Draws the whole conversation component with fakes for the message list, the composer and the
 * contact's form, and checks what reaches the screen, the requests and the hub. The requests for
 * conversations and replies stay open until a test answers them, so a test decides in which order
 * answers and hub events arrive. The clock is faked: a test moves it through the helpers for
 * opening and reading, and drawing happens while it moves. Composers and panels add themselves to
 * lists as they are created, which is how a test gets hold of them.
 */
import { Component, input, output } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, ReplaySubject, Subject } from 'rxjs';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { ThreadContact } from '../../business/contacts/thread-contact';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { ThreadRequestService } from '../../business/messages/thread-request-service';
import { ContactService, VlmContactPanel } from '../../contacts';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { MessagingService } from '../../messaging';
import { PublicReportsService } from '../../reports';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { UserPreferencesService } from '../../session/preferences/user-preferences-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../../composer/bus/compose-records';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { ConversationLock } from '../../composer/sending/conversation-lock';
import { MessageSender } from '../../composer/sending/message-sender';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { sampleContact } from '../../testing/sample-contact';
import { TestSession } from '../../testing/test-session';
import { ThreadApiService } from '../messages/thread-api-service';
import { ConversationService } from './conversation-service';
import { ThreadBodyComponent } from './thread-body';
import { ThreadConversationComponent } from './thread-conversation';
import { ThreadListComponent } from './thread-list';
import { ThreadReplyComponent } from './thread-reply';

/** By then all parts of a conversation are drawn, one after the other. */
const drawing = 100;
/**
 * Keyed by contact id, so that a name in the drawn text tells which contact is shown.
 */
const names: Record<string, string> = { 1: 'Luis Prado', 2: 'Dana Okafor' };

/**
 * The customer id differs from the contact id on purpose: contact 1 is customer 51 and contact 2
 * is customer 52. An assertion with 51 therefore fails if the contact id is passed by mistake.
 */
const threadContact = (id: number) =>
  new ThreadContact({ id, customerDetailsId: 50 + id, displayName: names[id], tags: [] } as unknown as ThreadContact);

/**
 * It has the selector of the real list, so the conversation's template still matches it while no
 * messages are drawn.
 */
@Component({ selector: 'vlm-thread-list', template: '' })
class FakeList {}

/** Hands over and keeps what the test wants. */
@Component({
  selector: 'vlm-thread-compose3',
  template: '{{ typingUser() }}',
  providers: [{ provide: ThreadComposeComponent, useExisting: FakeComposer }],
})
class FakeComposer {
  readonly config = input();
  readonly phoneNumber = input<string>();
  /**
   * The template prints this, which is how the tests read from the page who is said to be writing.
   */
  readonly typingUser = input<string>();
  readonly sendMessage = output<ComposeSendRequest>();
  readonly lockConversation = output();
  readonly unlockConversation = output();
  /**
   * A spy in each composer, so a test can tell whether the outcome of a sending was reported to
   * that one.
   */
  readonly onSentCallback = vi.fn();

  constructor() {
    // The order is that of creation: index 0 belongs to the first conversation drawn in a test and
    // can still be asked after that conversation has gone.
    composers.push(this);
  }
}
const composers: FakeComposer[] = [];

/** The contact's form, in which the user may be writing. */
@Component({ selector: 'vlm-contact-panel', template: '' })
class FakePanel {
  readonly data = input<{ contactId: number }>();
  readonly onSave = output();
  readonly onCancel = output();

  constructor() {
    panels.push(this);
  }
}
const panels: FakePanel[] = [];

/**
 * Both subjects replay their last value to a late subscriber. A test can thus let something happen
 * before the conversation exists and see whether it is wrongly taken for news.
 */
class ContactEvents {
  readonly changed$ = new ReplaySubject<ContactDetail>(1);
  readonly deleted$ = new ReplaySubject<number>(1);
  readonly subscribeContactChanged = subscriberOf(this.changed$);
  readonly subscribeContactDeleted = subscriberOf(this.deleted$);
}

/** A conversation on the dashboard 101, whose requests the test answers. */
function setUp() {
  // The list outlives a single test, so it is emptied here; otherwise index 0 would be a composer
  // of an earlier test.
  composers.length = 0;
  const session = new TestSession({ phoneNumbers: [{ id: 101 }, { id: 102 }] });
  const threads: { contactId: string; answer: (locationId?: number, lockedBy?: null) => void }[] = [];
  const sends: { args: unknown[]; answer: () => void }[] = [];
  // Passes the text straight on to the given delivery and reports success when that yields
  // something truthy. The empty object with which a test answers a reply counts as success.
  const send: MessageSender['send'] = async ({ MessageToSend }, deliver) => !!(await deliver(MessageToSend));
  const hub = {
    listening$: new Subject<void>(),
    connected$: new Subject<boolean>(),
    locked$: new Subject(),
    unlocked$: new Subject(),
    resolved$: new Subject(),
    lock: vi.fn(),
    unlock: vi.fn(),
  };
  const contactService = new ContactEvents();
  const setCurrentLocationId = vi.spyOn(session, 'setCurrentLocationId');
  // Each call adds an entry in the order of asking and stays pending until its answer is called.
  // The length of the list is therefore the number of requests made so far.
  const getThread = (contactId: string) =>
    new Promise((resolve) => {
      const id = Number(contactId);
      const contact = threadContact(id);
      const page = { contact, data: [], totalCount: 0, pageNum: 0, pageSize: 30, pageCount: 0 };
      // Without arguments the conversation belongs to dashboard 101 and lockedBy stays undefined.
      // A test that wants the server to say that nobody is writing passes null.
      const answer = (locationId = 101, lockedBy?: null) =>
        resolve({ ...page, contact: new ThreadContact({ ...contact, lockedBy }), locationId });
      threads.push({ contactId, answer });
    });
  // Keeps the arguments for inspection and leaves the sending under way, so that a test can change
  // contact before the outcome is known.
  const sendReplyMessage = (...args: unknown[]) =>
    new Promise((resolve) => sends.push({ args, answer: () => resolve({}) }));
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: ContactService, useValue: contactService },
      { provide: LookupApiService, useValue: { getMessageTags: async () => [] } },
      { provide: MessagingService, useValue: {} },
      { provide: MessageSender, useValue: { send } },
      { provide: MessagingApiService, useValue: { sendReplyMessage } },
      { provide: PublicReportsService, useValue: {} },
      { provide: SignalRService, useValue: { listening$: hub.listening$, connectionStatedChanged: hub.connected$ } },
      { provide: ThreadApiService, useValue: { getThread, takeReached: () => undefined } },
      { provide: UserPreferencesService, useValue: {} },
      {
        provide: ServerEventsService,
        useValue: {
          subscribeNewMessageArrived: () => undefined,
          messageStatusUpdated$: EMPTY,
          onContactResolvedRaised$: hub.resolved$,
          conversationLocked$: hub.locked$,
          conversationUnlocked$: hub.unlocked$,
          lockConversation: hub.lock,
          unlockConversation: hub.unlock,
        },
      },
    ],
  });
  // This replaces the imports as a whole, so the fake is the one component the reply's template
  // can use. The overrides have to come before the component is created.
  TestBed.overrideComponent(ThreadReplyComponent, { set: { imports: [FakeComposer] } });
  TestBed.overrideComponent(ThreadConversationComponent, {
    remove: { imports: [ThreadListComponent, VlmContactPanel] },
    add: { imports: [FakeList, FakePanel] },
  });
  const drafts = { setCustomerId: vi.fn(), reloadDraftMessage: vi.fn() };
  // Setting the providers replaces the component's own list, composerProviders included. They stay
  // on the component rather than on the module, so each conversation still gets its own services
  // and nothing leaks from one contact to the next.
  TestBed.overrideComponent(ThreadConversationComponent, {
    set: {
      providers: [
        ComposeMessageService,
        ConversationLock,
        ConversationService,
        { provide: DraftMessageService, useValue: drafts },
      ],
    },
  });
  const fixture = TestBed.createComponent(ThreadBodyComponent);
  // Changes the contact as a parent would, then lets promises and timers run for 100 ms, long
  // enough for the reply box to be drawn once the conversation is open.
  const open = async (contactId: number) => {
    fixture.componentRef.setInput('contactId', contactId);
    await vi.advanceTimersByTimeAsync(drawing);
  };
  // Moves the clock before reading, so the text includes what the latest answer or event has
  // changed. Some tests call it for that wait alone.
  const text = async () => {
    await vi.advanceTimersByTimeAsync(drawing);
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  return { fixture, open, text, threads, sends, hub, session, setCurrentLocationId, contactService };
}

const reply = (MessageToSend: string) => ({ MessageToSend, mmsMedias: [], autosignatureId: 0 }) as never;

describe('ThreadBodyComponent', () => {
  // The clock has to be faked before the component is created, or timers it sets then would run in
  // real time.
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('sends a reply to whom and from where it was written, and troubles nobody else with the outcome', async () => {
    const { open, text, threads, sends, session } = setUp();
    await open(1);
    threads[0].answer();
    await text();
    // The user is on dashboard 102 when the reply leaves, but the conversation was loaded from
    // 101. The request must name 101, the text and customer 51.
    session.show({ id: 102 });
    composers[0].sendMessage.emit(reply('Hi Luis'));
    expect(sends.map(({ args }) => args.slice(0, 3))).toEqual([[101, 'Hi Luis', 51]]);

    session.show({ id: 101 });
    await open(2);
    threads[1].answer();
    // The reply to contact 1 succeeds when the conversation with contact 2 is already open.
    // Neither the old composer nor the new one may hear of it, since the new one could hold
    // another text.
    sends[0].answer();
    await text();
    expect(composers).toHaveLength(2);
    for (const { onSentCallback } of composers) expect(onSentCallback).not.toHaveBeenCalled();
  });

  it('never shows a contact who is no longer asked for', async () => {
    const { open, text, threads } = setUp();
    await open(1);
    await open(2);
    // The answers arrive in reverse order: the late one for contact 1 must not replace contact 2.
    threads[1].answer();
    threads[0].answer();
    expect(await text()).toContain('Dana Okafor');
    // Going back asks a third time, and until that is answered nothing of contact 2 may remain.
    await open(1);
    expect(await text()).not.toContain('Dana Okafor');
    expect(threads.map(({ contactId }) => contactId)).toEqual(['1', '2', '1']);
  });

  it('takes its user to the conversation’s dashboard, and leaves when the user chooses another', async () => {
    const { fixture, open, text, threads, session, setCurrentLocationId } = setUp();
    const left = vi.fn();
    fixture.componentInstance.onQueue.subscribe(left);
    await open(1);
    // The session is on 101 but the conversation lies on 102. The component switches the dashboard
    // once and loads again, which makes two requests; its own switch must not count as the user
    // leaving.
    threads[0].answer(102);
    await text();
    threads[1].answer(102);
    expect(await text()).toContain('Luis Prado');
    expect(setCurrentLocationId).toHaveBeenCalledExactlyOnceWith(102);
    expect(threads).toHaveLength(2);
    expect(left).not.toHaveBeenCalled();
    // This change comes from outside, and as the component does not stand beside the queue, it
    // asks to go back there.
    session.show({ id: 103 });
    expect(left).toHaveBeenCalledOnce();
  });

  it('tells others who writes, and this user of them', async () => {
    const { fixture, open, text, threads, hub } = setUp();
    fixture.componentRef.setInput('externalTypingUser', 'Max Ferrer');
    await open(1);
    threads[0].answer();
    expect(await text()).toContain('Max Ferrer');
    hub.locked$.next({ customerId: 51, firstName: 'Cleo', lastName: 'Marsh' });
    // Customer 52 is not the one shown, so Mia must not take the place of Cleo.
    hub.locked$.next({ customerId: 52, firstName: 'Mia', lastName: 'Reyes' });
    expect(await text()).toContain('Cleo Marsh');
    // The end of the lock also clears the name the queue had given, so Max does not come back.
    hub.unlocked$.next({ customerId: 51 });
    expect(await text()).not.toMatch(/Cleo|Max|Mia/);
    hub.locked$.next({ customerId: 51, firstName: 'Cleo', lastName: 'Marsh' });
    // Without a connection the end of the writing could not be heard, so the name goes at once.
    hub.connected$.next(false);
    expect(await text()).not.toContain('Cleo');

    composers[0].lockConversation.emit();
    // The second event must not lock again: the hub is told once for as long as the lock is held.
    composers[0].lockConversation.emit();
    expect(hub.lock).toHaveBeenCalledExactlyOnceWith(51);
    // Opening the next contact destroys the conversation, and that has to release the lock on
    // customer 51.
    await open(2);
    expect(hub.unlock).toHaveBeenCalledExactlyOnceWith(51);
  });

  it('asks for what it may have missed whenever the hub lets it listen, also while it still loads', async () => {
    const { open, text, threads, hub } = setUp();
    await open(1);
    // The first request is still open, so none is added yet. The wish is remembered and becomes
    // the second request once the first is answered.
    hub.listening$.next();
    expect(threads).toHaveLength(1);
    threads[0].answer();
    await text();
    expect(threads).toHaveLength(2);
    // The second request is unanswered here, yet a third goes out at once: just the first load
    // holds a refresh back.
    hub.listening$.next();
    expect(threads).toHaveLength(3);
  });

  it('asks again when its user comes back, who has slept through the end of what a colleague wrote', async () => {
    const { open, text, threads, hub } = setUp();
    await open(1);
    threads[0].answer(101, null);
    await text();
    hub.locked$.next({ customerId: 51, firstName: 'Cleo', lastName: 'Marsh' });
    expect(await text()).toContain('Cleo Marsh');
    // No unlock event was received. Coming back to the window asks again, and the null in that
    // answer removes the name.
    window.dispatchEvent(new Event('focus'));
    threads[1].answer(101, null);
    expect(await text()).not.toContain('Cleo Marsh');
  });

  it('shows what is known of the contact before the conversation has loaded', async () => {
    const { fixture, open, text, threads } = setUp();
    fixture.componentRef.setInput('contactName', '2025550177');
    await open(1);
    expect(await text()).toContain('202-555-0177');
    threads[0].answer();
    expect(await text()).toContain('Luis Prado');
  });

  it('leaves the form beside the conversation alone while the contact changes, and has it follow to the next one', async () => {
    // 1400 is above the 1360 from which the form has room. It is set before setUp because the
    // width is read at creation and then again on a resize.
    vi.stubGlobal('innerWidth', 1400);
    const { fixture, open, text, threads, hub } = setUp();
    await open(1);
    threads[0].answer();
    await text();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[aria-label="Contact"]')?.click();
    await text();
    // The object itself is kept, since the check further down is for identity: an equal but new
    // object would make the form load again and lose what is typed.
    const data = panels[0].data();
    expect(data).toMatchObject({ contactId: 1 });
    hub.resolved$.next({ customerId: 51, isResolved: true });
    expect(await text()).toContain('Resolved');
    expect(panels[0].data()).toBe(data);

    // The queue knows the next contact before the conversation has told its dashboard.
    vi.spyOn(TestBed.inject(ThreadRequestService), 'takeReached').mockReturnValueOnce(threadContact(2));
    await open(2);
    threads[1].answer();
    await text();
    // Whether the form is open is kept outside the conversation, so it survives the change of
    // contact. The newest panel must have the dashboard as well as the id, although the id was
    // known first.
    expect(panels.at(-1)!.data()).toMatchObject({ locationId: 101, contactId: 2 });
    vi.unstubAllGlobals();
  });

  it('shows what is saved of its contact anywhere, and is left once the contact is deleted', async () => {
    const { fixture, open, text, threads, contactService } = setUp();
    const left = vi.fn();
    fixture.componentInstance.onQueue.subscribe(left);
    // Both have happened before.
    contactService.changed$.next(sampleContact({ id: 1, displayName: 'L. Prado' }));
    contactService.deleted$.next(1);
    // The conversation subscribes now and is handed both earlier values. Neither may count: the
    // name stays as loaded and the user is not sent away.
    await open(1);
    threads[0].answer();
    expect(await text()).toContain('Luis Prado');
    // Another contact's change must leave this conversation as it is; the next one matches id 1
    // and is shown.
    contactService.changed$.next(sampleContact({ id: 2, displayName: 'Dana' }));
    contactService.changed$.next(sampleContact({ id: 1, displayName: 'Luis P.' }));
    expect(await text()).toContain('Luis P.');
    expect(left).not.toHaveBeenCalled();
    contactService.deleted$.next(1);
    expect(left).toHaveBeenCalledOnce();
  });
});
