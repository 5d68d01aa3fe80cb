/*
 * Runs the steps of opening, creating and deleting a contact group and announces the outcome on
 * subjects that screens follow through the subscribe functions. A deletion is announced once the
 * server has accepted it, a new group when the dialog reports it, and an edit when the screen that
 * made it calls groupEdited. The subjects keep nothing, so whoever subscribes later does not hear
 * of earlier events.
 */
import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import type { ContactGroup } from '../../business/contacts/contact-group';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { DateTimeService } from '../../core/time/date-time-service';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { GroupsApiService } from './api/groups-api-service';
import { GroupEditService } from './group-edit-service';
import type { NewGroupData } from './new-group-dialog';

/** What has changed of a group. */
type EditedGroup = Pick<ContactGroup, 'id' | 'lastEditedUTC' | 'lastEditedText'> & Partial<ContactGroup>;

/** Opens, adds and deletes groups from any screen, and tells the others what became of them. */
@Service()
export class GroupsService {
  private readonly api = inject(GroupsApiService);
  private readonly dateTimeService = inject(DateTimeService);
  private readonly dialogService = inject(DialogService);
  private readonly groupEditService = inject(GroupEditService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly groupAdded$ = new Subject<void>();
  private readonly groupDeleted$ = new Subject<number>();
  private readonly groupEdited$ = new Subject<EditedGroup>();
  readonly subscribeGroupAdded = subscriberOf(this.groupAdded$);
  readonly subscribeGroupDeleted = subscriberOf(this.groupDeleted$);
  readonly subscribeGroupEdited = subscriberOf(this.groupEdited$);
  /**
   * Shared by the screens, which also ask it whether to offer the deletion at all.
   */
  readonly deleting = attempt('Manager');

  async openGroup(groupId: number): Promise<void> {
    await this.groupEditService.openGroup(groupId);
  }

  /** Makes an empty group and opens it on its members. */
  async addGroup(locationId: LocationId): Promise<void> {
    // The answer is a group here, as no contacts are given. The check on its type rules out the
    // true that stands for joined contacts, and the undefined of a closed dialog.
    const group = await this.askForGroup({ locationId });
    if (typeof group === 'object') await this.groupEditService.openGroup(group.id, true);
  }

  /** Makes a group of contacts. */
  async createGroup(locationId: LocationId, contactIds: ContactId[]): Promise<void> {
    const isCreated = await this.askForGroup({ locationId, contactIds });
    if (isCreated) this.vlmNotificationService.showSuccess('The group was created with the selected contacts.');
  }

  async deleteGroup({ id, name }: ContactGroup): Promise<void> {
    // Read before the question, so that the deletion keeps to the dashboard on which it was asked
    // for, even if another one is chosen while the dialog is open.
    const locationId = this.permissionsService.currentLocationId;
    // The name is free text and is escaped, so that a < in it shows as typed and does not start a
    // tag.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Delete Group?',
      preText: 'This will permanently delete the group:',
      boldText: escapeMarkup(name),
      postText: 'Its members stay in your contacts.',
      destructiveText: 'Delete Group',
    });
    if (!isConfirmed) return;
    const isDeleted = await this.deleting.run(
      'There was error deleting group.',
      () => this.api.deleteContactGroup(id),
      id,
      locationId,
    );
    // After a failure nobody is told, so screens that show the group stay as they are.
    if (!isDeleted) return;
    this.vlmNotificationService.showSuccess('The group was deleted.');
    this.groupDeleted$.next(id);
  }

  /** A group has got another name or notes, or contacts have joined or left it. */
  groupEdited(changes: Pick<ContactGroup, 'id'> & Partial<ContactGroup>): void {
    // One moment serves for both the date and its text, so the two cannot fall on different days
    // around midnight.
    const now = new Date();
    const lastEditedText = this.dateTimeService.getDaysStringFromToday(now);
    // The time comes after the changes, so it replaces any older edit time that they bring along.
    this.groupEdited$.next({ ...changes, lastEditedUTC: now, lastEditedText });
  }

  private askForGroup(data: Omit<NewGroupData, 'onCreated'>): Promise<ContactGroup | true | undefined> {
    // The dialog is loaded when it is first asked for; the import at the top brings in just its
    // type.
    const load = async () => (await import('./new-group-dialog')).NewGroupDialogComponent;
    // Lists are told through the callback and not through the answer, which is for the caller who
    // asked.
    return this.dialogService.ask(load, { ...data, onCreated: () => this.groupAdded$.next() }, { size: 's' });
  }
}
