import { Service } from '@angular/core';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { WizardSteps } from '../../core/lifecycle/wizard-steps';
import { attempt } from '../../kit/requests/attempt';

/** The members of a group are edited with it as the payload, the others without one. */
export type GroupMessageStep = 'compose' | 'upload-recipients' | 'confirm-import' | 'edit-contacts' | 'message-sent';

/** Leads one wizard for group messages from screen to screen. To cancel asks whether the message shall be given up. */
@Service({ autoProvided: false })
export class GroupMessageWizardService extends WizardSteps<GroupMessageStep, 'cancel' | 'close-sent', ContactGroup> {
  /** The message can be neither changed nor given up meanwhile. */
  readonly sending = attempt();

  constructor() {
    super('compose', ['cancel', 'close-sent']);
  }
}
