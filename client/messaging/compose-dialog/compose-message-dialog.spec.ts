/*
 * Drives the compose dialog through its recipient field, its composer and its Send button, and
 * checks what reaches the messaging API. `setUp` replaces the services around the dialog and
 * returns the handles that the tests use: outputs to emit, the bus, the mocks and `requests`,
 * which lists what was sent. The session tells the dialog which dashboard is on show.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NEVER } from 'rxjs';
import { ContactApiService } from '../../business/contacts/contact-api-service';
import type { ContactLookup } from '../../business/contacts/contact-lookup';
import { VlmMediaService } from '../../business/media/vlm-media-service';
import { MessageSendResult } from '../../business/messages/message-send-result';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { ComposeMessageService } from '../../composer/bus/compose-message-service';
import type { ComposeValidationRequest } from '../../composer/bus/compose-records';
import type { MessageDraft } from '../../composer/drafts/message-draft';
import { ThreadComposeComponent } from '../../composer/box/thread-compose';
import { DraftMessageService } from '../../composer/drafts/draft-message-service';
import { FakeComposer } from '../../testing/fake-composer';
import { fakeSending } from '../../testing/fake-sender';
import { TestSession } from '../../testing/test-session';
import type { ComposeMessageRequest } from '../message-requests';
import { RecipientField } from '../../composer/recipient/recipient-field';
import { ComposeMessageDialogComponent } from './compose-message-dialog';

const dana: ContactLookup = { contactId: 11, customerId: 21, friendlyName: 'Dana', phoneNumber: '2025550131' };

/**
 * Resolves once the dialog is stable, so what it loads for `data` has come before a test goes on.
 * `draft` is what the drafts service hands out for a new message.
 */
