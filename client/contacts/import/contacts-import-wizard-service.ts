import { inject, Service } from '@angular/core';
import { WizardSteps } from '../../core/lifecycle/wizard-steps';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

export type ImportStep =
  | 'mode-selector'
  | 'quick-import-start'
  | 'quick-import-map'
  | 'quick-import-perform'
  | 'detailed-import-start'
  | 'detailed-import-map'
  | 'detailed-import-perform';

/** Leads the import's dialog from step to step, and knows whether it shows how the import ends. */
@Service()
export class ContactsImportWizardService extends WizardSteps<ImportStep, 'cancel'> {
  private readonly vlmNotificationService = inject(VlmNotificationService);

  constructor() {
    super('mode-selector', ['cancel']);
  }

  /** Tells how the last import ended, unless its step in the dialog does. */
  notifyContactsImportFinished(status: string): void {
    if (!this.last?.endsWith('-perform')) this.showOutcome(status);
  }

  showOutcome(status: string): void {
    if (status === 'success') this.vlmNotificationService.showSuccess('Contacts import is complete!');
    else this.vlmNotificationService.showError('There was error import contacts.');
  }
}
