import type { AfterViewInit, OnDestroy, OnInit } from '@angular/core';
import { Component, computed, ElementRef, inject, input, output, signal, viewChild } from '@angular/core';
import { debounceTime, Subject } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import type { AutoSignature } from '../../business/lookups/lookup-records';
import { ATTACHMENTS_RESTRICTIONS } from '../../business/media/file-check';
import type { UploadedMedia } from '../../business/media/media-item';
import { hasTouchKeyboard } from '../../core/dom/has-touch-keyboard';
import { ScreenUtilService } from '../../core/navigation/screen-util-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { MessageHint } from '../../core/text/message-hint';
import { emptyHint } from '../../core/text/message-hint';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmTagifyDirective } from '../../kit/inputs/tagify/vlm-tagify';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { AttachmentsRestrictionService } from '../attachments/attachments-restriction-service';
import { ComposeMessageService } from '../bus/compose-message-service';
import type { ComposeInitialMessage, ComposeSendRequest } from '../bus/compose-records';
import type { ComposeConfig } from '../compose-config';
import type { MessageSchedule } from '../schedule/message-schedule';
import { ComposeAttachments } from '../attachments/compose-attachments';
import { Arrival } from './arrival';
import { ComposeChecks } from './compose-checks';
import { ComposeCounter } from './compose-counter';
import { ComposeDraft } from '../drafts/compose-draft';
import { asMessage } from '../drafts/draft-message-service';
import type { MessageDraft } from '../drafts/message-draft';
import { ComposedMessage } from './composed-message';
import { ComposedText } from './composed-text';
import { ComposeMedias } from '../attachments/compose-medias';
import { ComposeSchedule } from '../schedule/compose-schedule';
import { ComposeSending } from '../sending/compose-sending';
import type { MessagePart, SentPart } from '../sending/sent-part';
import { fileAt } from '../sending/sent-part';
import { ComposeSignatures } from '../signatures/compose-signatures';
import { ScheduleNote } from '../schedule/schedule-note';
import { ComposeTools } from '../tools/compose-tools';
import { FileDrop } from '../attachments/file-drop';
import { MessageCounter } from './message-counter';

/** The counter follows when the user pauses. */
const counterDelay = 200;
/** The fields of a template are checked once its chips are there. */
const templateCheckDelay = 500;
/** Below this height an on-screen keyboard leaves room for the text alone. */
const lowWindow = 650;

/** The box in which every message is written. It checks the message; its host sends it. */
@Component({
  selector: 'vlm-thread-compose3',
  imports: [
    ComposeMedias,
    ComposeTools,
    FileDrop,
    MessageCounter,
    ScheduleNote,
    VlmButton,
    VlmPopperTooltip,
    VlmTagifyDirective,
  ],
  providers: [
    ComposeAttachments,
    ComposeChecks,
    ComposeCounter,
    ComposeDraft,
    ComposedMessage,
    ComposedText,
    ComposeSchedule,
    ComposeSending,
    ComposeSignatures,
    { provide: ATTACHMENTS_RESTRICTIONS, useClass: AttachmentsRestrictionService },
  ],
  hostDirectives: [Arrival],
  templateUrl: './thread-compose.html',
  styleUrl: './thread-compose.scss',
  host: {
    class: 'vlm-toast-floor',
    '(keydown.enter)': 'pressEnter($event)',
  },
})
export class ThreadComposeComponent implements OnInit, AfterViewInit, OnDestroy {
  readonly config = input<ComposeConfig>({});
  /** The host counts. */
  readonly externalMode = input(false);
  readonly inDialog = input(false);
  readonly isAllowVideo = input(false);
  /** The host is sending. */
  readonly isLoading = input(false);
  readonly tabNum = input(0);
  readonly phoneNumber = input<string>();
  /** Another user who is answering this conversation. */
  readonly typingUser = input<string>();
  readonly messageHint = input<() => Partial<MessageHint>>();

  readonly sendMessage = output<ComposeSendRequest>();
  readonly lockConversation = output();
  readonly unlockConversation = output();
  readonly closeDialog = output();
  /** The message has gone out, perhaps later than its host has heard. */
  readonly sent = output();
  /** True when the writing area is small again. */
  readonly toggleCollapsed = output<boolean>();

