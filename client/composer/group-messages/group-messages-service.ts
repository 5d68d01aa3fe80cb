/*
 * Opens both wizards through one private method, which needs a current dashboard and an open
 * compose lock, completes the parameters and shows the dialog. A truthy answer from the dialog
 * becomes an event without content, so subscribers learn that something was sent or scheduled, but
 * not what.
 */
import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { ComposeLock } from '../messages/compose-lock';
import type { GroupMessageWizard, GroupMessageWizardParameters } from './group-message-wizards';
import { GROUP_MESSAGE_WIZARDS } from './group-message-wizards';

/** Opens the wizards for texts to many from any screen, and tells when one has sent or scheduled something. */
@Service()
export class GroupMessagesService {
  private readonly composeLock = inject(ComposeLock);
  private readonly dialogService = inject(DialogService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly wizards = inject(GROUP_MESSAGE_WIZARDS);

  private readonly groupMessageSent$ = new Subject<void>();
  readonly subscribeGroupMessageSent = subscriberOf(this.groupMessageSent$);

  composeGroupMessage(parameters?: GroupMessageWizardParameters): Promise<void> {
    return this.compose('Group Messages', this.wizards.groupMessage, parameters);
  }

  composeMergeMessage(parameters?: GroupMessageWizardParameters): Promise<void> {
    return this.compose('Custom Merge Messages', this.wizards.mergeMessage, parameters);
  }

  private async compose(
    header: string,
    load: () => Promise<GroupMessageWizard>,
    parameters?: GroupMessageWizardParameters,
  ): Promise<void> {
    const location = this.permissionsService.currentLocation;
    // Without a current dashboard nothing opens, even if the parameters name one. The lock is
    // asked only after that.
    if (!location || !(await this.composeLock.isOpen(header))) return;
    // The id stands after the spread, so a locationId that is present but undefined still falls
    // back to the current dashboard.
    const data = { ...parameters, locationId: parameters?.locationId ?? location.id };
    // Nobody loses a begun message by a stray click or key.
    const options = { size: 'xl', escapable: false, dismissable: false } as const;
    // A falsy answer ends quietly, without an event.
    if (await this.dialogService.ask(load, data, options)) this.groupMessageSent$.next();
  }
}
