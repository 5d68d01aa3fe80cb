import { Service } from '@angular/core';
import { Subject } from 'rxjs';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';

/** What the wizard's screens ask of its frame. */
export type WizardAction =
  | 'action:compose'
  | 'action:upload-recipients'
  | 'action:confirm-import'
  /** With the group whose members are edited; without one it is about the others. */
  | 'action:edit-contacts'
  | 'action:message-sent'
  /** Asks whether the message shall be given up. */
  | 'action:cancel'
  | 'action:close-sent';

interface WizardMessage {
  action: WizardAction;
  payload?: ContactGroup;
}

/** Leads one wizard for group messages from screen to screen. */
@Service({ autoProvided: false })
export class GroupMessageWizardService {
  private readonly message$ = new Subject<WizardMessage>();
  readonly subscribeWizardState = subscriberOf(this.message$);

  notifyWizardState(action: WizardAction, payload?: ContactGroup): void {
    this.message$.next({ action, payload });
  }
}
