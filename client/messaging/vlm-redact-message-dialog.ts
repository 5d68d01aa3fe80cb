/*
 * A click on the host passes the bound message data to the messaging service, unless the directive
 * is disabled.
 */
import { Directive, inject, input } from '@angular/core';
import { PermissionsService } from '../session/permissions/permissions-service';
import type { RedactMessageData } from './message-requests';
import { MessagingService } from './messaging-service';

/** Opens the dialog that takes a message’s content away; administrators alone see it. */
@Directive({
  selector: '[vlmRedactMessageDialog]',
  host: { '[hidden]': '!permissionsService.isAdministrator', '(click)': 'open()' },
})
export class VlmRedactMessageDialog {
  readonly vlmRedactMessageDialog = input.required<RedactMessageData>();
  readonly disabled = input(false);
  /**
   * Protected rather than private, because the host binding reads it to hide the element from
   * everyone but administrators.
   */
  protected readonly permissionsService = inject(PermissionsService);
  private readonly messagingService = inject(MessagingService);

  open(): void {
    if (!this.disabled()) void this.messagingService.redactMessage(this.vlmRedactMessageDialog());
  }
}
