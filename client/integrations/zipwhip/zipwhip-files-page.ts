/*
 * Shows how the import of saved files into the current dashboard stands, and lets the user upload
 * a CSV file or cancel a running import. The stored results are loaded for the current location;
 * progress events then patch that record, while a completion event sets an outcome that overrides
 * what the results say. The completion event names no dashboard, so the page remembers whose file
 * ended last. Uploads, cancels, completions and signals from the hub are followed by a reload,
 * which brings the record back in line with the server.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { DateTimeService } from '../../core/time/date-time-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import type { FileLoaderUpload } from '../../kit/media/vlm-file-loader';
import { VlmFileLoader } from '../../kit/media/vlm-file-loader';
import { attempt } from '../../kit/requests/attempt';
import { loadedRecord } from '../../kit/requests/loaded-record';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { ZipWhipFileImported } from '../../session/events/server-event-records';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { MigrationFrame } from './migration-frame';
import { migrationStatus } from './migration-status';
import { VlmZipwhipImportStatus } from './vlm-zipwhip-import-status';
import { ZipwhipApiService } from './zipwhip-api-service';
import type { MigrationState } from './zipwhip-dto';

/**
 * Both cancel and follow search the results in this order and take the first match.
 */
const kinds = ['contacts', 'groups', 'messages'] as const;

/** Brings the current dashboard's past over from another service, by files that were saved there. */
@Component({
  selector: 'vlm-zipwhip-files-page',
  imports: [MigrationFrame, VlmContentSpinner, VlmFileLoader, VlmZipwhipImportStatus],
  templateUrl: './zipwhip-files-page.html',
})
export class ZipwhipFilesPageComponent {
  private readonly api = inject(ZipwhipApiService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly help = AppConfig.zentoriaLink;
  /**
   * Equals 200 × 1024 × 1024.
   */
  protected readonly maxCsvSize = 209_715_200;
  protected readonly csv = ['csv'];
  protected readonly locationId = computed(() => this.permissionsService.currentLocationId);
  protected readonly imports = loadedRecord({
    owner: this.locationId,
    load: (locationId) => this.api.getZipWhipFileImports(locationId),
    failure: 'There was error loading Zipwhip import status.',
  });
  /** How the last file here has ended, until another one comes. */
  private readonly outcome = linkedSignal<LocationId | undefined, MigrationState | undefined>({
    source: this.locationId,
    // Runs again when the location changes, so an outcome set for one dashboard does not show on
    // the next.
    computation: () => undefined,
  });
  /** The dashboard whose file has ended. The event that follows names none. */
  private ended?: LocationId;
  /**
   * Undefined until the results are there. After that an outcome wins: with 'failed' set, the page
   * says failed even if the loaded results still hold a running kind.
   */
  protected readonly status = computed(() => {
    const results = this.imports.value();
    return results && (this.outcome() ?? migrationStatus(results));
  });
  protected readonly started = computed(() => this.timeOf(this.imports.value()?.startedDateTime));
  protected readonly updated = computed(() => this.timeOf(this.imports.value()?.updatedDateTime));
  protected readonly uploading = attempt();
  protected readonly cancelling = attempt();

  constructor() {
    const events = inject(ServerEventsService);
    this.subscriptions['completed'] = events.subscribeOnZipWhipFileImportCompletedEvent(({ isSuccess }) =>
      this.finish(isSuccess),
    );
    this.subscriptions['imported'] = events.subscribeOnZipWhipFileImportedEvent((event) => this.follow(event));
    // Progress events change only a record that is already loaded, so a fresh load picks up what
    // they could not.
    this.subscriptions['listening'] = inject(SignalRService).listening$.subscribe(() => this.imports.reload());
  }

  protected async onUpload({ file }: FileLoaderUpload): Promise<void> {
    const locationId = this.locationId();
    if (!locationId) return;
    // Cleared before sending, since an old 'completed' would otherwise hide the progress of the
    // new file.
    this.outcome.set(undefined);
    const isSent = await this.uploading.run(
      'There was error uploading the file.',
      () => this.api.importFile(locationId, file),
      locationId,
    );
    // The events of a short file can be faster than its answer.
    if (isSent) this.imports.reload();
  }

  protected async cancel(): Promise<void> {
    const locationId = this.locationId();
    const results = this.imports.value();
    // Only the first running kind is cancelled, and only if it has a blobId, because the request
    // needs one.
    const running = results && kinds.map((kind) => results[kind]).find(({ status }) => status === 'running');
    const blobId = running?.blobId;
    if (!locationId || !blobId) return;
    const isCancelled = await this.cancelling.run(
      'There was error cancel Zipwhip import',
      () => this.api.deleteZipWhipFileImports(locationId, blobId),
      locationId,
    );
    if (isCancelled) this.imports.reload();
  }

  private follow({ locationId, blobId, status, ...event }: ZipWhipFileImported): void {
    // Noted before the checks below, so that endings elsewhere count too. With dashboard 5 open,
    // an ending in 7 sets 7 here, and finish then leaves 5 alone.
    if (status !== 'running') this.ended = locationId;
    const results = this.imports.value();
    if (!results || locationId !== this.locationId()) return;
    this.outcome.set(undefined);
    // Without a match only updatedDateTime changes; with one, that kind is replaced whole and the
    // other two stay as they were.
    const kind = kinds.find((each) => results[each].blobId === blobId);
    const changed = { blobId, status, totalRecords: event.totalRecords, currentMigratedRecords: event.currentRecords };
    this.imports.keep(locationId, {
      ...results,
      ...(kind ? { [kind]: changed, startedDateTime: event.migrationStartedDateTime } : {}),
      updatedDateTime: new Date().toISOString(),
    });
  }

  private finish(isSuccess: boolean): void {
    // Without a remembered ending, the completion is taken as this dashboard's only if its status
    // is running.
    const isHere = this.ended ? this.ended === this.locationId() : this.status() === 'running';
    // Used up by one completion, so that the next is not judged by an old ending.
    this.ended = undefined;
    if (!isHere) return;
    this.outcome.set(isSuccess ? 'completed' : 'failed');
    // An answer that is still on its way is older.
    this.imports.reload();
  }

  /**
   * Gives no time while the status is 'ready'. Since it reads the status, both computed times
   * follow that as well as the results.
   */
  private timeOf(time: string | null | undefined): Date | null {
    return this.status() === 'ready' ? null : this.dateTimeService.convertFromUtcDateTimeDTO(time);
  }
}
