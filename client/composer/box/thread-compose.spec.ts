/*
 * Drives the real composer inside a small host, through DOM events and the members that a host may
 * call. The host records what the composer emits, and a test plays the rest of the host by
 * answering a send with onSentCallback. Services that would reach a server are replaced, and time
 * is faked, so nothing debounced or delayed happens until a test lets time pass. Drafts go through
 * localStorage, which is emptied after each test together with the page.
 */
import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import type { ComponentFixture } from '@angular/core/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import type { UploadedMedia } from '../../business/media/media-item';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { MessageRecurrence } from '../../business/messages/message-recurrence';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { MergeFieldType } from '../../kit/inputs/tagify/merge-tag';
import { VlmTagifyService } from '../../kit/inputs/tagify/vlm-tagify-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { LookupCacheService } from '../../session/lookups/lookup-cache-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeSendRequest, ComposeValidationResult } from '../bus/compose-records';
import type { ComposeConfig } from '../compose-config';
import { composerProviders } from '../composer-providers';
import { DraftStore } from '../drafts/draft-store';
import { DraftMessageService } from '../drafts/draft-message-service';
import { PaymentRequester } from '../payments/payment-requester';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { MessageSender } from '../sending/message-sender';
import { fakeSending } from '../../testing/fake-sender';
import { TEMPLATES_SELECTOR } from '../templates/templates-selector';
import { provoked } from '../../testing/provoked';
import { TestSession } from '../../testing/test-session';
import { ThreadComposeComponent } from './thread-compose';

/**
 * One brings 6 files and Two brings 5, so that the first fits and both together, 11, are refused.
 * The query behind each address shows that a file name is taken without it: One/5.png?sv=1 becomes
 * 5.png.
 */
const templates = [
  { response: 'One', count: 6 },
  { response: 'Two', count: 5 },
].map(({ response, count }) => ({
  response,
  attachments: Array.from({ length: count }, (_, id) => ({ id, url: `${response}/${id}.png?sv=1`, size: 1 })),
}));

/**
 * Takes the place of the templates list that the composer gets through TEMPLATES_SELECTOR. A
 * template's button is labelled with its response, so a test picks one with click('One').
 */
@Component({
  selector: 'vlm-templates',
  template: `
    @for (template of templates; track template) {
      <button type="button" (click)="onSelect.emit(template)">{{ template.response }}</button>
    }
  `,
})
class Templates {
  readonly locationId = input<number>();
  readonly isAttachmentsAllowed = input<boolean>();
  readonly onSelect = output<object>();
  protected readonly templates = templates;
}

/**
 * Provides composerProviders above the composer, which does not provide the bus or the drafts
 * itself. What is injected here is therefore what the composer uses, and a test can speak to it
 * from outside.
 */
@Component({
  selector: 'vlm-host',
  imports: [ThreadComposeComponent],
  providers: composerProviders,
  template: `
    <vlm-thread-compose3
      [config]="config()"
      [inDialog]="inDialog()"
      (sendMessage)="sent.push($event)"
      (lockConversation)="locks.push('lock')"
      (unlockConversation)="locks.push('unlock')"
    />
  `,
})
class Host {
  /**
   * useExpandableOptionsPanel outside a dialog gives the composer its own send button. That is
   * also what lets a next message be written and sent while one is on its way; without it, send()
   * returns at once when busy.
   */
  readonly config = signal<ComposeConfig>({
    useExpandableOptionsPanel: true,
    hasLocationRequest: true,
    hasPayments: true,
    sendWithEnter: true,
    sendsInParts: true,
  });
  /**
   * The composer reads this in ngOnInit to choose which location it follows, so a test has to set
   * it before the first rendering.
   */
  readonly inDialog = signal(false);
  /**
   * Requests in the order in which they were handed over. Nothing but a test takes any out again.
   */
  readonly sent: ComposeSendRequest[] = [];
  readonly locks: string[] = [];
  /**
   * Required, so reading it before the first rendering throws. The settle at the end of beforeEach
   * sees to that for the shared host.
   */
  readonly composer = viewChild.required(ThreadComposeComponent);
  readonly bus = inject(ComposeMessageService);
  readonly drafts = inject(DraftMessageService);
}

/**
 * 5 is the default, with which messages are signed unasked. 6 is used where a test names a
 * signature by its id.
 */
const signatures = [
  { id: 5, signature: 'Ada', isDefault: true, userId: 1 },
  { id: 6, signature: 'Harbor Dental', isDefault: false, userId: 1 },
];

