import { Component, computed } from '@angular/core';
import { VlmDialog3Header } from '../../kit/dialogs/frame/vlm-dialog3-header';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { GroupMessageCompose } from './group-message-compose';
import { WizardBase, wizardProviders } from './wizard-base';

/** Writes one message to groups and single numbers, or changes a scheduled one. */
@Component({
  selector: 'vlm-group-messages-wizard',
  imports: [GroupMessageCompose, VlmContentSpinner, VlmDialog3Header],
  template: `
    <vlm-dialog3-header [header]="header()" />
    <vlm-group-message-compose [hidden]="mode() !== 'compose'" [groupMessage]="request" />
    <vlm-content-spinner local [show]="isLoading()" />
  `,
  providers: wizardProviders,
})
export class GroupMessagesWizardComponent extends WizardBase {
  static readonly modalIdentifier = 'GroupMessagesWizardComponent_MODAL';

  protected readonly header = computed(() => (this.request.isEditMode() ? 'Edit Group Message' : 'New Group Message'));

  constructor() {
    super(false);
  }
}
