import { TestBed } from '@angular/core/testing';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
import type { SentPart } from '../sending/sent-part';
import { DraftMessageService } from './draft-message-service';
import { DraftStore } from './draft-store';

const [luis, dana] = [1, 2];
const user = (userId: number) => ({ userId, userName: '', accountId: 1 });

/** The client as it starts anew, with one conversation in it. */
function start(userId: number) {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [ComposeMessageService, DraftMessageService] });
  const drafts = TestBed.inject(DraftMessageService);
  const appBus = TestBed.inject(AppBusService);
  appBus.onPermissions(user(userId));
  const shown: ComposeInitialMessage[] = [];
  TestBed.inject(ComposeMessageService).subscribeSetInitialMessage((message) => shown.push(message));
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
    first.appBus.onLogout();
    first.appBus.onNotLogged();
    expect(start(7).open(luis)).toMatchObject({ message: 'See you', scheduledDateTime: new Date(2027, 0, 12, 9) });
    expect(start(8).open(luis)?.message).toBeNull();
    expect(start(7).open(luis)?.message).toBeNull();

    const last = start(7);
    last.open(luis);
    last.drafts.setDraftMessage({ message: 'See you' });
    last.appBus.onBeforeLogout();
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

  it.each([
    ['forget a reply', 'See you', null],
    ['keep what was typed behind it', 'See you\r\nBring the card', 'Bring the card'],
    ['keep another text', 'Bring the card', 'Bring the card'],
  ])('%s, once the server has it', (_, message, left) => {
    const { drafts, open } = start(7);
    const sent = { uniqueIdentifier: 'a1', text: 'See you' } as SentPart;
    open(luis);
    drafts.setDraftMessage({ message, sent });
    TestBed.inject(DraftStore).settle(sent);
    expect(open(luis)?.message).toBe(left);
  });
});
