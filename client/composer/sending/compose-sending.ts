import { inject, Service, signal } from '@angular/core';
import { ComposedText } from '../box/composed-text';
import type { ComposeMessage } from '../bus/compose-records';
import { MessageSender } from './message-sender';
import type { Addressee, SentPart } from './sent-part';
import { restOf } from './sent-part';

/** A sent message leaves its button busy for a moment, so that a hasty second press does nothing. */
const sentRest = 100;

/** One composer's message on its way, from the first check until it is known how the send ended. */
@Service({ autoProvided: false })
export class ComposeSending {
  private readonly text = inject(ComposedText);
  private readonly messageSender = inject(MessageSender);
  /** Counts the attempts, so that each can tell whether the message was given up meanwhile. */
  private attempt = 0;
  readonly isRunning = signal(false);
  /** The host has the message and will tell how the send ended. */
  isWithHost = false;
  /** Stays when a send has failed: the message may have gone out all the same. */
  part?: SentPart;

  /** What was typed since the message was sent, which is the next one; all of it while none was. */
  get rest(): string {
    return this.part ? restOf(this.text.value(), this.part) : (this.text.value() ?? '');
  }

  start(): number {
    this.isRunning.set(true);
    return ++this.attempt;
  }

  isWanted(attempt: number): boolean {
    return attempt === this.attempt;
  }

  handOver(message: ComposeMessage, addressee: Addressee, isAwaited: boolean): SentPart {
    const content = JSON.stringify([addressee.phoneNumber, message]);
    const { uniqueIdentifier = crypto.randomUUID() } = this.part?.content === content ? this.part : {};
    const mediaUrls = message.mmsMedias.flatMap(({ url }) => url ?? []);
    this.part = { uniqueIdentifier, addressee, text: this.text.value() ?? '', mediaUrls, content };
    this.isWithHost = isAwaited;
    return this.part;
  }

  /** Another text is another message, also when it happens to begin with the same words in the end. */
  followText(): void {
    if (!this.isWithHost && this.part && !this.text.value()?.startsWith(this.part.text)) this.part = undefined;
  }

  /** Takes up a message that was sent from here before: the composer was left, or the page was loaded anew. */
  async resume(part: SentPart | undefined): Promise<void> {
    this.part = part;
    if (!part) return;
    const outcome = this.messageSender.outcomeOf(part);
    if (!outcome) {
      await this.messageSender.find(part);
      return;
    }
    const attempt = this.start();
    await outcome;
    this.settle(attempt);
  }

  /** The checks are done; a message that the host has stays on its way. */
  settle(attempt: number): void {
    if (!this.isWithHost && this.isWanted(attempt)) this.isRunning.set(false);
  }

  /** The host has told how the send ended. */
  end(): void {
    this.isWithHost = false;
    const { attempt } = this;
    setTimeout(() => this.settle(attempt), sentRest);
  }

  giveUp(): void {
    this.isWithHost = false;
    this.part = undefined;
    this.attempt++;
    this.isRunning.set(false);
  }
}
