/*
 * Takes the place of the real composer under its own token, so a host that queries for
 * `ThreadComposeComponent` gets this object. `send` asks the bus first and emits `sendMessage`
 * only on a valid answer; `sent` follows separately, when `onSentCallback` is called with true.
 */
import { Component, inject, input, output } from '@angular/core';
import { ComposeMessageService } from '../composer/bus/compose-message-service';
import type { ComposeSendRequest } from '../composer/bus/compose-records';
import { ThreadComposeComponent } from '../composer/box/thread-compose';

/** Stands in for the composer in tests of its hosts: it holds a text and hands it over once that has passed the bus. */
@Component({
  selector: 'vlm-thread-compose3',
  template: '{{ typingUser() }}',
  providers: [{ provide: ThreadComposeComponent, useExisting: FakeComposer }],
})
export class FakeComposer {
  readonly config = input<unknown>();
  readonly inDialog = input<boolean>();
  readonly phoneNumber = input<string>();
  readonly typingUser = input<string>();
  readonly sendMessage = output<ComposeSendRequest>();
  readonly sent = output();
  readonly lockConversation = output();
  readonly unlockConversation = output();
  readonly closeDialog = output();
  readonly isValidWithouComposeCheck = true;
  text = 'Hello';
  isSubmitted = false;

  private readonly bus = inject(ComposeMessageService);

  isBusy(): boolean {
    return false;
  }

  sendText(): string {
    return 'Send';
  }

  async send(): Promise<void> {
    // Set before the answer is awaited and not reset here, so it stays true when the message is
    // turned down.
    this.isSubmitted = true;
    if ((await this.bus.messageCheckValidation({ source: 'submit' })).isValid) this.handOver();
  }

  /**
   * Called directly, this skips the bus. The text doubles as identifier: two sends of "Hello"
   * carry the same one.
   */
  handOver(): void {
    const part = { uniqueIdentifier: this.text, addressee: { phoneNumber: this.phoneNumber() } };
    this.sendMessage.emit({ MessageToSend: this.text, part } as ComposeSendRequest);
  }

  onSentCallback(isSent: boolean): void {
    if (isSent) this.sent.emit();
  }
}
