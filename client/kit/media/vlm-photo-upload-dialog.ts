import { Component, computed, inject, viewChild } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { DialogBase } from '../dialogs/dialog-base';
import { dialogParts } from '../dialogs/frame/dialog-parts';
import { attempt } from '../requests/attempt';
import { VlmPhotoPicker } from './vlm-photo-picker';

/** Takes a photo, crops and stores it, and answers with its address. */
@Component({
  selector: 'vlm-photo-upload-dialog',
  imports: [VlmPhotoPicker, dialogParts],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><vlm-photo-picker /></vlm-dialog3-body>
    <vlm-dialog3-footer
      [primaryText]="isPicked() ? 'Save' : null"
      [primaryLoading]="saving.busy()"
      (onSumbit)="save()"
    />
  `,
})
export class VlmPhotoUploadDialogComponent extends DialogBase<{ header: string }, { url: string }> {
  protected readonly saving = attempt();
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly picker = viewChild.required(VlmPhotoPicker);
  protected readonly isPicked = computed(() => !!this.picker().picture());

  protected async save(): Promise<void> {
    const photo = await this.saving.run('The photo could not be saved.', async () => {
      const file = await this.picker().getPhoto();
      return this.attachmentsApiService.attachMms({ file, filename: file.name, size: file.size });
    });
    if (photo) this.answer({ url: photo.url ?? '' });
  }
}
