import { Directive, inject, input } from '@angular/core';
import type { RedactMessageData } from './message-requests';
import { MessagingService } from './messaging-service';

/** Opens the dialog that takes a message’s content away; administrators alone see it. */
@Directive({ selector: '[vlmRedactMessageDialog]', host: { '(click)': 'open()' } })
export class VlmRedactMessageDialog {
  readonly vlmRedactMessageDialog = input.required<RedactMessageData>();
  readonly disabled = input(false);
  private readonly messagingService = inject(MessagingService);

  open(): void {
    if (!this.disabled()) void this.messagingService.redactMessage(this.vlmRedactMessageDialog());
  }
}
