/*
 * Holds the text being written and tells the host when writing starts, when the text is emptied
 * and when a message is to be sent. Text from the box and from the host passes through the same
 * setter, which raises the lock events. Sending only emits a request: the text stays until the
 * host reports the outcome through onSentCallback.
 */
import { Component, input, output, signal } from '@angular/core';
import type { MediaItem } from '../../../core/media/media-item';
import type { AutoSignature } from '../../../core/lookups/lookup-records';
import type { MessageHint } from '../../../core/text/message-hint';
import type { ComposeSendRequest } from '../bus/compose-records';
import type { ComposeConfig } from '../compose-config';
import type { MessageSchedule } from '../schedule/message-schedule';

/** The box in which every message is written. It checks the message; its host sends it. */
@Component({
  selector: 'vlm-thread-compose3',
  template: `
    <textarea #box aria-label="Message" [value]="text() ?? ''" (input)="MessageToSend = box.value"></textarea>
    <button type="button" [disabled]="isLoading()" (click)="send()">Send</button>
  `,
})
export class ThreadComposeComponent {
  readonly config = input<ComposeConfig>({});
  readonly externalMode = input(false);
  readonly inDialog = input(false);
  readonly isAllowVideo = input(false);
  readonly isLoading = input(false);
  readonly tabNum = input(0);
  readonly phoneNumber = input<string>();
  /** Another user who is answering this conversation. */
  readonly typingUser = input<string>();
  /** Counts for the composer in the external mode. */
  readonly messageHint = input<() => Partial<MessageHint>>();

  readonly sendMessage = output<ComposeSendRequest>();
  readonly lockConversation = output();
  readonly unlockConversation = output();
  readonly closeDialog = output();
  readonly toggleCollapsed = output<boolean>();

  mmsMedias: MediaItem[] = [];
  selectedAutoSignature?: AutoSignature;
  isScheduled = false;
  scheduledDateTime?: Date;
  schedule?: MessageSchedule;
  isRequestLocation = false;
  scheduledTimeIsNotValid = false;
  scheduledTimeInPast = false;
  externalValidation = false;
  protected readonly text = signal<string | null>(null);

  /** The text as it is to be sent; a host may replace it. */
  get MessageToSend(): string | null {
    return this.text();
  }

  set MessageToSend(text: string | null) {
    // Has to be read before the text is replaced, or the change from empty to filled could not be
    // seen.
    const wasEmpty = !this.text();
    // An empty string is stored as null, so that there is just one form of empty.
    this.text.set(text || null);
    // Raised only when writing starts: typing "a" and then "ab" raises it once.
    if (text && wasEmpty) this.lockConversation.emit();
    // Raised on each assignment of an empty text, even if the text was empty before.
    if (!text) this.unlockConversation.emit();
  }

  /**
   * Spaces count as text, as nothing is trimmed. Either text or one attachment is enough for a
   * message.
   */
  get isMessageAndAttachmentEmpty(): boolean {
    return !this.text() && this.mmsMedias.length === 0;
  }

  /** Keeps a host's send button from being used, before anything was tried. */
  get invalidWithouSubmitCheck(): boolean {
    return false;
  }

  get isValidWithouComposeCheck(): boolean {
    return !this.isMessageAndAttachmentEmpty;
  }

  /**
   * Hosts can ask for validity at several levels; here they all come down to whether there is
   * something to send.
   */
  get isValid(): boolean {
    return this.isValidWithouComposeCheck;
  }

  validate(): boolean {
    return this.isValid;
  }

  async send(): Promise<void> {
    if (!this.validate()) return;
    // A message with attachments alone has null as its text, which goes out as an empty string.
    // The list of attachments is the composer's own array, not a copy.
    this.sendMessage.emit({
      MessageToSend: this.MessageToSend ?? '',
      autosignatureId: 0,
      mmsMedias: this.mmsMedias,
      scheduledTime: null,
      isGeolocationRequested: false,
    });
  }

  onSentCallback(isSent: boolean): void {
    // After a failure the text stays for another attempt. Clearing it goes past the setter, so
    // unlockConversation is not raised, and a host that holds a lock has to release it itself.
    if (isSent) this.text.set(null);
  }

  cancelReply(): void {
    // Uses the setter on purpose of its events: unlike the clearing after sending, this does raise
    // unlockConversation.
    this.MessageToSend = null;
  }

  closePanels(): void {}
}
