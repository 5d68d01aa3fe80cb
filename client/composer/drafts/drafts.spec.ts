import { TestBed } from '@angular/core/testing';
import type { IMessageSentEvent } from '../../business/messages/message-send-result';
import { AppBusService } from '../../session/bus/app-bus-service';
import { MessagingEventsService } from '../../session/events/messaging-events-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage } from '../bus/compose-records';
import { DraftMessageService } from './draft-message-service';

const [luis, dana] = [1, 2];
const user = (userId: number) => ({ userId, userName: '', accountId: 1 });

/** Another page of the client in the same window, with one conversation in it. */
function openPage(userId?: number) {
  window.dispatchEvent(new Event('pagehide'));
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [ComposeMessageService, DraftMessageService] });
  const drafts = TestBed.inject(DraftMessageService);
  const appBus = TestBed.inject(AppBusService);
  if (userId) appBus.onPermissions(user(userId));
  else appBus.onNotLogged();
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
  afterEach(() => sessionStorage.clear());

  it('keep each contact’s reply with its schedule, and give none to another contact', () => {
    const { drafts, open } = openPage(7);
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
    const { drafts, shown, open } = openPage(7);
    open(luis);
    drafts.setCustomerId(luis);
    drafts.reloadDraftMessage();
    expect(shown).toHaveLength(1);
  });

  it('outlive a reload, but not the user', () => {
    const first = openPage(7);
    first.open(luis);
    first.drafts.setDraftMessage({ message: 'See you', timestamp: new Date(2027, 0, 12, 9) });
    const second = openPage(7);
    expect(sessionStorage).toHaveLength(0);
    expect(second.open(luis)).toMatchObject({ message: 'See you', scheduledDateTime: new Date(2027, 0, 12, 9) });
    expect(openPage(8).open(luis)?.message).toBeNull();

    const last = openPage(7);
    last.open(luis);
    last.drafts.setDraftMessage({ message: 'See you' });
    last.appBus.onLogout();
    expect(last.open(luis)?.message).toBeNull();
  });

  it.each([
    ['forget a reply that was left on its way', '', null],
    ['keep what was typed behind it', 'Bring the card', 'Bring the card'],
    ['keep a reply that was not on its way', undefined, 'See you. Bring the card'],
  ])('%s, once a message has been sent', (_, typedSince, left) => {
    const { drafts, open } = openPage(7);
    open(luis);
    drafts.setDraftMessage({ message: 'See you. Bring the card', typedSince });
    TestBed.inject(MessagingEventsService).messageSent({ customerId: luis } as IMessageSentEvent);
    expect(open(luis)?.message).toBe(left);
  });
});
