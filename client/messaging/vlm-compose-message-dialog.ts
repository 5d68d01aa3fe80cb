/*
 * A click on the host asks the messaging service to compose a message from the bound request,
 * unless the directive is disabled.
 */
import { Directive, inject, input } from '@angular/core';
import type { ComposeMessageRequest } from './message-requests';
import { MessagingService } from './messaging-service';

/** Opens the dialog for a new message. */
@Directive({ selector: '[vlmComposeMessageDialog]', host: { '(click)': 'open()' } })
export class VlmComposeMessageDialog {
  readonly vlmComposeMessageDialog = input<ComposeMessageRequest | ''>();
  readonly disabled = input(false);
  private readonly messagingService = inject(MessagingService);

  open(): void {
    // The attribute written without a value binds an empty string, which is turned into undefined
    // here.
    if (!this.disabled()) void this.messagingService.composeMessage(this.vlmComposeMessageDialog() || undefined);
  }
}
