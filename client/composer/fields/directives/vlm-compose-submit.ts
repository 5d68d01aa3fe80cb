/*
 * Holds back a click on a send button, asks the composer's bus for a check, and emits the button's
 * onClick only if the message is valid. Check results that arrive on the bus also set the button's
 * caption: the text of a failed check, or none once it passes.
 */
import { Directive, inject } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { VlmButton } from '../../../kit/dialogs/buttons/vlm-button';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { ComposeMessageService } from '../../bus/compose-message-service';

/** Lets a send button send only what has passed the composer's checks, and say what is missing. */
@Directive({
  selector: 'vlm-button[vlmComposeSubmit], vlm-button2[vlmComposeSubmit]',
  host: { '(click)': 'submit($event)' },
})
export class VlmComposeSubmit {
  private readonly bus = inject(ComposeMessageService);
  /**
   * Looks at its own element only. The second lookup is not optional, so a host with neither
   * button fails at creation.
   */
  private readonly button = inject(VlmButton, { optional: true, self: true }) ?? inject(VlmButton2, { self: true });
  private readonly subscriptions = unsubscribeAll();
  private isChecking = false;

  constructor() {
    this.button.supress = true;
    this.subscriptions['check'] = this.bus.subscribeMessageCheckValidation(({ isValid, text }) =>
      this.button.otherCaption.set(isValid ? undefined : text),
    );
  }

  protected async submit(event: Event): Promise<void> {
    event.preventDefault();
    event.stopPropagation();
    // A second click must not send a second message.
    if (this.isChecking || this.button.disabled() || this.button.loading()) return;
    // Set before the wait, so clicks during the check are dropped, and reset even if the check
    // throws.
    this.isChecking = true;
    try {
      const { isValid } = await this.bus.messageCheckValidation({ source: 'submit' });
      if (isValid) this.button.onClick.emit(event);
    } finally {
      this.isChecking = false;
    }
  }
}
