import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { GroupsApiService } from './api/groups-api-service';
import { GroupEditService } from './group-edit-service';
import type { NewGroupData } from './new-group-dialog';

/** Opens, adds and deletes groups from any screen, and tells the others what became of them. */
@Service()
export class GroupsService {
  private readonly api = inject(GroupsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly groupEditService = inject(GroupEditService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly groupAdded$ = new Subject<void>();
  private readonly groupDeleted$ = new Subject<number>();
  private readonly membersChanged$ = new Subject<number>();
  readonly subscribeGroupAdded = subscriberOf(this.groupAdded$);
  readonly subscribeGroupDeleted = subscriberOf(this.groupDeleted$);
  readonly subscribeMembersChanged = subscriberOf(this.membersChanged$);
  readonly deleting = attempt();

  /** Answers whether the group was shown over the caller's screen, where it may have been changed. */
  openGroup(groupId: number): Promise<boolean> {
    return this.groupEditService.openGroup(groupId);
  }

  /** Makes an empty group and opens it on its members, with the same answer as `openGroup`. */
  async addGroup(locationId: number): Promise<boolean> {
    const group = await this.askForGroup({ locationId });
    return typeof group === 'object' && this.groupEditService.openGroup(group.id, true);
  }

  /** Makes a group of contacts. */
  async createGroup(locationId: number, contactIds: number[]): Promise<void> {
    const isCreated = await this.askForGroup({ locationId, contactIds });
    if (isCreated) this.vlmNotificationService.showSuccess('The group was created with the selected contacts.');
  }

  async deleteGroup({ id, name }: ContactGroup): Promise<void> {
    const locationId = this.permissionsService.currentLocation?.id;
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Group?',
      preText: 'This will permanently delete the group. Its members stay in your contacts.',
      boldText: escapeMarkup(name),
      destructiveText: 'Delete Group',
    });
    if (!isConfirmed || !this.permissionsService.isManagerOfId(locationId)) return;
    const isDeleted = await this.deleting.run(
      'There was error deleting group.',
      () => this.api.deleteContactGroup(id),
      id,
    );
    if (!isDeleted) return;
    this.vlmNotificationService.showSuccess('The group was deleted.');
    this.groupDeleted$.next(id);
  }

  /** Contacts have joined or left a group. */
  membersChanged(groupId: number): void {
    this.membersChanged$.next(groupId);
  }

  private async askForGroup(data: NewGroupData): Promise<ContactGroup | true | undefined> {
    const load = async () => (await import('./new-group-dialog')).NewGroupDialogComponent;
    const group = await this.dialogService.ask(load, data, { size: 's' });
    if (group) this.groupAdded$.next();
    return group;
  }
}
