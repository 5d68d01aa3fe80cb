/*
 * Shows the editor for a single field in a dialog and turns its events into the dialog's answer:
 * the result when it is submitted, nothing when it is cancelled. The editor writes into the
 * request it is given, and that request comes back within the result.
 */
import { Component } from '@angular/core';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmDialog3Header } from '../../../kit/dialogs/frame/vlm-dialog3-header';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../merge-field-item';
import { VlmMergeFieldEditor } from './vlm-merge-field-editor';

@Component({
  selector: 'vlm-merge-field-editor-dialog',
  imports: [VlmDialog3Header, VlmMergeFieldEditor],
  template: `
    <vlm-dialog3-header header="Update Field" />
    <vlm-merge-field-editor [request]="request" (onSubmit)="answer($event)" (onCancel)="answer()" />
  `,
})
export class MergeFieldEditorDialogComponent extends DialogBase<MergeFieldsEditRequest, MergeFieldsEditResult> {
  static readonly modalIdentifier = 'MergeFieldEditorDialogComponent_MODAL';
  protected readonly request = this.getData();
}