async function setUp(data: ComposeMessageRequest = {}, draft?: MessageDraft) {
  const session = new TestSession();
  const closeDialog = vi.fn();
  const lockConversation = vi.fn();
  const unlockConversation = vi.fn();
  const getContactShortDetail = vi.fn(async () => dana);
  const requests: unknown[][] = [];
  const record = (...request: unknown[]) => {
    requests.push(request);
    return new MessageSendResult({} as MessageSendResult);
  };
  const api = {
    // Three arguments are kept here: dashboard, text and number. An edit has the identifier before
    // them, hence four below.
    sendSingleComposedMessage: async (...request: unknown[]) => record('send', ...request.slice(0, 3)),
    editScheduledMessage: async (...request: unknown[]) => record('edit', ...request.slice(0, 4)),
  };
  const dialogs = {
    getData: () => ({ data }),
    getModalSafe: () => undefined,
    // The dialog gets a real subscription that it can end, but no event ever comes.
    subscribeDialogEvent: () => NEVER.subscribe(),
    closeDialog,
    ask: vi.fn(),
  };
  const drafts = { setNewMessage: () => draft, setRecipient: vi.fn(), clearDraftMessage: vi.fn() };
  // The drafts are provided on the component because its own injector is asked before that of the
  // testing module. The overrides have to come before the component is created.
  TestBed.overrideComponent(ComposeMessageDialogComponent, {
    remove: { imports: [ThreadComposeComponent] },
    add: { imports: [FakeComposer], providers: [{ provide: DraftMessageService, useValue: drafts }] },
  });
  // The field keeps its class and outputs but renders nothing, so a test emits `selectPhone` as if
  // its user had chosen a number.
  TestBed.overrideComponent(RecipientField, { set: { template: '', imports: [] } });
  TestBed.configureTestingModule({
    providers: [
      session.providers,
      { provide: ContactApiService, useValue: { getContactId: async () => 11, getContactShortDetail } },
      { provide: DialogService, useValue: dialogs },
      { provide: MessagingApiService, useValue: api },
      fakeSending({ lockConversation, unlockConversation }),
      { provide: VlmMediaService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(ComposeMessageDialogComponent);
  await fixture.whenStable();
  const find = <T>(type: new () => T) => fixture.debugElement.query(By.directive(type)).componentInstance as T;
  const contacts: ContactLookup[] = [];
  const bus = fixture.debugElement.injector.get(ComposeMessageService);
  bus.subscribeSelectedContactChanged((c) => contacts.push(c));
  // A missing button is passed over, and a disabled one ignores the click. Whether anything was
  // sent can therefore be seen only in `requests`.
  const send = async () => {
    const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    buttons.find((button) => button.textContent.trim() === 'Send')?.click();
    await fixture.whenStable();
  };
  const { selectPhone } = find(RecipientField);
  const composer = find(FakeComposer);
  return {
    fixture,
    session,
    composer,
    selectPhone,
    contacts,
    send,
    requests,
    getContactShortDetail,
    dialogs,
    ...{ lockConversation, unlockConversation, bus },
  };
}

describe('ComposeMessageDialogComponent', () => {
  it('keeps nothing of a contact when a number takes its place', async () => {
    const { composer, selectPhone, contacts, send, requests, lockConversation, unlockConversation } = await setUp({
      phoneNumber: dana.phoneNumber,
      customerId: 21,
    });
    composer.lockConversation.emit();
    expect(lockConversation.mock.calls).toEqual([[21]]);
    // The number comes without a contact, so the lock on customer 21 has to go, and sending must
    // not take it again.
    selectPhone.emit({ phoneNumber: '3035550199', isError: false });
    expect(unlockConversation.mock.calls).toEqual([[21]]);
    // A name or an id left over from `dana` would fail here, while a key that is merely undefined
    // would pass.
    expect(contacts).toEqual([dana, { phoneNumber: '3035550199' }]);
    await send();
    expect(requests).toEqual([['send', 1, 'Hello', '3035550199']]);
    expect(lockConversation).toHaveBeenCalledOnce();
  });

  it('does not let a contact that loads late take the place of the one chosen since', async () => {
    const { session, selectPhone, send, requests, getContactShortDetail } = await setUp({ contactId: 11 });
    let answer = (_: ContactLookup) => {};
    // The request made during `setUp` was answered at once; only the next one is held open. A
    // promise runs its executor immediately, so `answer` is the real resolver before the dashboard
    // changes.
    getContactShortDetail.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    session.show({ id: 2 });
    selectPhone.emit({ phoneNumber: '3035550199', isError: false });
    // The contact comes after the number was chosen. If it still counted, the message would go to
    // 2025550131.
    answer(dana);
    await send();
    expect(requests).toEqual([['send', 2, 'Hello', '3035550199']]);
  });

  it('follows its user to another dashboard, but not to what is shown in the place of a lost one', async () => {
    const { session, selectPhone, send, requests } = await setUp();
    session.signIn({ phoneNumbers: [{ id: 1 }, { id: 2 }, { id: 3 }] });
    session.show({ id: 2 });
    // Dashboard 2, from which the user is writing, is not among theirs any more. What is shown
    // next is no choice of theirs.
    session.signIn({ phoneNumbers: [{ id: 1 }, { id: 3 }] });
    // Told again, as after a reload of the rights.
    session.show({ id: 1 });
    selectPhone.emit({ phoneNumber: '3035550199', isError: false });
    await send();
    session.show({ id: 3 });
    await send();
    // The first message still leaves from 2 although 1 is on show, and the second from 3, to which
    // the user has gone.
    expect(requests.map(([, locationId]) => locationId)).toEqual([2, 3]);
  });

  it('texts nobody of a draft from another dashboard than the one for which they were chosen', async () => {
    // Dashboard 1 is on show in both rounds. A recipient chosen there gets one message; one chosen
    // on 2 gets none.
    for (const locationId of [1, 2]) {
      const { send, requests } = await setUp(
        { draftKey: 'new' },
        { message: 'Hi', recipient: { locationId, phoneNumber: '3035550199' } },
      );
      await send();
      expect(requests).toHaveLength(locationId === 1 ? 1 : 0);
      TestBed.resetTestingModule();
    }
  });

  it('keeps the text and the number of one contact together', async () => {
    const { fixture, composer, selectPhone, send, requests } = await setUp({ phoneNumber: dana.phoneNumber });
    // The validator runs in the middle of sending, and both the number and the text change while
    // it does.
    const validate = async (req: ComposeValidationRequest) => {
      selectPhone.emit({ phoneNumber: '3035550199', isError: false });
      composer.text = 'Hi Luis';
      return { isValid: true, req };
    };
    fixture.debugElement.injector.get(ComposeMessageService).registerValidator({ validate });
    await send();
    // The old 'Hello' to the new number, or the new text to the old number, would be a mixture of
    // two messages.
    expect(requests).toEqual([['send', 1, 'Hi Luis', '3035550199']]);
  });

  it('sends nothing to a wrong number or to who does not want it, nor before the dashboard can text', async () => {
    // Each of the four tries has its own obstacle: no recipient, a wrong number, a contact that
    // has opted out, and a dashboard whose hosting is not completed. All share one list, which has
    // to stay empty.
    const { session, selectPhone, send, requests } = await setUp();
    await send();
    selectPhone.emit({ phoneNumber: '303', isError: true });
    await send();
    selectPhone.emit({ phoneNumber: dana.phoneNumber, contact: { ...dana, optedOutUTC: new Date() }, isError: false });
    await send();
    session.show({ id: 2, isHostingCompleted: false });
    // The contact is without `optedOutUTC` again, so that only the dashboard can hold this message
    // back.
    selectPhone.emit({ phoneNumber: dana.phoneNumber, contact: dana, isError: false });
    await send();
    expect(requests).toEqual([]);
  });

  it('asks before a stray key or click drops what its user has written', async () => {
    const { fixture, dialogs, bus } = await setUp({ message: 'Hi' });
    const dialog = fixture.componentInstance;
    // The text is still the one with which the dialog was opened, so it may close at once.
    // `toBe(true)` would fail on a promise, and thus on a question.
    expect(dialog.mayClose(false)).toBe(true);
    bus.messageChanged({ message: 'Hi Dana', isGeolocationRequested: false });
    // The first answer is that of a question dismissed without a choice, which keeps the dialog
    // open; the second agrees to leave.
    dialogs.ask.mockResolvedValueOnce(undefined).mockResolvedValueOnce(true);
    expect([await dialog.mayClose(false), await dialog.mayClose(false)]).toEqual([false, true]);
    // Called with `true`, the dialog lets go of the changed text without asking.
    expect(dialog.mayClose(true)).toBe(true);
  });

  it('puts an edited message in the place of the scheduled one, and lets the conversation go', async () => {
    const { fixture, composer, send, requests, dialogs, unlockConversation } = await setUp({
      phoneNumber: dana.phoneNumber,
      customerId: 21,
      editScheduledMessageMode: true,
      uniqueIdentifier: 'abc',
      checkScheduled: async () => 'abd',
    });
    composer.lockConversation.emit();
    await send();
    // The edit carries 'abd', the answer of `checkScheduled`, and not the 'abc' with which the
    // dialog was opened.
    expect(requests).toEqual([['edit', 'abd', 1, 'Hello', dana.phoneNumber]]);
    expect(dialogs.closeDialog).toHaveBeenCalledOnce();
    // `closeDialog` is a mock and removes nothing, so the test destroys the dialog itself. The
    // lock on 21 must have been released exactly once by then.
    fixture.destroy();
    expect(unlockConversation.mock.calls).toEqual([[21]]);
  });
});
