import { computed, inject, linkedSignal, Service, signal } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { ComposedText } from '../box/composed-text';
import type { ComposeMessage } from '../bus/compose-records';
import { MessageSender } from './message-sender';
import type { Addressee, MessagePart, SentPart } from './sent-part';
import { asSent, isGiven, partsIn, partsLeft, restOf } from './sent-part';

/** A sent message leaves its button busy for a moment, so that a hasty second press does nothing. */
const pause = 100;

interface Part extends MessagePart {
  /**
   * What comes next for it: its checks, then word of how the send ended, from the host, or from the sender when it was
   * on its way before this composer was there. Nothing once it has failed.
   */
  awaits?: 'checks' | 'host' | 'sender';
}

/** The messages that stand in one composer's text, from the first check until it is known that the server has them. */
@Service({ autoProvided: false })
export class ComposeSending {
  private readonly messageSender = inject(MessageSender);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly text = inject(ComposedText).trimmed;
  /** In the order of the text. What is written behind them belongs to none yet. */
  private readonly parts = linkedSignal<string, Part[]>({
    source: this.text,
    computation: (text, { value, source } = { value: [], source: '' }) => {
      return value.some(isUnderWay) ? value : partsLeft(value, source, text);
    },
  });
  private readonly isPausing = signal(false);
  readonly isRunning = computed(() => this.isPausing() || this.parts().some(isUnderWay));

  get isWithHost(): boolean {
    return this.parts().some(({ awaits }) => awaits === 'host');
  }

  /** What the server was given of the text. It may have it, also when the send has failed. */
  get given(): SentPart[] {
    return this.parts().filter(isGiven).map(stop);
  }

  /** The schedule in the composer is that of a message on its way. */
  get isScheduleTaken(): boolean {
    return this.given.some(({ isScheduled }) => isScheduled);
  }

  /** What was typed behind the messages on their way. */
  get behind(): string {
    return this.parts().reduce(restOf, this.text());
  }

  /** Takes up what is to be sent now. False when that is nothing new, or follows the message that is being checked. */
  add(files: string[], phoneNumber: string | undefined, isInParts: boolean): boolean {
    const isChecking = !!this.unchecked;
    const isFollowing = this.parts().some(isUnderWay);
    const again = (part: Part): Part => ({ ...part, isFollowing, awaits: 'checks' });
    // Without one of its files, or for somebody else, it is another message.
    const isSame = (part: Part) =>
      part.files.every((file) => files.includes(file)) &&
      (!isGiven(part) || part.addressee.phoneNumber === (phoneNumber ?? ''));
    const before = isFollowing ? this.parts() : partsIn(this.text(), this.parts().filter(isSame)).map(again);
    const text = before.reduce(restOf, this.text());
    const newFiles = files.filter((file) => !before.some((part) => part.files.includes(file)));
    const isNew = !!text || newFiles.length > 0;
    if (!isNew && this.isRunning()) return false;
    const part = { uniqueIdentifier: crypto.randomUUID(), isFollowing, awaits: 'checks' as const };
    if (!isNew && before.length) this.parts.set(before);
    else if (isInParts) this.parts.set([...before, { ...part, text, files: newFiles }]);
    else this.parts.set([{ ...part, text: this.text(), files }]);
    return !isChecking;
  }

  /** Hands over one message after the other, until one does not pass its checks. */
  async checkEach(
    check: (part: MessagePart) => Promise<boolean>,
    handOver: (part: MessagePart) => void,
  ): Promise<void> {
    for (let part = this.unchecked; part; part = this.unchecked) {
      try {
        const isReady = await check(part);
        // Meanwhile it may have been given up, or be known to have arrived: then the next one goes on.
        if (isReady && part === this.unchecked) handOver(part);
      } finally {
        // Once handed over it is another record, which this leaves alone.
        this.finish(part, false);
      }
    }
  }

  /** The next message has passed its checks. */
  handOver(message: ComposeMessage, addressee: Addressee): SentPart {
    const parts = this.parts();
    const at = parts.findIndex(({ awaits }) => awaits === 'checks');
    const previous = parts[at - 1]?.uniqueIdentifier;
    const part = { ...asSent(parts[at], message, addressee), previous, awaits: 'host' as const };
    this.parts.set(parts.with(at, part));
    return part;
  }

  /** The host has told how the first send ended. Answers what that was. */
  end(isSent: boolean, hasWaited: boolean): SentPart | undefined {
    const part = this.parts().find(({ awaits }) => awaits === 'host') as SentPart | undefined;
    if (part) this.finish(part, isSent);
    this.isPausing.set(!hasWaited);
    setTimeout(() => this.isPausing.set(false), pause);
    return part;
  }

  /** The text was changed elsewhere, and what was sent of it. */
  follow(parts: SentPart[]): void {
    if (!this.parts().some(isUnderWay)) this.parts.set(parts);
  }

  /** Takes up messages that were sent from here before: the composer was left, or the page was loaded anew. */
  resume(sent: SentPart[]): void {
    this.parts.set(sent.map((part) => ({ ...part, awaits: this.messageSender.outcomeOf(part) && 'sender' })));
    for (const part of this.parts().filter(isGiven)) {
      const outcome = this.messageSender.outcomeOf(part);
      if (outcome) void outcome.then((isSent) => this.finish(part, isSent));
      else void this.messageSender.find(part);
    }
  }

  /** The server has a message. False when that is none of these, or its host will say so. */
  settle({ uniqueIdentifier }: SentPart): boolean {
    const part = this.parts().find((one) => one.uniqueIdentifier === uniqueIdentifier && one.awaits !== 'host');
    if (part) this.finish(part, true);
    return !!part;
  }

  giveUp(isMissed = false): void {
    if (isMissed && this.unchecked) {
      this.vlmNotificationService.showError('Your last message has not been sent. It waits in its conversation.');
    }
    this.parts.set([]);
    this.isPausing.set(false);
  }

  /** The next message to be checked. */
  private get unchecked(): MessagePart | undefined {
    return this.parts().find(({ awaits }) => awaits === 'checks');
  }

  /** What waits for its checks goes no further than one that has failed. Never sent, it is text like any other. */
  private finish(ended: Part, isSent: boolean): void {
    const parts = this.parts();
    const at = parts.indexOf(ended);
    if (at < 0) return;
    const isRefused = !isSent && !this.messageSender.isInDoubt(ended);
    // A refused text is one message again with what is written behind it, unless that was to be sent by itself.
    const isGone = isSent || (isRefused && at === parts.length - 1);
    const left = isGone ? parts.toSpliced(at, 1) : parts.with(at, { ...stop(ended), isRefused });
    this.parts.set(isSent ? left : left.filter(isGiven).map((part) => (part.awaits === 'checks' ? stop(part) : part)));
  }
}

function isUnderWay({ awaits }: Part): boolean {
  return !!awaits;
}

function stop<T extends Part>(part: T): T {
  return { ...part, awaits: undefined };
}
