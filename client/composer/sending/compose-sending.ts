import { inject, Service, signal } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { ComposeMessage } from '../bus/compose-records';
import { MessageSender } from './message-sender';
import type { Addressee, MessagePart, SentPart } from './sent-part';
import { beginsWith, fileAt, restOf } from './sent-part';

/** A sent message leaves its button busy for a moment, so that a hasty second press does nothing. */
const sentRest = 100;

/** One composer's messages on their way, from the first check until it is known how each send ended. */
@Service({ autoProvided: false })
export class ComposeSending {
  private readonly messageSender = inject(MessageSender);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** Counts the attempts, so that each can tell whether it is still the last one. */
  private attempt = 0;
  readonly isRunning = signal(false);
  /** In the order in which the text holds them. One stays when its send has failed: it may have gone out all the same. */
  private parts: MessagePart[] = [];
  /** Those that are still to be checked. */
  private waiting: MessagePart[] = [];
  /** Those of which the host will tell how the send ended. */
  private withHost: SentPart[] = [];

  get isWithHost(): boolean {
    return this.withHost.length > 0;
  }

  /** What the server was given of the text. */
  get given(): SentPart[] {
    return this.parts.filter((part): part is SentPart => 'content' in part);
  }

  /** The next message to be checked. */
  get next(): MessagePart | undefined {
    return this.waiting[0];
  }

  /** What was typed behind the messages on their way. */
  behind(text: string): string {
    return this.parts.reduce(restOf, text);
  }

  /**
   * Takes up what is to be sent, as it stands now. False when that is nothing new, or will be sent after the message
   * that is being checked.
   */
  add(text: string, files: string[], mayFollow: boolean): boolean {
    const isFirst = !this.isRunning();
    if (isFirst) {
      this.parts = this.standingIn(text);
      if (!mayFollow && this.behind(text)) this.parts = [];
    }
    const rest = this.behind(text);
    const last = this.parts.at(-1);
    const newFiles = files.filter((file) => !this.parts.some((part) => part.files.includes(file)));
    if (!isFirst && !rest && !newFiles.length) return false;
    const next = { uniqueIdentifier: crypto.randomUUID(), text: rest, files: newFiles, isNext: !isFirst };
    // What has failed can still get a file that was forgotten.
    if (isFirst && last && !rest) this.parts = this.parts.with(-1, { ...last, files: [...last.files, ...newFiles] });
    else this.parts = [...this.parts, next];

    const isChecking = this.waiting.length > 0;
    this.waiting.push(...this.parts.slice(isFirst ? 0 : -1));
    return !isChecking;
  }

  start(): number {
    this.isRunning.set(true);
    return ++this.attempt;
  }

  /** The first message that waits has passed its checks. */
  handOver(message: ComposeMessage, addressee: Addressee, isAwaited: boolean): SentPart {
    const waiting = this.waiting.shift()!;
    // Whatever is signed otherwise, or has its files at new addresses, is the same message still.
    const same = { ...message, autosignatureId: 0, mmsMedias: message.mmsMedias.map(fileAt) };
    const content = JSON.stringify([addressee.phoneNumber, same]);
    const isAnother = 'content' in waiting && waiting.content !== content;
    const at = this.parts.indexOf(waiting);
    const part: SentPart = { ...waiting, addressee, content, after: this.parts[at - 1]?.uniqueIdentifier };
    if (isAnother) part.uniqueIdentifier = crypto.randomUUID();
    this.parts = this.parts.with(at, part);
    if (isAwaited) this.withHost.push(part);
    return part;
  }

  /** Another text is another message, also when it happens to begin with the same words in the end. */
  followText(text: string): void {
    if (!this.isRunning() && this.parts.length && !text.startsWith(this.parts[0].text)) this.parts = [];
  }

  /** The text was changed elsewhere, and what was sent of it. */
  follow(parts: SentPart[]): void {
    if (!this.isRunning()) this.parts = parts;
  }

  /** Takes up messages that were sent from here before: the composer was left, or the page was loaded anew. */
  async resume(parts: SentPart[]): Promise<void> {
    const { messageSender } = this;
    this.parts = parts;
    const isUnderWay = parts.some((part) => messageSender.outcomeOf(part) !== undefined);
    const attempt = isUnderWay ? this.start() : this.attempt;
    await Promise.all(parts.map((part) => messageSender.outcomeOf(part) ?? messageSender.find(part)));
    this.rest(attempt);
  }

  /** The checks are over. What has not passed them was never sent. */
  settle(attempt: number): void {
    if (attempt !== this.attempt) return;
    this.waiting = [];
    this.parts = this.given;
    this.rest(attempt);
  }

  /** The host has told how the first send ended. Answers what that was. */
  end(isSent: boolean): SentPart | undefined {
    const part = this.withHost.shift();
    if (!isSent) this.waiting = [];
    const { attempt } = this;
    setTimeout(() => this.rest(attempt), sentRest);
    return part;
  }

  /** Whether the message is here, and nobody else will tell that it was sent. */
  isOwn({ uniqueIdentifier }: SentPart): boolean {
    const isIt = (part: MessagePart) => part.uniqueIdentifier === uniqueIdentifier;
    return this.parts.some(isIt) && !this.withHost.some(isIt);
  }

  remove({ uniqueIdentifier }: SentPart): void {
    const isOther = (part: MessagePart) => part.uniqueIdentifier !== uniqueIdentifier;
    this.parts = this.parts.filter(isOther);
    this.waiting = this.waiting.filter(isOther);
  }

  giveUp(isMissed = false): void {
    if (isMissed && this.next) {
      this.vlmNotificationService.showError('Your last message has not been sent. It waits in its conversation.');
    }
    this.attempt++;
    this.parts = [];
    this.waiting = [];
    this.withHost = [];
    this.isRunning.set(false);
  }

  private rest(attempt: number): void {
    if (attempt === this.attempt && !this.waiting.length && !this.isWithHost) this.isRunning.set(false);
  }

  /** The messages that still stand at the beginning of the text, each on lines of its own. */
  private standingIn(text: string): MessagePart[] {
    let rest = text;
    const changed = this.parts.findIndex((part) => {
      const isThere = beginsWith(rest, part);
      rest = restOf(rest, part);
      return !isThere;
    });
    const parts = changed < 0 ? this.parts : this.parts.slice(0, changed);
    return parts.map((part) => ({ ...part, isNext: false }));
  }
}
