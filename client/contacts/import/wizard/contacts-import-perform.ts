/*
 * Starts the import when the component is created and then shows progress, success or failure. Two
 * sources feed the state: the result of the start call and the event that tells of the end, which
 * may arrive in either order. The event also brings the id for the report, and each way out sends
 * the wizard's cancel action.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import { unsubscribeAll } from '../../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import type { ContactsBatchUploadCompleted } from '../../../session/events/server-event-records';
import { JobProgress } from '../../job-progress';
import type { ContactsImportRequest } from '../contacts-import-request';
import { ContactsImportService } from '../contacts-import-service';
import { ContactsImportWizardService } from '../contacts-import-wizard-service';
import { LeftOutRows } from './left-out-rows';

/** Starts the import and shows how it ends. */
@Component({
  selector: 'vlm-contacts-import-perform',
  imports: [JobProgress, LeftOutRows, NumberPipe, PluralPipe],
  templateUrl: './contacts-import-perform.html',
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ContactsImportPerformComponent implements OnInit {
  readonly request = input.required<ContactsImportRequest>();

  private readonly contactsImportService = inject(ContactsImportService);
  private readonly contactsImportWizardService = inject(ContactsImportWizardService);
  private readonly navigationService = inject(NavigationService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();
  protected readonly state = signal<'progress' | 'success' | 'failed'>('progress');
  /**
   * Unset until the event arrives, so an import that was refused at the start has no report.
   */
  private reportId?: number;

  async ngOnInit(): Promise<void> {
    // Subscribing must come before the start: the end can be told while performImport is still
    // waiting, and would otherwise be missed.
    this.subscriptions['finished'] = this.contactsImportService.subscribeFinished((event) => this.finish(event));
    // Only false means failed. Any other result leaves the state alone, as finish() may have set
    // it to success by now.
    if ((await this.contactsImportService.performImport(this.request())) === false) this.state.set('failed');
  }

  protected viewReport(): void {
    this.cancel();
    // The wizard is cancelled in any case, but without an id there is no report to open.
    if (this.reportId) this.navigationService.navigateToContactsImportHistoryDetails(this.reportId);
  }

  protected importHistory(): void {
    this.cancel();
    this.navigationService.navigateToContactsImportHistory();
  }

  private finish({ status, importId }: ContactsBatchUploadCompleted): void {
    this.reportId = importId;
    // Apart from 'error', the statuses of the event are also states of this component and can be
    // set as they are. An 'error' has no view here: it is told in a toast and ends the wizard.
    if (status !== 'error') {
      this.state.set(status);
      return;
    }
    this.vlmNotificationService.showError('There was error start contacts import.');
    this.cancel();
  }

  private cancel(): void {
    this.contactsImportWizardService.notifyWizardState('action:cancel');
  }
}