describe('the composer', () => {
  let fixture: ComponentFixture<Host>;
  let host: Host;
  let page: HTMLElement;
  let session: TestSession;
  const showError = vi.fn();
  const requestPayment = vi.fn();
  const getAutosignaturesLookup = vi.fn(async () => signatures);

  // 300 ms is more than the 200 ms for which the composer holds back its counter, and the async
  // variant lets promises resolve in between. Tests that show an initial message wait 1000 ms,
  // since Enter is ignored shortly after an arrival.
  const settle = (time = 300) => vi.advanceTimersByTimeAsync(time);
  const surface = () => page.querySelector<HTMLElement>('[role=textbox]')!;
  const sendButton = () => page.querySelector<HTMLElement>('.vlm-sending button')!;
  // The text as it would be sent, which can differ from what the surface shows: a blank at the end
  // is missing here.
  const message = () => host.composer().MessageToSend;

  /** Typed at the end. */
  async function type(text: string) {
    // Follows the order of a browser: caret, beforeinput, the change itself, then input. The caret
    // goes to the end first, which also drops any selection a test has made.
    const element = surface();
    element.focus();
    document.getSelection()!.selectAllChildren(element);
    document.getSelection()!.collapseToEnd();
    const init = { inputType: 'insertText', data: text, cancelable: true };
    // The composer listens for beforeinput on an ancestor in the capture phase, which is reached
    // although the event does not bubble. When it begins a next message it inserts a line break
    // and the typed data itself and cancels the event; inserting here as well would double the
    // text.
    if (element.dispatchEvent(new InputEvent('beforeinput', init))) {
      // In an empty surface lastChild is null, and insertBefore then appends.
      element.insertBefore(new Text(text), element.lastChild);
      element.dispatchEvent(new InputEvent('input', init));
    }
    await settle();
  }

  async function press(key: string, shiftKey = false) {
    // Has to bubble, because the composer listens for Enter on its host element. It sends only
    // when the event's target is the editor's own input.
    surface().dispatchEvent(new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true }));
    await settle();
  }

  async function click(name: string) {
    const buttons = [...page.querySelectorAll('button')];
    // The label has to match as a whole. A button without an aria-label is found by its trimmed
    // text, and a name that is not on the page makes the test throw here.
    buttons.find((button) => (button.ariaLabel ?? button.textContent).trim() === name)!.click();
    await settle();
  }

  beforeEach(async () => {
    // Comes before the composer is created, so that its timers are faked from the start.
    vi.useFakeTimers();
    // No media query matches. Enter sends, and the text takes the focus, only where
    // hasTouchKeyboard() says no.
    vi.stubGlobal('matchMedia', () => ({ matches: false }));
    const phoneNumbers = [{ id: 101, timeZoneId: 'Eastern Standard Time' }];
    // With automatic signatures on, a plain message goes out with signature 5. A test that wants
    // none switches this off on the session.
    session = new TestSession({ phoneNumbers, setAutoSignatureToAllMessages: true });
    TestBed.configureTestingModule({
      providers: [
        session.providers,
        fakeSending(),
        { provide: VlmNotificationService, useValue: { showError } },
        {
          provide: AttachmentsApiService,
          useValue: {
            // The added query makes a renewed address recognisable, as in /bill.png?se=2027. An
            // address that begins with /gone counts as a file that no longer exists.
            renewAttachmentUrls: async (files: UploadedMedia[]) => files.map(({ url }) => `${url}?se=2027`),
            isGone: async (url: string) => url.startsWith('/gone'),
          },
        },
        { provide: PaymentRequester, useValue: { requestPayment } },
        { provide: TEMPLATES_SELECTOR, useValue: async () => Templates },
        { provide: LookupApiService, useValue: { getAutosignaturesLookup } },
        {
          provide: LookupCacheService,
          useValue: { getCustomFields: async () => [], getReviewsCampaignLookups: async () => [] },
        },
      ],
    });
    // The user is known before the composer starts and loads signatures; the id is the one that
    // the signatures carry.
    TestBed.inject(AppBusService).onPermissions({ userId: 1, userName: '', accountId: 1 });
    fixture = TestBed.createComponent(Host);
    host = fixture.componentInstance;
    page = fixture.nativeElement as HTMLElement;
    // Focus and selection work only for elements in the document, and the helpers rely on both.
    document.body.append(page);
    await settle();
  });

  afterEach(() => {
    // Removes whatever page holds by now, since a test may have put another host's page there.
    page.remove();
    // Drafts outlive a composer in localStorage, and one left behind could turn up in the next
    // test.
    localStorage.clear();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // The second character emits nothing, because the composer remembers that it holds the lock. An
  // empty text set by the host releases it just as deleting would.
  it('asks for the conversation at the first character, and gives it back with the last', async () => {
    await type('H');
    await type('i');
    host.composer().MessageToSend = '';
    expect(host.locks).toEqual(['lock', 'unlock']);
  });

  // An answer resets the remembered lock, even a failed one that leaves the text in place. The
  // next character therefore asks again, with no unlock in between.
  it('asks for it anew when the user writes on after a failed send', async () => {
    await type('H');
    host.composer().onSentCallback(false);
    await type('i');
    expect(host.locks).toEqual(['lock', 'lock']);
  });

  // The first half gives a reply up while its check is open, so the positive answer comes too
  // late. The second half shows that a refused check does not block the next try.
  it('sends once, however often it is told to, and not what was given up while it was checked', async () => {
    let answer!: (isValid: boolean) => void;
    const validate = vi.fn(
      (req) =>
        new Promise<ComposeValidationResult>((resolve) => {
          // Replaced by each call of validate, so answer() settles the latest check.
          answer = (isValid) => resolve({ isValid, req });
        }),
    );
    host.bus.registerValidator({ validate });
    await type('Hi Dana');
    await press('Enter');
    await press('Enter');
    sendButton().click();
    host.composer().cancelReply();
    answer(true);
    await settle();
    expect([validate.mock.calls.length, host.sent]).toEqual([1, []]);

    await type('Hi Luis');
    await press('Enter');
    answer(false);
    await settle();
    await press('Enter');
    answer(true);
    // The key goes down before the awaiting code has heard the answer, so this Enter meets a
    // message that is still being checked and must not add a second one.
    await press('Enter');
    expect(host.sent.map(({ MessageToSend }) => MessageToSend)).toEqual(['Hi Luis']);
  });

  it('can send again after a check that broke off', async () => {
    // The first check rejects and later ones pass. The rejection has to reach the caller of
    // send(), and the sending must not stay marked as running, or the second call would do
    // nothing.
    host.bus.registerValidator({
      validate: vi.fn(async (req) => ({ isValid: true, req })).mockRejectedValueOnce('offline'),
    });
    await type('Hi');
    await expect(host.composer().send()).rejects.toBe('offline');
    await host.composer().send();
    expect(host.sent).toHaveLength(1);
  });

  // A row holds what is written, the extra config it needs, the writing itself and a part of the
  // reason shown. Blanks, for instance, are refused here under doNotAllowOnlySpaces.
  it.each<[string, Partial<ComposeConfig>, () => void, string]>([
    ['nothing', {}, () => (host.composer().MessageToSend = ''), 'Please write a message or attach a file.'],
    ['blanks', { doNotAllowOnlySpaces: true }, () => (host.composer().MessageToSend = ' '), 'Please write'],
    ['a text that is too long', {}, () => (host.composer().MessageToSend = 'x'.repeat(2000)), 'too long'],
    ['more than its host allows', { maxMessageLength: 4 }, () => (host.composer().MessageToSend = 'Hello'), 'up to 4'],
    ['a time that has passed', {}, () => schedule(-60_000, false), 'The scheduled time has passed.'],
  ])('does not send %s, and says why', async (_, config, write, reason) => {
    host.config.update((value) => ({ ...value, ...config }));
    // The composer gets the changed config with the next rendering, and the text must be written
    // under it.
    await settle();
    write();
    await host.composer().send();
    await settle();
    // The alert was rendered by the settle above, before validate() is asked, so the reason read
    // below comes from send() itself.
    expect([host.sent, host.composer().validate()]).toEqual([[], false]);
    expect(page.querySelector('[role=alert]')!.textContent).toContain(reason);
  });

  // The offset is in milliseconds from the faked present: -60_000 is a minute ago. The date is
  // returned so that a test can find it again in the request.
  function schedule(offset: number, isRecurring: boolean) {
    const scheduledDateTime = new Date(Date.now() + offset);
    host.bus.setInitialMessage({ message: 'Hi', scheduledDateTime, isRecurring, recurrence: new MessageRecurrence() });
    return scheduledDateTime;
  }

  it('takes over a scheduled message, and sends it with its schedule, signature and location request', async () => {
    // This start has passed as well, but the schedule recurs and is accepted. The same offset
    // without recurrence is refused in the table above.
    const scheduledTime = schedule(-60_000, true);
    host.bus.setInitialMessage({
      message: 'Where? [LocationRequest]',
      scheduledDateTime: scheduledTime,
      isRecurring: true,
      signatureId: 6,
    });
    await settle(1000);
    // Showing a message that nobody has typed must not claim the conversation, although the text
    // is not empty.
    expect(host.locks).toEqual([]);
    await press('Enter');
    expect(host.sent).toMatchObject([
      { MessageToSend: 'Where? [LocationRequest]', autosignatureId: 6, scheduledTime, isGeolocationRequested: true },
    ]);
  });

  it('sends nothing unsigned while its user’s signature cannot be loaded', async () => {
    provoked('Offline');
    // Switching to number 102 loads the signatures anew, and so does the check on sending. Both
    // refusals are used up before the second Enter, which finds signature 5 and sends the text
    // that was kept.
    for (let tries = 0; tries < 2; tries++) getAutosignaturesLookup.mockRejectedValueOnce(new Error('Offline'));
    session.show({ id: 102 });
    await type('Hi');
    await press('Enter');
    expect([host.sent, showError.mock.calls.length]).toEqual([[], 1]);
    await press('Enter');
    expect(host.sent).toMatchObject([{ autosignatureId: 5 }]);
  });

  it('signs nothing where no signature is offered, as in a template', async () => {
    const { componentInstance: form } = TestBed.createComponent(Host);
    // Set before the first rendering, because ngOnInit decides by it whether signatures are loaded
    // and whether they take part in the check.
    form.config.set({ hideSignature: true });
    await settle();
    expect([host, form].map(({ composer }) => composer().selectedAutoSignature?.id)).toEqual([5, undefined]);
  });

  it('empties itself after a send, but for what was typed since; after a failure it keeps all', async () => {
    await type('One');
    await press('Enter');
    await type('Two ');
    host.composer().onSentCallback(true);
    await settle();
    // Taking out One also takes the line break behind it. The blank after Two stays on the
    // surface, where the user may be writing on, but is not part of the message.
    expect([message(), surface().textContent]).toEqual(['Two', 'Two ']);
    await press('Enter');
    // The host replaces the text while Two is on its way. The success of Two must then take
    // nothing from Three.
    host.composer().MessageToSend = 'Three';
    host.composer().onSentCallback(true);
    await settle();
    expect(message()).toBe('Three');
    await press('Enter');
    host.composer().onSentCallback(false);
    await settle();
    expect([message(), host.sent.length]).toEqual(['Three', 3]);
  });

  // First goes out with the plan; Second and the x-ray come while it is under way. After the
  // failure one Enter sends First again, unchanged and under its old identifier, and then Second
  // with the x-ray alone. Two successes leave just the bill, which was attached last.
  it('keeps what was written and attached while a send failed or succeeded apart from what was sent', async () => {
    const [plan, xray] = [{ url: '/plan.png' }, { url: '/xray.png' }];
    host.composer().mmsMedias = [plan];
    await type('First');
    await press('Enter');
    await type('Second');
    host.composer().mmsMedias = [plan, xray];
    host.composer().onSentCallback(false);
    await settle();
    expect(message()).toBe('First\r\nSecond');
    await press('Enter');
    host.composer().mmsMedias = [plan, xray, { url: '/bill.png' }];
    for (let sends = 0; sends < 2; sends++) host.composer().onSentCallback(true);
    await settle();
    const [first, ...next] = host.sent.map(({ part, mmsMedias }) => [part.uniqueIdentifier, part.text, mmsMedias]);
    expect(next).toEqual([first, [expect.any(String), 'Second', [xray]]]);
    expect([message(), host.composer().mmsMedias]).toEqual([null, [{ url: '/bill.png' }]]);
  });

  // The second Enter finds nothing new and adds nothing. Four names Three as its predecessor,
  // which keeps their order, and each success takes one message off the front until Five, which
  // was not sent, is left.
  it('sends what is written behind a message on its way as the next one, once for each Enter', async () => {
    for (const text of ['Three', 'Four']) {
      await type(text);
      for (let presses = 0; presses < 2; presses++) await press('Enter');
    }
    await type('Five');
    const [three, four, ...others] = host.sent.map(({ part }) => part);
    expect([three.text, four.text, four.previous, others]).toEqual(['Three', 'Four', three.uniqueIdentifier, []]);
    host.composer().onSentCallback(true);
    expect(message()).toBe('Four\r\nFive');
    host.composer().onSentCallback(true);
    await settle();
    expect([message(), host.sent.length]).toEqual(['Five', 2]);
  });

  // Without a next text, the line added after the refusal belongs to the refused message, and both
  // go out as one. A text that had its own Enter stays a message of its own.
  it.each([
    ['', ['Dear Sam,\r\nSee you']],
    ['See you', ['Dear Sam,', 'See you']],
  ])(
    'sends a refused text and what is added as one, but not a message that waited behind it: %s',
    async (next, sent) => {
      // Makes each failure a definite refusal. Otherwise the server might have the message, and it
      // would have to be repeated unchanged.
      vi.spyOn(TestBed.inject(MessageSender), 'isInDoubt').mockReturnValue(false);
      await type('Dear Sam,');
      await press('Enter');
      if (next) await type(next);
      if (next) await press('Enter');
      // Empties the record while answering, one failure for each request, so that what is compared
      // below was sent after the refusals.
      host.sent.splice(0).forEach(() => host.composer().onSentCallback(false));
      await settle();
      if (!next) await type('\nSee you');
      await press('Enter');
      expect(host.sent.map(({ part }) => part.text)).toEqual(sent);
    },
  );

  // A row gives the successive contents of the box and the messages expected from the next Enter.
  // Correcting Sam to Samuel keeps three messages, removing a line break joins two, and dropping
  // the first line leaves the other two. Emptying the box forgets the old borders, so Hello and
  // See you then go out as one.
  it.each([
    [['Dear Samuel,\r\nSee you\r\nMonday'], ['Dear Samuel,', 'See you', 'Monday']],
    [
      ['Dear Sam, \r\nSee you\r\nMonday', 'Dear Sam, hi\r\nSee you\r\nMonday'],
      ['Dear Sam, hi', 'See you', 'Monday'],
    ],
    [
      ['\r\nSee you\r\nMonday', 'Hello,\r\nSee you\r\nMonday'],
      ['Hello,', 'See you', 'Monday'],
    ],
    [
      ['Dear Sam,\r\n\r\nMonday', 'Dear Sam,\r\nHello\r\nMonday'],
      ['Dear Sam,', 'Hello', 'Monday'],
    ],
    [['See you\r\nMonday'], ['See you', 'Monday']],
    [['Dear Sam, see you\r\nMonday'], ['Dear Sam, see you', 'Monday']],
    [['', 'Hello\r\nSee you'], ['Hello\r\nSee you']],
  ])('keeps refused texts that are corrected apart from those that waited behind them: %j', async (changes, sent) => {
    vi.spyOn(TestBed.inject(MessageSender), 'isInDoubt').mockReturnValue(false);
    for (const text of ['Dear Sam,', 'See you', 'Monday']) {
      await type(text);
      await press('Enter');
    }
    host.sent.splice(0).forEach(() => host.composer().onSentCallback(false));
    await settle();
    // The steps between matter as much as the last content, since the borders of the messages are
    // followed through each change.
    for (const text of changes) host.composer().MessageToSend = text;
    await press('Enter');
    expect(host.sent.map(({ part }) => part.text)).toEqual(sent);
  });

  // Here a failure leaves open whether the server has the message. Ones would be another text, but
  // once the s is gone the old identifier must come back, so that the repeat is known as the same
  // message. The blank left behind One makes no difference.
  it('knows a message again that the server may have, also after a change that was taken back', async () => {
    for (const text of ['One', 'Two']) {
      await type(text);
      await press('Enter');
    }
    for (let answers = 0; answers < 2; answers++) host.composer().onSentCallback(false);
    await settle();
    for (const text of ['Ones\r\nTwo', 'One \r\nTwo']) host.composer().MessageToSend = text;
    await press('Enter');
    const [one, , again] = host.sent.map(({ part }) => [part.uniqueIdentifier, part.text]);
    expect(again).toEqual(one);
  });

  it('leaves a word alone that is being composed when the message before it has arrived', async () => {
    await type('One');
    await press('Enter');
    await type('Tw');
    // Marks a word as unfinished. The answer that follows is held back by the editor until
    // compositionend, because changing the text underneath would disturb the composition; One
    // therefore stays visible that long.
    surface().dispatchEvent(new InputEvent('input', { inputType: 'insertCompositionText', isComposing: true }));
    host.composer().onSentCallback(true);
    await settle();
    expect(message()).toBe('One\r\nTw');
    surface().dispatchEvent(new CompositionEvent('compositionend'));
    await settle();
    expect(message()).toBe('Tw');
  });

  it('takes a message that ends with a field out of the text once it is sent', async () => {
    // The editor's service is taken from the composer's own injector, so that the field lands in
    // this editor.
    const { injector } = fixture.debugElement.query(By.directive(ThreadComposeComponent));
    const payload = { id: 1, data: {}, alert: false, type: MergeFieldType.mergeField };
    const field = { text: 'First Name', value: '$[FirstName]', payload };
    // The field is made known to the editor before it is inserted. The message then ends with a
    // chip instead of plain text, and its end has to be found all the same.
    injector.get(VlmTagifyService).addToWhitelist(field);
    await type('Hi');
    injector.get(VlmTagifyService).insertTag(field);
    await press('Enter');
    await type('Two');
    host.composer().onSentCallback(true);
    await settle();
    expect(message()).toBe('Two');
  });

  // There is no settle between the failure and Enter, so the order has to be right as soon as the
  // callback returns: One again, then Two.
  it('sends a failed message again before what was written behind it, however soon Enter is pressed', async () => {
    await type('One');
    await press('Enter');
    await type('Two');
    host.composer().onSentCallback(false);
    await press('Enter');
    expect(host.sent.map(({ part }) => part.text)).toEqual(['One', 'One', 'Two']);
  });

  // Nothing says that the message was refused, so it is repeated as it was, with its text and
  // number of files. The added line follows as a message of its own without files, whereas after a
  // definite refusal it would be joined.
  it.each([' One', ''])(
    'sends apart what is added to a message without an answer, be it "%s" or a picture',
    async (text) => {
      if (text) await type(text);
      else host.composer().mmsMedias = [{ url: '/plan.png' }];
      sendButton().click();
      await settle();
      host.composer().onSentCallback(false);
      await settle();
      await type('\nTwo');
      await press('Enter');
      const [first, again, next] = host.sent.map(({ part, mmsMedias }) => [part.text.trim(), mmsMedias.length]);
      expect([again, next]).toEqual([first, ['Two', 0]]);
    },
  );

  // With each round the box holds something else in place of the failed picture. The old one is no
  // longer there to be repeated, so three rounds make exactly three requests, the last with a text
  // and no file.
  it('sends what takes the place of a picture that failed', async () => {
    const sent = [[{ url: '/plan.png' }], [{ url: '/xray.png' }], []];
    for (const files of sent) {
      host.composer().mmsMedias = files;
      if (!files.length) await type('See you');
      sendButton().click();
      await settle();
      host.composer().onSentCallback(false);
      await settle();
    }
    expect(host.sent.map(({ mmsMedias }) => mmsMedias)).toEqual(sent);
    expect(host.sent.at(-1)?.part.text).toBe('See you');
  });

  it('sends the next message also when the one before it is found to have arrived while it is checked', async () => {
    // Gives the draft a customer to be kept under, so that the store can report the arrival of its
    // message.
    host.drafts.setCustomerId(1);
    await type('One');
    await press('Enter');
    host.composer().onSentCallback(false);
    await settle();
    let check = () => {};
    const checked = new Promise<void>((resolve) => (check = resolve));
    // All checks wait for the same promise, which holds both the repeat of One and the new Two.
    host.bus.registerValidator({ validate: (req) => checked.then(() => ({ isValid: true, req })) });
    await type('\nTwo');
    await press('Enter');
    // One turns out to have arrived while its repeat is still being checked. The repeat must be
    // dropped, and Two must go out nevertheless; its text stays in the box, as it has no answer
    // yet.
    TestBed.inject(DraftStore).settle(host.sent[0].part);
    check();
    await settle();
    expect([message(), host.sent.map(({ part }) => part.text)]).toEqual(['Two', ['One', 'Two']]);
  });

  it('gives the next message neither the schedule nor the signature of the one on its way', async () => {
    // With no automatic signature, a 6 in a request can come only from the initial message, and 0
    // stands for none.
    session.useAutoSignature = false;
    const scheduledTime = schedule(60_000, false);
    host.bus.setInitialMessage({ message: 'Reminder', scheduledDateTime: scheduledTime, signatureId: 6 });
    await settle(1000);
    await press('Enter');
    await type('See you');
    // See you is sent while Reminder holds the schedule and signature 6, so it goes out with null
    // and 0. After both have failed, neither is on its way, and the next Enter applies the box's
    // schedule and signature to both.
    await press('Enter');
    host.composer().onSentCallback(false);
    host.composer().onSentCallback(false);
    await settle();
    // By now the schedule stands below both.
    await press('Enter');
    expect(host.sent.map((sent) => [sent.part.text, sent.scheduledTime, sent.autosignatureId])).toEqual([
      ['Reminder', scheduledTime, 6],
      ['See you', null, 0],
      ['Reminder', scheduledTime, 6],
      ['See you', scheduledTime, 6],
    ]);
  });

  it('gives a schedule to the message for which it was chosen, also while the one before it is on its way', async () => {
    const choose = () => {
      // The composer provides its schedule itself, so it can be reached only through the
      // composer's injector, not through the host's.
      const { injector } = fixture.debugElement.query(By.directive(ThreadComposeComponent));
      const scheduledDateTime = new Date(Date.now() + 60_000);
      injector.get(ComposeSchedule).set({ scheduledDateTime, isRecurring: false, recurrence: new MessageRecurrence() });
      return scheduledDateTime;
    };
    await type('Now');
    await press('Enter');
    await type('Later');
    const scheduledTime = choose();
    await press('Enter');
    await type('Soon');
    host.composer().onSentCallback(true);
    await settle();
    // The success of Now must not clear the schedule, which was chosen for Later. Soon is then
    // sent without it while Later is still under way, and the schedule goes when Later has
    // arrived.
    expect([message(), host.composer().scheduledDateTime]).toEqual(['Later\r\nSoon', scheduledTime]);
    await press('Enter');
    host.composer().onSentCallback(true);
    await settle();
    expect([message(), host.composer().isScheduled]).toEqual(['Soon', false]);
    expect(host.sent.map((sent) => [sent.part.text, sent.scheduledTime])).toEqual([
      ['Now', null],
      ['Later', scheduledTime],
      ['Soon', null],
    ]);
  });

  it('leaves a message on its way as it is, and takes nothing of the next one that begins alike', async () => {
    await type('ok');
    await press('Enter');
    document.getSelection()!.selectAllChildren(surface());
    const init = { inputType: 'deleteContentBackward', bubbles: true, cancelable: true };
    // False means that the composer has cancelled the deletion: the selected text is on its way
    // and may still come back.
    expect(surface().dispatchEvent(new InputEvent('beforeinput', init))).toBe(false);
    // The whole word has to arrive as the next message. Comparing beginnings alone would take ok
    // for sent and leave ay.
    await type('okay');
    await press('Enter');
    expect(host.sent.map(({ part }) => part.text)).toEqual(['ok', 'okay']);
  });

  it('says so when its user has gone on before a message could be checked', async () => {
    // A check that stays open for good, so the message has not reached the host when the composer
    // is destroyed. Its user is told once, since the composer itself can no longer show anything.
    host.bus.registerValidator({ validate: () => new Promise(() => {}) });
    await type('Hi');
    await press('Enter');
    fixture.destroy();
    expect(showError).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('has not been sent'));
  });

  it('takes no Enter that was meant for what had the focus before, but one from another window', async () => {
    host.bus.setInitialMessage({ message: 'A draft' });
    // Really moves the focus away and back, so the Enter that follows at once may have been meant
    // for something else and is ignored.
    surface().blur();
    surface().focus();
    await press('Enter');
    expect(host.sent).toEqual([]);
    await settle(1000);
    // Dispatched events leave the active element as it is, which resembles a window that loses and
    // regains the focus. Enter counts at once in that case.
    for (const type of ['focusout', 'focusin']) surface().dispatchEvent(new FocusEvent(type, { bubbles: true }));
    await press('Enter');
    expect(host.sent).toHaveLength(1);
  });

  it('shows and waits for a file that was on its way when the draft was left', async () => {
    const { coming } = TestBed.inject(DraftStore);
    // The draft knows this file by its name alone, without an address. While the name is listed
    // here the file counts as uploading; once it is taken off and no file has come, it counts as
    // missing.
    coming.set(['plan.png']);
    host.drafts.setCustomerId(1);
    host.drafts.setDraftMessage({ message: 'See the plan', attachments: [{ filename: 'plan.png' }] });
    host.drafts.reloadDraftMessage();
    await settle(1000);
    const error = () => page.querySelector('[role=alert]')?.textContent;
    expect(error()).toBeUndefined();
    // The upload has to be visible, so nothing around it may be hidden.
    expect(page.querySelector('[aria-label="Uploading"]')!.closest('[hidden]')).toBeNull();
    await press('Enter');
    expect(error()).toContain('still on their way');
    coming.set([]);
    await settle();
    expect([error(), host.sent]).toEqual([expect.stringContaining('is missing'), []]);
  });

  it('brings a draft back with its last blank and its files, and names the one that is gone before it can be sent', async () => {
    const [bill, plan] = ['bill.png', 'plan.png'].map((filename) => ({ url: `/${filename}`, filename }));
    host.drafts.setCustomerId(1);
    host.drafts.setDraftMessage({ message: 'at ', attachments: [bill, { ...plan, url: '/gone.png' }] });
    host.drafts.reloadDraftMessage();
    // The blank kept in the draft separates the words, giving at four. Typing also ends the
    // arrival, so the Enter below counts without a longer wait.
    await type('four');
    await press('Enter');
    expect([message(), host.sent]).toEqual(['at four', []]);
    expect(page.querySelector('[role=alert]')!.textContent).toContain('“plan.png” is missing');
    // Nothing can be sent while the missing file is listed. Once it is removed the same text goes
    // out, with the other file under its renewed address.
    await click('Remove plan.png');
    await press('Enter');
    expect(host.sent).toMatchObject([{ MessageToSend: 'at four', mmsMedias: [{ url: '/bill.png?se=2027' }] }]);
  });

  it('holds what another tab holds, and nothing once it was sent there', async () => {
    host.drafts.setCustomerId(1);
    host.drafts.reloadDraftMessage();
    await type('Hi');
    const stored = localStorage.getItem('vlmMessageDrafts')!;
    for (const [text, shown] of [
      [stored.replace('"Hi"', '"Hi Dana"'), 'Hi Dana'],
      [null, null],
    ]) {
      if (text) localStorage.setItem('vlmMessageDrafts', text);
      else localStorage.removeItem('vlmMessageDrafts');
      // A browser tells only other documents about a change of the storage, so the event is
      // dispatched by hand after writing what another tab would have written.
      dispatchEvent(new StorageEvent('storage'));
      expect(message()).toBe(shown);
    }
    // Text taken over from another tab asks for no second lock; just the emptied box gives the
    // conversation back.
    expect(host.locks).toEqual(['lock', 'unlock']);
  });

  it('gives a second try of the same message the same name, and another message another one', async () => {
    await type('Hi');
    // Two failures leave the text in place, so Enter alone repeats it under the same identifier.
    // After the success the same word typed again is a new message.
    for (const isSent of [false, false, true]) {
      await press('Enter');
      host.composer().onSentCallback(isSent);
      await settle();
    }
    await type('Hi');
    await press('Enter');
    const [first, second, third, next] = host.sent.map(({ part }) => part.uniqueIdentifier);
    expect([second, third, next === first]).toEqual([first, first, false]);
  });

  it('takes a failed message away when it has arrived after all, but not another one with the same beginning', async () => {
    host.drafts.setCustomerId(1);
    for (const [next, left] of [
      [undefined, null],
      ['Hi Dana', 'Hi Dana'],
    ]) {
      await type('Hi');
      await press('Enter');
      host.composer().onSentCallback(false);
      await settle();
      // Emptying the box first makes Hi Dana a new message rather than a correction of Hi. When Hi
      // is then found to have arrived, nothing of the new text may be cut off, although it begins
      // alike.
      if (next) for (const text of ['', next]) host.composer().MessageToSend = text;
      TestBed.inject(DraftStore).settle(host.sent.at(-1)!.part);
      expect(message()).toBe(left);
    }
  });

  it('leaves a reply whose send failed as the draft of its conversation', async () => {
    host.drafts.setCustomerId(1);
    await type('One');
    await press('Enter');
    host.composer().onSentCallback(false);
    // Empties the box but keeps the draft, which belongs to customer 1. Customer 2 therefore
    // starts with nothing, and going back brings One again.
    host.composer().cancelReply();
    host.drafts.setCustomerId(2);
    host.drafts.reloadDraftMessage();
    expect(message()).toBeNull();
    host.drafts.setCustomerId(1);
    host.drafts.reloadDraftMessage();
    expect(message()).toBe('One');
  });

  it('adds a template behind the text with its files, or nothing of it when there are too many', async () => {
    await type('Hi');
    for (const name of ['Templates', 'One', 'Templates', 'Two']) await click(name);
    // A blank is put between the text and the template. Two would raise the files from 6 to 11, so
    // neither its files nor its text are taken.
    expect([message(), host.composer().mmsMedias.length]).toEqual(['Hi One', 6]);
    expect(showError).toHaveBeenCalledOnce();
    expect(host.composer().mmsMedias[5]).toMatchObject({ shouldBeCopied: true, filename: '5.png' });
  });

  it('asks no customer of a dialog for money from the dashboard that is shown in the place of a lost one', async () => {
    const phoneNumbers = [101, 102].map((id) => ({ id, authViaEnabled: true }));
    for (const isInDialog of [false, true]) {
      session.signIn({ phoneNumbers, featureAuthvia: true });
      page.remove();
      const { componentInstance, nativeElement } = TestBed.createComponent(Host);
      componentInstance.inDialog.set(isInDialog);
      // The helpers and afterEach work on page, so it has to point to the new host.
      document.body.append((page = nativeElement as HTMLElement));
      await settle();
      // Number 101 is lost and 102 takes its place. The dashboard's composer goes along and may
      // ask for a payment; the one in a dialog must not.
      session.signIn({ phoneNumbers: phoneNumbers.slice(1), featureAuthvia: true });
      await click('Payment request');
      // The count runs over both rounds: the first makes the one call, and the second must not add
      // to it.
      expect(requestPayment).toHaveBeenCalledOnce();
    }
  });

  it('shows one panel at a time, and holds a dialog around it open meanwhile', async () => {
    const states: boolean[] = [];
    host.bus.subscribePreventDialogFromClose((isOpen) => states.push(isOpen));
    const openPanels = () => page.querySelectorAll('.button-popup-panel__opened').length;
    for (const name of ['Templates', 'Signature']) await click(name);
    // Opening Signature closes Templates, yet the last state reported must still hold the dialog
    // open.
    expect([openPanels(), states.at(-1)]).toEqual([1, true]);
    await click('Cancel');
    expect([openPanels(), states.at(-1)]).toEqual([0, false]);
  });

  it('leads back to the text when a panel is closed with the mouse, and to its button with the keyboard', async () => {
    const button = page.querySelector<HTMLElement>('[aria-label=Templates]')!;
    const places = [];
    // A mouse click has a detail of 1, a key's click 0. The pairs open and close the panel, first
    // by mouse and then by key, and only the closing click of the mouse moves the focus to the
    // text.
    for (const detail of [1, 1, 0, 0]) {
      button.focus();
      button.dispatchEvent(new MouseEvent('click', { detail, bubbles: true }));
      await settle();
      places.push(document.activeElement);
    }
    expect(places).toEqual([button, surface(), button, button]);
  });
});
