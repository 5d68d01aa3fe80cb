/*
 * Checks how unsent messages are kept, found again and given up, with the services working
 * together on local storage. Each start builds new services and signs a user in, while the storage
 * stays as it was, so a second start within a test stands for a reload or another session. Text
 * goes in through DraftMessageService, and what a composer would then show is read from the
 * initial messages sent over ComposeMessageService. Where a test needs places for new messages, or
 * word from the server, it calls DraftStore directly. The storage is emptied after each test.
 */
import { TestBed } from '@angular/core/testing';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { provoked } from '../../testing/provoked';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
import type { SentPart } from '../sending/sent-part';
import { DraftMessageService } from './draft-message-service';
import { DraftStore } from './draft-store';

const [luis, dana] = [1, 2];
const user = (userId: number) => ({ userId, userName: '', accountId: 1 });

/**
 * Shared by all tests, and nothing here resets it: the test with the full storage counts its
 * calls, so another test that lets a write fail would change that number.
 */
const showError = vi.fn();

/** The client as it starts anew, with one conversation in it. */
function start(userId: number) {
  // New instances forget whatever the old ones held in memory, so a draft found after a second
  // start must have come from the storage.
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      ComposeMessageService,
      DraftMessageService,
      { provide: VlmNotificationService, useValue: { showError } },
    ],
  });
  const drafts = TestBed.inject(DraftMessageService);
  const appBus = TestBed.inject(AppBusService);
  // Until the store knows a user id, it keeps nothing that is put into it.
  appBus.onPermissions(user(userId));
  const shown: ComposeInitialMessage[] = [];
  TestBed.inject(ComposeMessageService).subscribeSetInitialMessage((message) => shown.push(message));
  // Leaves the old conversation before it names the next. The answer is the last message shown so
  // far, so if a reload sends none, it is one from an earlier call.
  const open = (customerId: number) => {
    drafts.release();
    drafts.setCustomerId(customerId);
    drafts.reloadDraftMessage();
    return shown.at(-1);
  };
  return { drafts, appBus, shown, open };
}

