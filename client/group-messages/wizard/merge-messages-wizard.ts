/*
 * Shows one of three modes over a single request that all the children share. Composing is hidden
 * rather than removed, so its step and its entries outlast a visit to the contacts. The contact
 * editor and the sent view are created when their mode begins. Mode, request and loading state
 * come from WizardBase.
 */
import { Component, computed } from '@angular/core';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { MergeMessageCompose } from './merge-message-compose';
import { MergeEditNumbers } from './merge/merge-edit-numbers';
import { SentMessage } from './sent/sent-message';
import { WizardBase, wizardProviders } from './wizard-base';

/** Writes a text with values for each recipient from an uploaded sheet, or changes a scheduled one. */
@Component({
  selector: 'vlm-merge-messages-wizard',
  imports: [MergeEditNumbers, MergeMessageCompose, SentMessage, VlmContentSpinner, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-merge-message-compose [hidden]="mode() !== 'compose'" [groupMessage]="request" />
    @if (mode() === 'edit-contacts') {
      <vlm-merge-edit-numbers [groupMessage]="request" />
    }
    @if (mode() === 'message-sent') {
      <vlm-gm-sent-message [groupMessage]="request" [startMode]="data.startMode" />
    }
    <vlm-content-spinner local [show]="isLoading()" />
  `,
  providers: wizardProviders,
})
export class MergeMessagesWizardComponent extends WizardBase {
  /**
   * The mode is asked first, so the contact editor is headed "Contacts" for new and scheduled
   * messages alike. The sent view keeps the heading of the message.
   */
  protected readonly header = computed(() => {
    if (this.mode() === 'edit-contacts') return 'Contacts';
    return this.request.isEditMode() ? 'Edit Custom Message' : 'New Custom Message';
  });

  constructor() {
    super(true);
  }
}
