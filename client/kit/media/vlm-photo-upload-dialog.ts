import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { AttachmentsApiService } from '../../business/media/attachments-api-service';
import { DialogBase } from '../dialogs/dialog-base';
import { DialogLocalService } from '../dialogs/dialog-local-service';
import { VlmDialog3Body } from '../dialogs/frame/vlm-dialog3-body';
import { VlmDialog3Footer } from '../dialogs/frame/vlm-dialog3-footer';
import { VlmDialog3Header } from '../dialogs/frame/vlm-dialog3-header';
import { VlmPhotoPicker } from './vlm-photo-picker';

/** Takes a photo, crops and stores it, and answers with its address. */
@Component({
  selector: 'vlm-photo-upload-dialog',
  imports: [VlmDialog3Body, VlmDialog3Footer, VlmDialog3Header, VlmPhotoPicker],
  template: `
    <vlm-dialog3-header [header]="data.header" />
    <vlm-dialog3-body><vlm-photo-picker /></vlm-dialog3-body>
    <vlm-dialog3-footer [primaryText]="isPicked() ? 'Save' : null" [primaryLoading]="isSaving()" (onSumbit)="save()" />
  `,
  providers: [DialogLocalService],
})
export class VlmPhotoUploadDialogComponent extends DialogBase<{ header: string }, { url: string }> {
  static readonly modalIdentifier = 'VlmPhotoUploadDialogComponent_MODAL';
  protected readonly data = this.getData();
  protected readonly isSaving = signal(false);
  private readonly attachmentsApiService = inject(AttachmentsApiService);
  private readonly picker = viewChild.required(VlmPhotoPicker);
  protected readonly isPicked = computed(() => !!this.picker().picture());

  protected async save(): Promise<void> {
    this.isSaving.set(true);
    try {
      const file = await this.picker().getPhoto();
      const { url = '' } = await this.attachmentsApiService.attachMms({ file, filename: file.name, size: file.size });
      this.answer({ url });
    } catch {
      this.picker().showError('The photo could not be saved. Please try again.');
    } finally {
      this.isSaving.set(false);
    }
  }
}
