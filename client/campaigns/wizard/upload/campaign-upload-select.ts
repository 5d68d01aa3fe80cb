/*
 * Moves a finished upload into the campaign request and then returns the wizard to its message. A
 * status reaches add() directly or by way of loaded, which holds it until next() is called. Both
 * ways end in cancel(), so the step changes only after the list has been stored.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConfig } from '../../../core/config/app-config';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { P2pCampaignUploadStatus } from '../../campaign-records';
import { P2pCampaignWizardService } from '../campaign-wizard-service';
import type { P2pCampaignRequest } from '../p2p-campaign-request';
import { CampaignUpload } from './campaign-upload';

type UploadMode = 'upload-phone' | 'upload-name' | 'upload-merge';

/** Asks what a file of recipients holds, and takes the file. */
@Component({
  selector: 'vlm-p2p-campaign-upload-select',
  imports: [CampaignUpload, FormsModule, NumberPipe, dialogParts],
  templateUrl: './campaign-upload-select.html',
  styleUrl: './campaign-upload-select.scss',
})
export class P2pCampaignUploadSelectComponent {
  readonly request = input.required<P2pCampaignRequest>();
  private readonly p2pCampaignWizardService = inject(P2pCampaignWizardService);

  protected readonly helpLink = `${AppConfig.zentoriaLink}/formatting-files`;
  protected readonly mergeTypes = ['csv', 'xlsx'];
  protected readonly mode = signal<UploadMode | undefined>(undefined);
  /** A list with merge data, which its user still has to look at. */
  protected readonly loaded = linkedSignal<UploadMode | undefined, P2pCampaignUploadStatus | undefined>({
    source: this.mode,
    // Another choice of mode drops the list held for the earlier one, so next() cannot add it.
    computation: () => undefined,
  });
  /**
   * Two fields named first and city read as "first, city". It is undefined while no list is held.
   */
  protected readonly fieldNames = computed(() =>
    this.loaded()
      ?.mergeFields?.map(({ fieldName }) => fieldName)
      .join(', '),
  );

  protected add({ blobId, contactCount, mergeFields }: P2pCampaignUploadStatus): void {
    // A new array is made because a signal compares by identity and would not report a push into
    // the old one.
    this.request().uploadedRecipients.update((lists) => [...lists, { blobId, contactCount, mergeFields }]);
    this.cancel();
  }

  protected next(): void {
    const status = this.loaded();
    if (status) this.add(status);
  }

  /** Back to the message, whatever was added. */
  protected cancel(): void {
    this.p2pCampaignWizardService.notifyWizardState('action:compose');
  }
}
