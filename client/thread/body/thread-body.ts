import { Component, input, output } from '@angular/core';
import type { ThreadContact } from '../../core/contacts/thread-contact';
import { composerProviders } from '../composer/composer-providers';

/** One contact's conversation, with the composer for the answer. */
@Component({ selector: 'vlm-thread-body', template: 'Conversation {{ contactId() }}', providers: [composerProviders] })
export class ThreadBodyComponent {
  readonly contactId = input<string | number>();
  /** It stands beside the queue. */
  readonly combinedMode = input(false);
  /** Who else is writing, as the queue knows it. */
  readonly externalTypingUser = input<string>();
  readonly customerDetailsLoaded = output<ThreadContact>();
  readonly onQueue = output();
}
