import { Directive, inject } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { MessagingService } from '../../messaging';

/** Opens a new message to the support team. */
@Directive({ selector: '[vlmTextUsDialog]', host: { '(click)': 'open()' } })
export class VlmTextUsDialog {
  private readonly messagingService = inject(MessagingService);

  open(): void {
    void this.messagingService.composeMessage({ phoneNumber: AppConfig.velmoraPhone });
  }
}