describe('drafts', () => {
  afterEach(() => localStorage.clear());

  it('keep each contact’s reply with its schedule, and give none to another contact', () => {
    const { drafts, open } = start(7);
    // Months count from 0, so this is 12 January at nine. In the storage the date is text, and it
    // must come back as a Date to match below.
    const timestamp = new Date(2027, 0, 12, 9);
    open(luis);
    drafts.setDraftMessage({ message: 'See you', timestamp, isRecurring: true });
    expect(open(dana)?.message).toBeNull();
    drafts.setDraftMessage({ message: 'Hi Dana' });
    drafts.clearDraftMessage();
    expect(open(luis)).toMatchObject({ message: 'See you', scheduledDateTime: timestamp, isRecurring: true });
    expect(open(dana)?.message).toBeNull();
  });

  it('leave the composer alone when its conversation is only loaded again', () => {
    const { drafts, shown, open } = start(7);
    open(luis);
    drafts.setCustomerId(luis);
    drafts.reloadDraftMessage();
    expect(shown).toHaveLength(1);
  });

  it('outlive a restart and the end of a session, but not the user', () => {
    const first = start(7);
    first.open(luis);
    first.drafts.setDraftMessage({ message: 'See you', timestamp: new Date(2027, 0, 12, 9) });
    // The store listens to neither of these two events, so the draft stays for its user.
    first.appBus.onLogout();
    first.appBus.onNotLogged();
    expect(start(7).open(luis)).toMatchObject({ message: 'See you', scheduledDateTime: new Date(2027, 0, 12, 9) });
    // Signing in as 8 removes what was stored for 7, which is why 7 finds nothing either on the
    // next line.
    expect(start(8).open(luis)?.message).toBeNull();
    expect(start(7).open(luis)?.message).toBeNull();

    const last = start(7);
    last.open(luis);
    last.drafts.setDraftMessage({ message: 'See you' });
    last.appBus.onBeforeLogout();
    // A closing screen may still write after the logout. By then the store has no user id, so the
    // text is dropped instead of being stored again.
    last.drafts.setDraftMessage({ message: 'See you' });
    expect(start(7).open(luis)?.message).toBeNull();
  });

  it('give the new message back with its recipient, and only where it was left', () => {
    const recipient = { phoneNumber: '2025550131', customerId: 21, contactId: 11 };
    const { drafts } = start(7);
    drafts.setNewMessage('');
    drafts.setDraftMessage({ message: 'Hi' });
    drafts.setRecipient(recipient);
    const { drafts: next } = start(7);
    expect(next.setNewMessage('3035550199')).toBeUndefined();
    expect(next.setNewMessage('')).toMatchObject({ message: 'Hi', recipient });
  });

  it('keep each new message in a place of its own, which the next one takes up once nobody holds it', async () => {
    // The names locked at the moment. As with the browser's own locks, a name is free again once
    // the promise of its callback has settled.
    const held = new Set<string>();
    const request = async (name: string, ...rest: unknown[]) => {
      // The store calls with and without options, so the callback is whatever comes last.
      const write = rest.pop() as (lock: object | null) => Promise<unknown>;
      if (held.has(name)) return write(null);
      held.add(name);
      return write({}).finally(() => held.delete(name));
    };
    vi.stubGlobal('navigator', { locks: { request } });
    const { drafts } = start(7);
    const store = TestBed.inject(DraftStore);
    /** Writes a new message, until its tab is left. */
    const open = (text: string, isBegun = false) =>
      new Promise<{ found?: string | null; leave: () => void }>((resolve) => {
        // Not awaited, since it settles only after leave is called. Until then the place counts as
        // held, and the outer promise hands out what was found there.
        void store.hold('', isBegun, (key) => {
          const found = drafts.setNewMessage(key)?.message;
          drafts.setDraftMessage({ message: text });
          return new Promise<void>((leave) => resolve({ found, leave }));
        });
      });
    const [one, two] = [await open('One'), await open('Two')];
    two.leave();
    // Two is free by now, but a message that has its words already gets a new place and does not
    // take up an old one.
    expect([one.found, two.found, (await open('Three', true)).found]).toEqual([undefined, undefined, undefined]);
    // The newest place is tried first: Three is held, Two was left, so its text is found and One
    // is not tried.
    expect((await open('Four')).found).toBe('Two');
    vi.unstubAllGlobals();
  });

  it('bring the newest message back first, and where a number is texted none that goes to another one', async () => {
    // Grants each lock at once, so here no place is ever held and the order and the recipient
    // alone decide.
    const request = async (...args: unknown[]) => (args.at(-1) as (lock: object) => Promise<unknown>)({});
    vi.stubGlobal('navigator', { locks: { request } });
    const { drafts } = start(7);
    const store = TestBed.inject(DraftStore);
    const open = (phoneNumber: string, isBegun = false) =>
      store.hold(phoneNumber, isBegun, async (key) => drafts.setNewMessage(key)?.message);
    for (const [message, phoneNumber] of [
      ['To Ines', '3035550199'],
      ['To Luis', '2025550131'],
      ['To Luis again', '2025550131'],
    ]) {
      // Begun with words, so each of the three gets a place of its own under the same number, even
      // the one that then goes to Ines.
      await open('202-555-0131', true);
      drafts.setDraftMessage({ message });
      drafts.setRecipient({ phoneNumber });
    }
    // The number matches the two drafts to Luis although it is written differently, and the later
    // one wins. The draft to Ines has left that number, so it comes back where none is given.
    expect([await open('202-555-0131'), await open('')]).toEqual(['To Luis again', 'To Ines']);
    vi.unstubAllGlobals();
  });

  it.each([undefined, 'See you'])('give up what a dialog’s user has cancelled, but not %s from before', (before) => {
    const { drafts, open } = start(7);
    open(luis);
    if (before) drafts.setDraftMessage({ message: before });
    open(luis);
    // Two changes, so that discarding must go back to the state at opening and not just by one
    // step.
    for (const message of ['No', 'No, wait']) drafts.setDraftMessage({ message });
    drafts.discardChanges();
    // The dialog is still there for a moment.
    drafts.setDraftMessage({ message: 'No, wait' });
    // An empty composer has null as its message, which becomes undefined here to match the case
    // without an earlier draft.
    expect(open(luis)?.message ?? undefined).toBe(before);
  });

  it('leave all others alone when the storage is full, and keep the new text until its user logs out', () => {
    provoked('A draft cannot be stored.');
    const { drafts, appBus, open } = start(7);
    open(luis);
    drafts.setDraftMessage({ message: 'See you' });
    // From here on each write throws, while what was stored for Luis can still be read.
    const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('Full', 'QuotaExceededError');
    });
    open(dana);
    for (const message of ['Hi', 'Hi Dana']) drafts.setDraftMessage({ message });
    // Luis's text comes from the storage, Dana's from the store's memory, and the user is told
    // once although both of her texts failed to be stored.
    expect([open(luis)?.message, open(dana)?.message, showError.mock.calls.length]).toEqual(['See you', 'Hi Dana', 1]);
    // Logging out empties that memory too, so even the same user does not find the text again.
    appBus.onBeforeLogout();
    appBus.onPermissions(user(7));
    expect(open(dana)?.message).toBeNull();
    setItem.mockRestore();
  });

  it('take a file that arrives after its conversation was left, unless it was removed or sent by then', () => {
    const { drafts, open } = start(7);
    const file = { url: '/plan.png', filename: 'plan.png' };
    open(luis);
    drafts.setDraftMessage({ message: 'See the plan', attachments: [{ filename: 'plan.png' }] });
    drafts.release();
    // The entries run in order: the file fills the waiting attachment, the reopened reply shows it
    // with its address, and the second attempt finds nothing that waits for it.
    expect([drafts.addFile(file), open(luis)?.mmsAttachments, drafts.addFile(file)]).toEqual([true, [file], false]);
  });

  // Each row has the title, the text of the draft, the number of a changed recipient, and the text
  // left after the server has confirmed "See you". The third begins with the same words but is
  // another message, so it stays whole.
  it.each([
    ['forget a reply', 'See you', undefined, null],
    ['keep what was typed behind it', 'See you\r\nBring the card', undefined, 'Bring the card'],
    ['keep another text', 'See you at four', undefined, 'See you at four'],
    ['keep a text that is for somebody else by now', 'See you', '2025550177', 'See you'],
  ])('%s, once the server has it', (_, message, phoneNumber, left) => {
    const { drafts, open } = start(7);
    const addressee = { locationId: 1, phoneNumber: '2025550131' };
    // The draft must list a part with this identifier, or settling passes it over. The cast allows
    // for the fields left out here.
    const sent = { uniqueIdentifier: 'a1', text: 'See you', files: [] as string[], addressee } as SentPart;
    open(luis);
    if (phoneNumber) drafts.setRecipient({ phoneNumber });
    drafts.setDraftMessage({ message, parts: [sent] });
    TestBed.inject(DraftStore).settle(sent);
    expect(open(luis)?.message).toBe(left);
  });
});
