/*
 * Uploads a file, then polls the server until the list has been read or has failed. start() keeps
 * the returned job and poll() sets the timers; checkUploadStatus() compares its own job with the
 * kept one, so answers for a replaced or finished job are dropped. When the injector that provides
 * the service is destroyed, a job that is still kept is ended on the server.
 */
import { DestroyRef, inject, Service, signal } from '@angular/core';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../../kit/requests/attempt';
import { P2pCampaignsApiService } from '../../api/campaigns-api-service';
import type { P2pCampaignUploadJob, P2pCampaignUploadKind, P2pCampaignUploadStatus } from '../../campaign-records';

const FIRST_CHECK = 500;
const POLLING_INTERVAL = 10_000;

/** Has the server read a file of recipients, for as long as the screen that provides it is open. */
@Service({ autoProvided: false })
export class UploadJob {
  private readonly p2pCampaignsApiService = inject(P2pCampaignsApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly destroyRef = inject(DestroyRef);

  readonly starting = attempt('Manager');
  /** The server reads it. */
  readonly isPolling = signal(false);
  /** The last one that has not come to an end, also when its state cannot be had. */
  private job?: P2pCampaignUploadJob;
  private timers: ReturnType<typeof setTimeout>[] = [];

  constructor() {
    this.destroyRef.onDestroy(() => this.cancelUpload());
  }

  async start(
    locationId: LocationId,
    file: File,
    kind: P2pCampaignUploadKind,
    onSuccess: (status: P2pCampaignUploadStatus) => void,
  ): Promise<void> {
    // The earlier timers stop and its job is dropped before the new upload begins, so late answers
    // find no match.
    this.forget();
    const upload = () => this.p2pCampaignsApiService.uploadPhonesAndNames(locationId, file, kind);
    const job = await this.starting.run('There was error uploading recipients.', upload, undefined, locationId);
    if (!job) return;
    // Kept before the test, because cancelUpload() reads this field. If the screen closed during
    // the upload, its onDestroy callback found no job to end.
    this.job = job;
    if (this.destroyRef.destroyed) this.cancelUpload();
    else this.poll(job, onSuccess);
  }

  private poll(job: P2pCampaignUploadJob, onSuccess: (status: P2pCampaignUploadStatus) => void): void {
    const check = () => void this.checkUploadStatus(job, onSuccess);
    this.isPolling.set(true);
    // The interval first fires after 10 seconds, so the separate timeout lets a short list finish
    // sooner.
    this.timers = [setTimeout(check, FIRST_CHECK), setInterval(check, POLLING_INTERVAL)];
  }

  /** Answers may overlap: the first one that tells of the end counts, and only while no other file was chosen. */
  private async checkUploadStatus(
    job: P2pCampaignUploadJob,
    onSuccess: (status: P2pCampaignUploadStatus) => void,
  ): Promise<void> {
    try {
      const status = await this.p2pCampaignsApiService.checkUploadStatus(job.statusQueryGetUri);
      if (job !== this.job || (status.status !== 'success' && status.status !== 'error')) return;
      // Forgetting comes before the callback, so an overlapping answer finds no job and onSuccess
      // runs once.
      this.forget();
      if (status.status === 'success') onSuccess(status);
      else this.vlmNotificationService.showError(status.error ?? 'There was error uploading recipients.');
    } catch (error) {
      // A second failing check stays quiet, since the first has already stopped the polling.
      if (job !== this.job || !this.isPolling()) return;
      // Only the timers stop here. The job is kept, so closing the screen still ends it.
      this.stopPooling();
      this.tell(error, 'There was error check uploading recipients status.');
    }
  }

  private cancelUpload(): void {
    // Taken out first, since forget() clears the field.
    const { job } = this;
    this.forget();
    if (!job) return;
    this.p2pCampaignsApiService
      .terminateUpload(job.terminatePostUri)
      .catch((error) => this.tell(error, 'There was error cancel uploading recipients.'));
  }

  private forget(): void {
    this.job = undefined;
    this.stopPooling();
  }

  private stopPooling(): void {
    // clearTimeout() ends the interval too, as browsers take the ids of both from one list.
    this.timers.forEach((timer) => clearTimeout(timer));
    this.isPolling.set(false);
  }

  private tell(error: unknown, fallback: string): void {
    this.vlmNotificationService.showError(this.vlmNotificationService.fixMessage(error, fallback));
  }
}