  private readonly bus = inject(ComposeMessageService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly platformService = inject(PlatformService);
  private readonly screenUtilService = inject(ScreenUtilService);
  protected readonly attachments = inject(ComposeAttachments);
  protected readonly checks = inject(ComposeChecks);
  protected readonly counter = inject(ComposeCounter);
  private readonly arrival = inject(Arrival);
  private readonly draft = inject(ComposeDraft);
  private readonly message = inject(ComposedMessage);
  protected readonly sending = inject(ComposeSending);
  private readonly signatures = inject(ComposeSignatures);
  protected readonly text = inject(ComposedText);
  private readonly scheduling = inject(ComposeSchedule);
  private readonly subscriptions = unsubscribeAll();

  private readonly tools = viewChild(ComposeTools);
  private readonly editor = viewChild.required(VlmTagifyDirective);
  private readonly box = viewChild.required<ElementRef<HTMLTextAreaElement>>('box');

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private contactId?: ContactId;
  private isConversationLocked = false;
  private readonly recount$ = new Subject<void>();

  readonly isBusy = computed(() => this.isLoading() || this.sending.isRunning());
  private readonly isChecked = signal(false);
  /** Only the conversation's composer has a button of its own; elsewhere the host has one. */
  protected readonly hasSendButton = computed(() => !!this.config().useExpandableOptionsPanel && !this.inDialog());
  /** What a send button says. */
  readonly sendText = computed(
    () => this.checks.objection()?.text ?? (this.scheduling.isScheduled() ? 'Schedule' : 'Send'),
  );
  protected readonly locationId = computed(() => this.permissionsService.currentLocationId ?? 0);
  protected readonly isCollapsed = signal(true);
  protected readonly isUnderareaHidden = signal(false);

  constructor() {
    this.checks.config = this.config;
  }

  /** The text as it is to be sent; a host may replace it. */
  get MessageToSend(): string | null {
    return this.text.toSend;
  }

  set MessageToSend(text: string | null) {
    this.text.show(text);
    this.messageToSendChanged();
  }

  get mmsMedias(): UploadedMedia[] {
    return this.attachments.medias();
  }

  set mmsMedias(medias: UploadedMedia[]) {
    this.attachments.set(medias);
    this.recount$.next();
  }

  get numberOfMessages(): MessageHint {
    return { ...emptyHint, ...this.counter.hint() };
  }

  /** None and the id 0 both stand for no signature. */
  get selectedAutoSignature(): AutoSignature | undefined {
    return this.signatures.selected();
  }

  get isScheduled(): boolean {
    return this.scheduling.isScheduled();
  }

  get scheduledDateTime(): Date | undefined {
    return this.scheduling.scheduledDateTime();
  }

  get schedule(): MessageSchedule | undefined {
    return this.scheduling.schedule();
  }

  get isRequestLocation(): boolean {
    return this.text.hasLocationRequest();
  }

  get scheduledTimeIsNotValid(): boolean {
    return this.scheduling.isNotValid();
  }

  get scheduledTimeInPast(): boolean {
    return this.scheduling.isInPast();
  }

  /** The host has asked for the composer's verdict. */
  get externalValidation(): boolean {
    return this.isChecked();
  }

  /** The plain text box, for hosts that write into it where there is no editor of chips. */
  get messageToSendElement(): HTMLTextAreaElement {
    return this.box().nativeElement;
  }

  /** It is not known yet whether the message has been sent. */
  get isOnItsWay(): boolean {
    return this.sending.isWithHost;
  }

  /** The user has tried to send, and is told what is wrong. */
  get isSubmitted(): boolean {
    return this.checks.isSubmitted();
  }

  get isMessageAndAttachmentEmpty(): boolean {
    return this.checks.isEmpty();
  }

  /** Keeps a host's send button from being used, before anything was tried. */
  get invalidWithouSubmitCheck(): boolean {
    return this.checks.isBlocked();
  }

  get isValidWithouComposeCheck(): boolean {
    return !this.isMessageAndAttachmentEmpty && !this.invalidWithouSubmitCheck && !this.scheduling.isUnset();
  }

  get isValid(): boolean {
    return this.isValidWithouComposeCheck && !this.checks.objection();
  }

  ngOnInit(): void {
    const { bus, subscriptions } = this;
    this.platformService.setBottomBarMode('static');
    this.text.setUp(this.config());
    subscriptions['recount'] = this.recount$
      .pipe(debounceTime(counterDelay))
      .subscribe(() => this.recalcNumberOfMessages());
    subscriptions['keyboard'] = this.platformService.subscribeKeyboardState((isShown) => this.toggleKeyboard(isShown));
    // The fields are those of the dashboard from which its dialog sends.
    const follow = this.inDialog() ? 'subscribeLocationChosen' : 'subscribeLocationChanged';
    subscriptions['location'] = this.permissionsService[follow]((location) => {
      // What is only stored goes unsigned, and its length is that of the text alone.
      if (!this.config().hideSignature) void this.signatures.load().then(() => this.recount$.next());
      bus.setDashboard(location);
    });
    subscriptions['check'] = bus.subscribeMessageCheckValidation((result) => {
      // It follows each change of the fields' values, whose length counts.
      this.recount$.next();
      if (!this.config().mergeFields?.skipValidationCheck)
        this.checks.objection.set(result.isValid ? undefined : result);
    });
    if (!this.config().hideSignature) bus.registerValidator(this.signatures);
    subscriptions['panels'] = bus.subscribeClosePanels(() => this.closePanels());
    this.draft.restore();
    subscriptions['initial'] = bus.subscribeSetInitialMessage((message) => this.showInitialMessage(message));
    subscriptions['contact'] = bus.subscribeSelectedContactChanged(({ contactId }) => (this.contactId = contactId));
    subscriptions['draft'] = this.draft.changed$.subscribe((draft) => this.follow(draft));
    // Unless its host will say so.
    subscriptions['sent'] = this.draft.sent$.subscribe((part) => {
      if (this.sending.settle(part)) this.removeSent(part);
    });
  }

  ngAfterViewInit(): void {
    // Not through a form's model: each key would check the host's whole page, with all of its conversation.
    this.editor().registerOnChange((text, blanks) => {
      this.text.take(text, blanks);
      this.messageToSendChanged();
    });
    if (this.text.value()) this.editor().writeValue(this.text.written);
    // Before the editor itself takes what is typed.
    for (const type of ['beforeinput', 'compositionstart', 'paste']) {
      this.element.addEventListener(type, (event) => this.startNextMessage(event), { capture: true });
    }
    // Whoever opens a conversation can write at once, unless there is something else to be finished.
    if (this.hasSendButton() && !document.activeElement?.matches('input, textarea, [contenteditable]'))
      this.focusText();
  }

  ngOnDestroy(): void {
    this.draft.leave();
    // Whoever goes on to another conversation takes the message for sent.
    this.sending.giveUp(this.hasSendButton());
    this.bus.destroy();
  }

  /** The composer's own verdict, which also shows what is wrong. */
  validate(): boolean {
    this.isChecked.set(true);
    this.checks.isSubmitted.set(true);
    if (this.checks.objection()) void this.bus.messageCheckValidation({ source: 'submit' });
    this.recalcNumberOfMessages();
    this.scheduling.validate();
    return this.isValid;
  }

  /** Its host counts otherwise than before. */
  recount(): void {
    this.recount$.next();
  }

  /** Hands the message to the host once it has passed all checks. What is written meanwhile can follow it. */
  async send(): Promise<void> {
    if (this.isBusy() && !this.hasSendButton()) return;
    if (!this.sending.add(this.mmsMedias.map(fileAt), this.phoneNumber(), !!this.config().sendsInParts)) return;
    await this.sending.checkEach(
      (part) => this.check(part),
      (part) => this.handOver(part),
    );
  }

  /** The host tells how the send ended. */
  onSentCallback(isSent: boolean): void {
    this.editor().afterWord((hasWaited) => {
      this.checks.isSubmitted.set(false);
      // The host has released the conversation, also when the message is still here to be changed.
      this.isConversationLocked = false;
      const part = this.sending.end(isSent, hasWaited);
      if (isSent) this.removeSent(part);
      else this.draft.save();
    });
  }

  /** Gives the reply up. Its draft stays, since the user may only have gone to another conversation. */
  cancelReply(): void {
    this.draft.leave();
    this.sending.giveUp();
    this.isChecked.set(false);
    this.checks.isSubmitted.set(false);
    this.checks.objection.set(undefined);
    this.isConversationLocked = false;
    this.clear();
    this.unlockConversation.emit();
  }

  closePanels(): void {
    this.tools()?.closePanels();
  }

  protected addEmoji({ native }: { native: string }): void {
    this.editor().insertText(native);
    this.focusText();
  }

  /** A template follows what is there already. */
  protected addTemplate(response: string): void {
    if (response) {
      const editor = this.editor();
      editor.setCaretToLastNode();
      const hasBlank = /(^|\s)$/.test(editor.tagifyDOM?.input.textContent ?? '');
      editor.insertText(hasBlank ? response : ` ${response}`);
      this.focusText();
    }
    this.onComposeMessageChanged();
    setTimeout(() => void this.bus.messageCheckValidation({ source: 'mergeFields' }), templateCheckDelay);
  }

  /** Sends, as in other messengers. Keyboards on a screen have no Shift+Enter, so there it begins a new line. */
  protected pressEnter(event: Event): void {
    const isInText = event.target === this.editor().tagifyDOM?.input;
    if (!isInText || !this.config().sendWithEnter || hasTouchKeyboard()) return;
    event.preventDefault();
    if (!(event as KeyboardEvent).repeat && !this.arrival.isRecent) void this.send();
  }

  /** Whoever has done with a tool by the mouse writes on, and would press its button again with a blank. */
  protected leaveTools({ detail, currentTarget }: MouseEvent): void {
    // A key's click counts none.
    if (detail && !(currentTarget as Element).querySelector('.vlm-popover-opened')) this.focusText();
  }

  protected toggleSize(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
    this.toggleCollapsed.emit(this.isCollapsed());
  }

  protected onComposeMessageChanged(): void {
    this.announce();
    this.draft.save();
  }

  private announce(): void {
    this.recount$.next();
    this.bus.messageChanged(this.message.state);
  }

  private messageToSendChanged(): void {
    this.lockWhileWritten();
    this.onComposeMessageChanged();
  }

  private lockWhileWritten(): void {
    if (!this.text.value()) {
      this.isConversationLocked = false;
      this.unlockConversation.emit();
    } else if (!this.isConversationLocked) {
      this.isConversationLocked = true;
      this.lockConversation.emit();
    }
  }

  /** Nobody has typed yet, so that this neither locks the conversation nor makes a draft. */
  private showInitialMessage(initial: ComposeInitialMessage): void {
    const { signatureId, isDraft, parts = [] } = initial;
    this.message.show(initial);
    this.sending.resume(parts);
    if (signatureId != null) void this.signatures.select(signatureId);
    this.recount$.next();
    if (isDraft) this.attachments.renewed = this.attachments.renew(this.locationId());
  }

  /** The message is being written elsewhere, and perhaps has gone out from there. */
  private follow(draft: MessageDraft | undefined): void {
    this.sending.follow(draft?.parts ?? []);
    this.message.show(asMessage(draft));
    if (!this.text.value()) this.lockWhileWritten();
    this.announce();
  }

  /** Whether the message can go out as it stands, and is still to. */
  private async check(part: MessagePart): Promise<boolean> {
    this.checks.isSubmitted.set(true);
    this.recalcNumberOfMessages();
    this.scheduling.validate();
    if (!this.isValidWithouComposeCheck) return false;
    await this.attachments.renewed;
    const { isValid } = await this.bus.messageCheckValidation({ source: 'submit' });
    // Its text may have been taken away meanwhile.
    const isWanted = this.text.value()?.includes(part.text) !== false;
    return isValid && isWanted && this.isValidWithouComposeCheck;
  }

  private handOver(checked: MessagePart): void {
    const { contactId, locationId, phoneNumber, sending } = this;
    const message = this.message.toSend(checked, !!this.config().hasLocationRequest, sending.isScheduleTaken);
    const addressee = { locationId: locationId(), phoneNumber: phoneNumber() ?? '', contactId };
    const part = sending.handOver(message, addressee);
    // The text can be lost until the server has it.
    this.draft.save();
    this.sendMessage.emit({ ...message, part });
    // What is typed from now on belongs to the next message.
    if (this.hasSendButton()) {
      this.editor().setCaretToLastNode();
      this.focusText();
    }
  }

  /** The user writes on, or sends. A keyboard on the screen would only cover what was chosen. */
  protected focusText(): void {
    if (!hasTouchKeyboard()) this.editor().tagifyDOM?.input.focus();
  }

  private clear(sent?: SentPart): void {
    this.message.clear(sent);
    if (!this.isScheduled) this.bus.clearSchedule();
    this.recount$.next();
  }

  /** Takes out what was sent, or else all, but not what its user has written and attached since. */
  private removeSent(part?: SentPart): void {
    this.clear(part);
    this.messageToSendChanged();
    this.signatures.selected.set(this.signatures.next);
    this.closePanels();
    if (!this.isCollapsed()) this.toggleSize();
    if (this.isMessageAndAttachmentEmpty) this.sent.emit();
  }

  /** A message on its way stays as it is, since it may still come back. Whoever writes on begins the next one behind it. */
  private startNextMessage(event: Event): void {
    this.arrival.end();
    const text = this.text.value();
    if (!text || !this.hasSendButton() || !this.sending.isRunning() || this.sending.behind) return;
    const { inputType, data } = event instanceof InputEvent ? event : { inputType: '', data: '' };
    const isDeleted = inputType.startsWith('delete') && this.sending.given.length > 0;
    if (!isDeleted) {
      if (inputType && !/^insert.*Text$/.test(inputType)) return;
      const editor = this.editor();
      editor.setCaretToLastNode();
      if (editor.tagifyDOM?.input.textContent?.endsWith('\n')) return;
      // Safari would type nothing into a text that has changed since the key was pressed.
      editor.insertText(`\n${(event.cancelable && data) || ''}`);
    }
    if (!inputType) return;
    event.preventDefault();
    event.stopPropagation();
  }

  private recalcNumberOfMessages(): void {
    if (this.externalMode()) this.counter.show(this.messageHint()?.() ?? emptyHint);
    else this.counter.count(!!this.config().hasLocationRequest);
  }

  private toggleKeyboard(isShown: boolean): void {
    if (isShown) this.tools()?.closeOptions();
    this.isUnderareaHidden.set(isShown && this.screenUtilService.getHeight() < lowWindow);
  }
}
