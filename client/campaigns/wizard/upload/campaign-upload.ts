/*
 * Hands a chosen file, with its location and kind, to an UploadJob and passes the finished status
 * on through onSuccess. The job is provided by the element itself, so each element polls for its
 * own list and stops when it is destroyed.
 */
import { Component, inject, input, output } from '@angular/core';
import { VlmFileLoader } from '../../../kit/media/vlm-file-loader';
import type { P2pCampaignUploadKind, P2pCampaignUploadStatus } from '../../campaign-records';
import { UploadJob } from './upload-job';

/** Takes a file of recipients. What the file must hold stands inside this element. */
@Component({
  selector: 'vlm-p2p-campaign-upload',
  imports: [VlmFileLoader],
  template: `
    <ng-content />
    <vlm-file-loader
      [onlyOneFile]="true"
      [acceptedTypes]="types()"
      [loading]="job.starting.busy()"
      (onUpload)="onUpload($event.file)"
    />
    @if (job.isPolling()) {
      <p role="status">Your list is being read. This can take a moment.</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    [role='status'] {
      margin-top: var(--space-2);
      color: var(--text-muted);
    }
  `,
  providers: [UploadJob],
})
export class CampaignUpload {
  readonly locationId = input.required<LocationId>();
  readonly kind = input.required<P2pCampaignUploadKind>();
  readonly types = input(['csv', 'xlsx', 'txt']);
  readonly onStart = output();
  readonly onSuccess = output<P2pCampaignUploadStatus>();

  protected readonly job = inject(UploadJob);

  protected onUpload(file: File): void {
    // This comes before the request, so a host hears of it even if the upload then fails to start.
    this.onStart.emit();
    // The promise is not awaited: the result comes by the callback, which runs for a success only.
    void this.job.start(this.locationId(), file, this.kind(), (status) => this.onSuccess.emit(status));
  }
}
