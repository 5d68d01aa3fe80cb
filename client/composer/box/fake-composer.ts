import { Component, input, output } from '@angular/core';
import { ThreadComposeComponent } from './thread-compose';

/** Stands in for the composer in tests of its hosts: it holds a text and lets it pass. */
@Component({
  selector: 'vlm-thread-compose3',
  template: '',
  providers: [{ provide: ThreadComposeComponent, useExisting: FakeComposer }],
})
export class FakeComposer {
  readonly config = input<unknown>();
  readonly inDialog = input<boolean>();
  readonly isLoading = input<boolean>();
  readonly phoneNumber = input<string>();
  readonly sendMessage = output();
  readonly lockConversation = output();
  readonly unlockConversation = output();
  readonly closeDialog = output();
  readonly MessageToSend = 'Hello';
  readonly mmsMedias = [];
  readonly isValidWithouComposeCheck = true;

  validate(): boolean {
    return true;
  }

  onSentCallback(): void {}
}
