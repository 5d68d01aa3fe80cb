import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';

export type ImportStep =
  | 'quick-import-start'
  | 'quick-import-map'
  | 'quick-import-perform'
  | 'detailed-import-start'
  | 'detailed-import-map'
  | 'detailed-import-perform';
export type ImportAction = 'action:cancel' | `action:${ImportStep}`;

export interface ImportWizardMessage {
  action: ImportAction;
  payload?: unknown;
}

/** Leads the import's dialog from step to step, and knows whether it shows how the import ends. */
@Service()
export class ContactsImportWizardService {
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly message$ = new Subject<ImportWizardMessage>();
  private action?: ImportAction;

  readonly subscribeWizardState = subscriberOf(this.message$);

  notifyWizardState(action: ImportAction, payload?: unknown): void {
    this.action = action;
    this.message$.next({ action, payload });
  }

  /** Tells how the last import ended, unless its step in the dialog does. */
  notifyContactsImportFinished(status: string): void {
    if (this.action !== 'action:quick-import-perform' && this.action !== 'action:detailed-import-perform') {
      this.showOutcome(status);
    }
  }

  showOutcome(status: string): void {
    if (status === 'success') this.vlmNotificationService.showSuccess('Contacts import is complete!');
    else this.vlmNotificationService.showError('There was error import contacts.');
  }
}
