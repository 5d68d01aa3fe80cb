/*
 * Wraps the photo picker in a dialog whose title and button follow the picker: until a picture is
 * picked there is a plain heading and no save button, afterwards a crop heading and one. Saving
 * has the picker produce the file and answers the dialog with it.
 */
import { Component, computed, signal, viewChild } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmPhotoPicker } from '../../../kit/media/vlm-photo-picker';

/** Takes a picture of the user, cut to a square; its opener uploads it. */
@Component({
  selector: 'vlm-profile-picture-dialog',
  imports: [VlmPhotoPicker, dialogParts],
  template: `
    <vlm-dialog3-header [header]="isPicked() ? 'Crop Profile Picture' : data.header" />
    <vlm-dialog3-body><vlm-photo-picker /></vlm-dialog3-body>
    <vlm-dialog3-footer [primaryText]="isPicked() ? 'Save' : null" [primaryLoading]="isCutting()" (onSumbit)="save()" />
  `,
})
export class ProfilePictureDialogComponent extends DialogBase<{ header: string }, File> {
  private readonly picker = viewChild.required(VlmPhotoPicker);
  protected readonly isPicked = computed(() => !!this.picker().picture());
  protected readonly isCutting = signal(false);

  protected async save(): Promise<void> {
    // Producing the file takes time, so a second press is ignored and no second answer is given.
    if (this.isCutting()) return;
    this.isCutting.set(true);
    this.answer(await this.picker().getPhoto());
  }
}
