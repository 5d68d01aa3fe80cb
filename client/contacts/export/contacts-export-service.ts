/*
 * Runs an export from the question about columns to the message about its end. The chosen columns
 * go to the server through an attempt, while a progress dialog opens beside the request. The end
 * can be reported by a server event or by the job follower, which is given the user's own rows of
 * the export history; both lead to the same finishing step. That step writes the shared progress
 * signal, which the dialog reads through its read-only form.
 */
import { inject, Service, signal } from '@angular/core';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import type { ContactsExportStateChanged } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { ContactColumn } from '../contact-column';
import type { ContactsFilter } from '../filter/contacts-filter';
import type { JobRow } from '../job-follower';
import { jobFollower } from '../job-follower';
import { ContactsExportApiService } from './api/contacts-export-api-service';

/** Starts exports of contacts, and tells how they ended on whatever page the user is then. */
@Service()
export class ContactsExportService {
  private readonly api = inject(ContactsExportApiService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly serverEventsService = inject(ServerEventsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  /** How far the last export is. It may end before its dialog is there. */
  private readonly progress = signal<'progress' | ContactsExportStateChanged['status']>('progress');
  readonly state = this.progress.asReadonly();
  /**
   * The follower reports through the same method as the server event, so either source gives the
   * same message and state.
   */
  private readonly job = jobFollower(({ status }) => this.finish(status));
  private readonly starting = attempt('Manager');

  constructor() {
    this.serverEventsService.subscribeOnContactsExportStateChanged(({ status }) => this.finish(status));
  }

  /** Asks for the columns and exports all contacts of a list. False when the server does not take the export on. */
  async exportContacts(
    locationId: LocationId,
    filter: ContactsFilter,
    searchText: string | null,
    sortingField: string,
    sortingType: 'asc' | 'desc',
  ): Promise<false | void> {
    // Cancelling gives undefined and ends here, with undefined rather than false, so a caller does
    // not take it for a failed start. An empty array is truthy and goes on: it is an export
    // without optional columns.
    const options = await this.showExportOptionsDialog();
    if (!options) return;
    const start = () => {
      // The service outlives its dialogs, so the outcome of the last export, such as 'failed',
      // would greet the user in the new dialog if it were not reset first.
      this.progress.set('progress');
      // Not awaited, since the request must go out while the dialog is open.
      void this.showExportDialog();
      return this.job.start(
        () => this.ownExports(locationId),
        () => this.api.exportContacts(locationId, filter, searchText, sortingField, sortingType, options),
      );
    };
    // One whose start has no answer yet keeps no other one waiting.
    if (!(await this.starting.run('There was error start export.', start, Date.now(), locationId))) return false;
  }

  private showExportOptionsDialog(): Promise<ContactColumn[] | undefined> {
    const load = async () =>
      (await import('./options/contacts-export-options-dialog')).ContactsExportOptionsDialogComponent;
    return this.dialogService.ask(load, undefined, { size: 'l' });
  }

  /**
   * Called without await, it still runs as far as its first await at once, so the user's group is
   * joined before the export is requested.
   */
  private async showExportDialog(): Promise<void> {
    this.serverEventsService.joinGroup(`contactsexport_user_${this.permissionsService.userId}`);
    const load = async () => (await import('./progress/contacts-export-wizard')).ContactsMessageWizardComponent;
    await this.dialogService.ask(load, undefined, { size: 'l' });
  }

  private async ownExports(locationId: LocationId): Promise<JobRow[]> {
    // Only the first page of 50 rows is looked at, and other users' rows in it are then dropped.
    const { data } = await this.api.getExportHistory(locationId, 0, 50);
    // The creation time in milliseconds serves as the id: one second after the epoch gives 1000,
    // and a null date gives 0. A running export has the status undefined.
    return data
      .filter(({ createdBy }) => createdBy.id === this.permissionsService.userId)
      .map(({ createdAtUTC, status }) => ({
        id: Number(createdAtUTC),
        status: status === 'progress' ? undefined : status,
      }));
  }

  /**
   * A status other than 'success' or 'failed' changes nothing: no message, no end of the job, and
   * the signal stays as it is.
   */
  private finish(status: ContactsExportStateChanged['status']): void {
    if (status === 'success') this.vlmNotificationService.showSuccess('Your contact export is complete.');
    else if (status === 'failed') this.vlmNotificationService.showError('The contact export has failed.');
    else return;
    this.job.end();
    this.progress.set(status);
  }
}
