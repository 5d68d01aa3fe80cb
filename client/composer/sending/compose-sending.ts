import { computed, inject, Service, signal } from '@angular/core';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import type { ComposeMessage } from '../bus/compose-records';
import { MessageSender } from './message-sender';
import type { Addressee, MessagePart, SentPart } from './sent-part';
import { beginsWith, fileAt, restOf } from './sent-part';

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
  /** In the order of the text. What is written behind them belongs to none yet. */
  private readonly parts = signal<Part[]>([]);
  private readonly isUnderWay = computed(() => this.parts().some(({ awaits }) => awaits));
  private readonly isPausing = signal(false);
  readonly isRunning = computed(() => this.isPausing() || this.isUnderWay());

  get isWithHost(): boolean {
    return this.parts().some(({ awaits }) => awaits === 'host');
  }

  /** What the server was given of the text. It may have it, also when the send has failed. */
  get given(): SentPart[] {
    const given = this.parts().filter(isGiven);
    return given.map((part) => ({ ...part, awaits: undefined }));
  }

  /** What was typed behind the messages on their way. */
  behind(text: string): string {
    return this.parts().reduce(restOf, text);
  }

  /**
   * Takes up what is to be sent, as it stands now. False when that is nothing new, or will be sent after the message
   * that is being checked.
   */
  add(text: string, files: string[], mayFollow: boolean): boolean {
    const isChecking = !!this.next;
    const isFirst = !this.isUnderWay();
    const before = isFirst ? this.failedIn(text) : this.parts();
    const behind = before.reduce(restOf, text);
    const newFiles = files.filter((file) => !before.some((part) => part.files.includes(file)));
    const isNew = !!behind || newFiles.length > 0;
    if (!isNew && this.isRunning()) return false;
    const next: Part = { uniqueIdentifier: crypto.randomUUID(), text, files, isNext: !isFirst, awaits: 'checks' };
    if (!isNew && before.length) this.parts.set(before);
    else this.parts.set(mayFollow ? [...before, { ...next, text: behind, files: newFiles }] : [next]);
    return !isChecking;
  }

  /** Hands over one message after the other, until one does not pass its checks. */
  async checkEach(
    check: (part: MessagePart) => Promise<boolean>,
    handOver: (part: MessagePart) => void,
  ): Promise<void> {
    let part = this.next;
    try {
      for (; part; part = this.next) {
        const isReady = await check(part);
        // Meanwhile it may have been given up, or be known to have arrived: then the next one goes on.
        if (part !== this.next) continue;
        if (!isReady) break;
        handOver(part);
      }
    } finally {
      if (part) this.stop();
    }
  }

  /** The next message has passed its checks. */
  handOver(message: ComposeMessage, addressee: Addressee): SentPart {
    const parts = this.parts();
    const at = parts.findIndex(({ awaits }) => awaits === 'checks');
    const checked = parts[at];
    // Whatever is signed otherwise, or has its files at new addresses, is the same message still.
    const same = { ...message, autosignatureId: 0, mmsMedias: message.mmsMedias.map(fileAt) };
    const content = JSON.stringify([addressee.phoneNumber, same]);
    const isAnother = isGiven(checked) && checked.content !== content;
    const uniqueIdentifier = isAnother ? crypto.randomUUID() : checked.uniqueIdentifier;
    const after = parts[at - 1]?.uniqueIdentifier;
    const isScheduled = !!message.scheduledTime;
    const part = { ...checked, uniqueIdentifier, addressee, content, after, isScheduled, awaits: 'host' as const };
    this.parts.set(parts.with(at, part));
    return part;
  }

  /** The host has told how the first send ended. Answers what that was. */
  end(isSent: boolean): SentPart | undefined {
    const part = this.parts().find(({ awaits }) => awaits === 'host') as SentPart | undefined;
    if (part && isSent) this.remove(part);
    else if (part) this.fail(part);
    this.isPausing.set(true);
    setTimeout(() => this.isPausing.set(false), pause);
    return part;
  }

  /** Another text is another message, also when it happens to begin with the same words in the end. */
  followText(text: string): void {
    const [first] = this.parts();
    if (!this.isUnderWay() && first && !text.startsWith(first.text)) this.parts.set([]);
  }

  /** The text was changed elsewhere, and what was sent of it. */
  follow(parts: SentPart[]): void {
    if (!this.isUnderWay()) this.parts.set(parts);
  }

  /** Takes up messages that were sent from here before: the composer was left, or the page was loaded anew. */
  resume(sent: SentPart[]): void {
    const { messageSender } = this;
    this.parts.set(sent.map((part) => ({ ...part, awaits: messageSender.outcomeOf(part) && 'sender' })));
    for (const part of this.parts().filter(isGiven)) {
      const outcome = messageSender.outcomeOf(part);
      if (outcome) void outcome.then((isSent) => (isSent ? this.remove(part) : this.fail(part)));
      else void messageSender.find(part);
    }
  }

  /** The server has a message. False when that is none of these, or its host will say so. */
  settle({ uniqueIdentifier }: SentPart): boolean {
    const part = this.parts().find((one) => one.uniqueIdentifier === uniqueIdentifier && one.awaits !== 'host');
    if (part) this.remove(part);
    return !!part;
  }

  giveUp(isMissed = false): void {
    if (isMissed && this.next) {
      this.vlmNotificationService.showError('Your last message has not been sent. It waits in its conversation.');
    }
    this.parts.set([]);
    this.isPausing.set(false);
  }

  /** The schedule in the composer is that of a message on its way. */
  get isScheduleTaken(): boolean {
    return this.given.some(({ isScheduled }) => isScheduled);
  }

  /** The next message to be checked. */
  private get next(): MessagePart | undefined {
    return this.parts().find(({ awaits }) => awaits === 'checks');
  }

  private remove(part: Part): void {
    this.parts.update((parts) => parts.filter((one) => one !== part));
  }

  private fail(part: Part): void {
    // A refused text is one message again with what is written behind it, unless that was to be sent by itself.
    if (part === this.parts().at(-1) && !this.messageSender.isInDoubt(part)) this.remove(part);
    this.stop(part);
  }

  /** It goes no further, nor does what waits for its checks. What was never sent is text like any other. */
  private stop(failed?: Part): void {
    const isOver = (part: Part) => part === failed || part.awaits === 'checks';
    const given = this.parts().filter(isGiven);
    this.parts.set(given.map((part) => (isOver(part) ? { ...part, awaits: undefined } : part)));
  }

  /** The messages that still stand at the beginning of the text, each on lines of its own, to be tried again. */
  private failedIn(text: string): Part[] {
    let behind = text;
    const changed = this.parts().findIndex((part) => {
      const isThere = beginsWith(behind, part);
      behind = restOf(behind, part);
      return !isThere;
    });
    const parts = changed < 0 ? this.parts() : this.parts().slice(0, changed);
    return parts.map((part) => ({ ...part, isNext: false, awaits: 'checks' }));
  }
}

function isGiven(part: Part): part is Part & SentPart {
  return 'content' in part;
}
