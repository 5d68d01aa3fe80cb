/*
 * Two attribute directives let a click on their host element open a wizard, one for group messages
 * and one for merge messages. Both stop when disabled is set, and otherwise pass the attribute's
 * value to their method of GroupMessagesService.
 */
import { Directive, inject, input } from '@angular/core';
import type { GroupMessageWizardParameters } from './group-message-wizards';
import { GroupMessagesService } from './group-messages-service';

/** A click opens the wizard for a group message. */
@Directive({ selector: '[vlmComposeGroupMessageDialog]', host: { '(click)': 'open()' } })
export class VlmComposeGroupMessageDialog {
  /**
   * The bare attribute yields an empty string, which open turns into undefined, so the service
   * gets no parameters.
   */
  readonly vlmComposeGroupMessageDialog = input<GroupMessageWizardParameters | ''>();
  readonly disabled = input(false);
  private readonly groupMessagesService = inject(GroupMessagesService);

  protected open(): void {
    if (!this.disabled())
      void this.groupMessagesService.composeGroupMessage(this.vlmComposeGroupMessageDialog() || undefined);
  }
}

/** A click opens the wizard for a text with values from a sheet. */
@Directive({ selector: '[vlmComposeMergeMessageDialog]', host: { '(click)': 'open()' } })
export class VlmComposeMergeMessageDialog {
  readonly vlmComposeMergeMessageDialog = input<GroupMessageWizardParameters | ''>();
  readonly disabled = input(false);
  private readonly groupMessagesService = inject(GroupMessagesService);

  /**
   * The click does not wait for the wizard: the promise is dropped.
   */
  protected open(): void {
    if (!this.disabled())
      void this.groupMessagesService.composeMergeMessage(this.vlmComposeMergeMessageDialog() || undefined);
  }
}
