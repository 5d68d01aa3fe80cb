/*
 * Frames the merge field editor as a dialog and connects the two. The request from the dialog's
 * data goes to the editor as it is; a submit answers the dialog with the editor's result, a cancel
 * with nothing.
 */
import { Component } from '@angular/core';
import type { MergeFieldsEditRequest, MergeFieldsEditResult } from '../../../composer/fields/merge-field-item';
import { DialogBase } from '../../../kit/dialogs/dialog-base';
import { VlmDialog3Header } from '../../../kit/dialogs/frame/vlm-dialog3-header';
import { GmMergeFieldEditorComponent } from './gm-merge-field-editor';

@Component({
  selector: 'vlm-gm-merge-field-editor-dialog',
  imports: [GmMergeFieldEditorComponent, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="header" />
    <vlm-gm-merge-field-editor [request]="request" (onSubmit)="answer($event)" (onCancel)="answer()" />
  `,
  styles: `
    vlm-gm-merge-field-editor {
      padding: 0 var(--space-2) var(--space-2);
    }
  `,
})
export class GmMergeFieldEditorDialogComponent extends DialogBase<MergeFieldsEditRequest, MergeFieldsEditResult> {
  static readonly modalIdentifier = 'GmMergeFieldEditorDialogComponent_MODAL';
  /**
   * Must stand before `header`, whose initial value reads it.
   */
  protected readonly request = this.getData();
  /**
   * The fallback is for a missing field or label; an empty label would be kept.
   */
  protected readonly header = this.request.fields.at(0)?.field.fieldLabel ?? 'Update Field';
}
