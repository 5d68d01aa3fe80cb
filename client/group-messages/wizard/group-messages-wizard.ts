/*
 * Shows one screen of the wizard at a time, chosen by `mode`, with the same request handed to each
 * of them. The compose screen is only hidden while another one shows, so its step and what was
 * entered there outlast an import or the editing of a group. The other screens are created when
 * their mode begins and destroyed when it ends. The spinner lies over whichever screen is on show.
 */
import { Component, computed } from '@angular/core';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { GroupMessageCompose } from './group-message-compose';
import { EmConfirmNumbers } from './import/em-confirm-numbers';
import { EmUploadRecipients } from './import/em-upload-recipients';
import { EmRemoveNumbers } from './recipients/em-remove-numbers';
import { SentMessage } from './sent/sent-message';
import { WizardBase, wizardProviders } from './wizard-base';

/** Writes one message to groups and single numbers, or changes a scheduled one. */
@Component({
  selector: 'vlm-group-messages-wizard',
  imports: [
    EmConfirmNumbers,
    EmRemoveNumbers,
    EmUploadRecipients,
    GroupMessageCompose,
    SentMessage,
    VlmContentSpinner,
    VlmDialog3Header,
  ],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-group-message-compose [hidden]="mode() !== 'compose'" [groupMessage]="request" />
    @switch (mode()) {
      @case ('upload-recipients') {
        <vlm-em-upload-recipients [groupMessage]="request" />
      }
      @case ('confirm-import') {
        <vlm-em-confirm-numbers [groupMessage]="request" />
      }
      @case ('edit-contacts') {
        <vlm-em-remove-numbers [groupMessage]="request" [groupToEdit]="groupToEdit()" />
      }
      @case ('message-sent') {
        <vlm-gm-sent-message [groupMessage]="request" [startMode]="data.startMode" />
      }
    }
    <vlm-content-spinner local [show]="isLoading()" />
  `,
  providers: wizardProviders,
})
export class GroupMessagesWizardComponent extends WizardBase {
  /**
   * The screens for recipients name themselves first; any other mode, the sent screen included,
   * tells a new message from an edited one.
   */
  protected readonly header = computed(() => {
    // No group to edit means that the single numbers are being edited.
    if (this.mode() === 'edit-contacts') return this.groupToEdit()?.name ?? 'Individual Recipients';
    if (this.mode() === 'upload-recipients' || this.mode() === 'confirm-import') return 'Import Recipient List';
    // Follows `stored`, so the title changes as soon as a scheduled message has been put into the
    // request.
    return this.request.isEditMode() ? 'Edit Group Message' : 'New Group Message';
  });

  constructor() {
    super(false);
  }
}
