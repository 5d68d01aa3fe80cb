import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { attempt } from '../../kit/requests/attempt';
import type { ContactsBatchUploadCompleted } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import type { JobRow } from '../job-follower';
import { jobFollower } from '../job-follower';
import { ContactsImportApiService } from './api/contacts-import-api-service';
import type { ContactsImportHistory } from './api/contacts-import-map-service';
import type { ContactsImportRequest } from './contacts-import-request';
import { ContactsImportWizardService } from './contacts-import-wizard-service';

const outcomes: Record<string, JobRow['status']> = { Complete: 'success', Failed: 'failed' };
const jobOf = ({ id, importStatus }: ContactsImportHistory): JobRow => ({ id, status: outcomes[importStatus] });

/** Opens the import's dialog, starts imports, and tells how they ended on whatever page the user is then. */
@Service()
export class ContactsImportService {
  private readonly api = inject(ContactsImportApiService);
  private readonly contactsImportWizardService = inject(ContactsImportWizardService);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly serverEventsService = inject(ServerEventsService);

  private readonly finished$ = new Subject<ContactsBatchUploadCompleted>();
  /** How the import that was started last has ended. */
  readonly subscribeFinished = subscriberOf(this.finished$);
  private readonly starting = attempt('Manager');
  private readonly job = jobFollower(({ id, status }) => this.finish({ importId: Number(id), status }));

  constructor() {
    this.serverEventsService.subscribeOnContactsBatchUploadCompleted((event) => {
      if (this.job.end(event.importId)) this.finish(event);
      else this.contactsImportWizardService.showOutcome(event.status);
    });
  }

  /** Without a group the contacts join none unless the user chooses some. */
  async startImport(groupId?: number, groupName?: string): Promise<void> {
    const location = this.permissionsService.currentLocation;
    if (!location || !this.starting.isAllowed()) return;
    // An import that still runs is not the one that the dialog will wait for.
    this.job.leave();
    const load = async () => (await import('./wizard/contacts-import-wizard')).ContactsImportWizardComponent;
    await this.dialogService.ask(load, { locationId: location.id, groupId, groupName }, { size: 'l' });
  }

  /** False when the server does not take the import on. */
  async performImport(request: ContactsImportRequest): Promise<false | void> {
    const { locationId, blobId, groups, tags, columnMappings, updateDuplicates } = request;
    const idsOf = (entries: { id: number }[]) => entries.map(({ id }) => id);
    this.serverEventsService.joinGroup(`contactsbatchupload_user_${this.permissionsService.userId}`);
    const start = () =>
      this.job.start(
        async () => (await this.api.getImportHistory(locationId, 0, 50)).data.map(jobOf),
        () =>
          this.api.startContactsImport(
            locationId,
            blobId ?? '',
            idsOf(groups),
            idsOf(tags),
            columnMappings,
            updateDuplicates,
          ),
      );
    if (!(await this.starting.run('There was error start import.', start, blobId, locationId))) return false;
  }

  private finish(event: ContactsBatchUploadCompleted): void {
    // First, since the dialog may close at once.
    this.contactsImportWizardService.notifyContactsImportFinished(event.status);
    this.finished$.next(event);
  }
}
