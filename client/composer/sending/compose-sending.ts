import { inject, Service, signal } from '@angular/core';
import { ComposedText } from '../box/composed-text';

/** A sent message leaves its button busy for a moment, so that a hasty second press does nothing. */
const sentRest = 100;

/** One composer's message on its way, from the first check until its host tells how the send ended. */
@Service({ autoProvided: false })
export class ComposeSending {
  private readonly text = inject(ComposedText);
  /** Counts the attempts, so that each can tell whether the message was given up meanwhile. */
  private attempt = 0;
  /** The text of the message that the host has. */
  private sentText?: string;

  readonly isRunning = signal(false);

  /** Whoever is quick already writes the next message, while the host has this one. */
  get typedSince(): string | undefined {
    const { sentText } = this;
    const text = this.text.value() ?? '';
    if (sentText === undefined) return undefined;
    if (text === sentText) return '';
    return text.startsWith(sentText) ? text.slice(sentText.length).trimStart() : text;
  }

  start(): number {
    this.isRunning.set(true);
    return ++this.attempt;
  }

  isWanted(attempt: number): boolean {
    return attempt === this.attempt;
  }

  handOver(): void {
    this.sentText = this.text.value() ?? '';
  }

  /** The checks are done; a message that the host has stays on its way. */
  settle(attempt: number): void {
    if (this.sentText === undefined && this.isWanted(attempt)) this.isRunning.set(false);
  }

  /** The host has told how the send ended. */
  end(): void {
    this.sentText = undefined;
    const { attempt } = this;
    setTimeout(() => this.settle(attempt), sentRest);
  }

  giveUp(): void {
    this.sentText = undefined;
    this.attempt++;
    this.isRunning.set(false);
  }
}
