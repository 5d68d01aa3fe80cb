import { inject, Service } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import type { IntegrationMessage } from './integration-message-dialog';
import { IntegrationMessageDialogComponent } from './integration-message-dialog';

/** What the pages of all integrations share. */
@Service()
export class IntegrationsService {
  private readonly dialogService = inject(DialogService);

  /** Tells how something with an integration has ended; settles once its user has read it. */
  async showMessage(message: IntegrationMessage): Promise<false> {
    await this.dialogService.ask(IntegrationMessageDialogComponent, message);
    return false;
  }
}
