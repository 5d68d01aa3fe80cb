/*
 * Carries out operations on selected contacts: deleting, archiving, suppressing, and changing
 * their groups and tags. Most follow one path: an optional question through `confirm`, then
 * `send`, which runs the request under `acting` and shows a toast. Deletion and taking one contact
 * out of a group call `acting` themselves, because they need to read the answer. Changes of
 * membership end in `tellOf`, which announces the groups concerned. Callers should change their
 * rows only on a positive answer, since refusal, failure and missing permission all come back as a
 * negative one.
 */
import { inject, Service } from '@angular/core';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { attempt } from '../../kit/requests/attempt';
import type { Location } from '../../session/permissions/permissions';
import { GroupsService } from '../groups/groups-service';
import { ContactsApiService } from './api/contacts-api-service';
import { ContactsDeleteHistoryDialogComponent } from './contacts-delete-history-dialog';

/** Contacts, groups and tags count here by their ids alone. A contact to write to has its id under another name. */
type Contacts = readonly { id?: ContactId; contactId?: ContactId }[];
/**
 * Here the id is required. Such a list also fits `Contacts`, which is why `idsOf` serves groups
 * and tags too.
 */
type Named = readonly { id: number }[];

/**
 * An entry with neither id yields an empty array, which `flatMap` drops: `[{ id: 1 }, { contactId:
 * 5 }, {}]` gives `[1, 5]`. An id of 0 would be kept, as `??` skips just null and undefined.
 */
const idsOf = (contacts: Contacts) => contacts.flatMap(({ id, contactId }) => id ?? contactId ?? []);
/**
 * Appends an s from two contacts on: 'Archive Contact' becomes 'Archive Contacts' for 2 and stays
 * as it is for 1 or none.
 */
const plural = (text: string, { length }: Contacts) => (length > 1 ? `${text}s` : text);

/**
 * What is done to many contacts at once. Each operation asks first where that is due, tells how it went, and answers
 * whether it was carried out; what the lists show of the contacts is theirs to change then.
 */
@Service()
export class ContactsService {
  private readonly api = inject(ContactsApiService);
  private readonly dialogService = inject(DialogService);
  private readonly groupsService = inject(GroupsService);
  private readonly standardDialogService = inject(StandardDialogService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  /** One at a time for each dashboard, by its id. */
  readonly acting = attempt('Manager');

  /** Answers what became of the contacts: those with messages can be archived instead. */
  async deleteContacts(
    { id, descriptionOrPhone }: Location,
    contacts: Contacts,
  ): Promise<'deleted' | 'archived' | undefined> {
    const count = contacts.length;
    // Completes the sentence after the count: '1 contact and all of its' or '3 contacts and all of
    // their'.
    const all = count === 1 ? 'contact and all of its' : 'contacts and all of their';
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: `${plural('Delete Contact', contacts)}?`,
      preText: `This will permanently delete the selected <b>${count}</b> ${all} associated data.`,
      destructiveText: plural('Delete Contact', contacts),
    });
    if (!isConfirmed) return undefined;
    // Makes a 412 an ordinary answer, so that `acting` does not report it as a failure.
    const request = async () => {
      try {
        // The `await` is needed: without it a rejection would leave the function past the `catch`,
        // and the 412 would be told as an error.
        return await this.api.deleteContacts(id, idsOf(contacts));
      } catch (failure) {
        // Some of them have messages: not a failure to tell, but a question to ask.
        if (failure instanceof ApiResponse && failure.status === HttpStatusCode.preconditionFailed) return failure;
        // Any other failure goes on to `acting`, which gets the headline for it below.
        throw failure;
      }
    };
    const answer = await this.acting.run('There was error delete contacts.', request, id, id);
    if (!answer) return undefined;
    // Asked after the run has ended, not inside the request: `archiveContacts` starts a run of its
    // own for the same dashboard, and there is one at a time.
    if (answer.status === HttpStatusCode.preconditionFailed) {
      const isWanted = await this.dialogService.ask(ContactsDeleteHistoryDialogComponent, undefined, { size: 'l' });
      // Archiving puts its own question too, so 'archived' takes a yes to both dialogs and a
      // request that succeeded.
      return isWanted && (await this.archiveContacts(id, contacts)) ? 'archived' : undefined;
    }
    // Just 202 counts as deleted. Another status, such as 200, ends here without a message, and
    // the caller keeps its rows.
    if (answer.status !== HttpStatusCode.accepted) return undefined;
    // The content is markup, as the bold name shows, so the dashboard's description has to be
    // escaped before it goes in.
    await this.standardDialogService.mainDialog2Info({
      header: plural('Delete Contact', contacts),
      content:
        `All contact information and personal data associated with the selected ${plural('contact', contacts)} has ` +
        `been permanently deleted from the dashboard <b>${escapeMarkup(descriptionOrPhone)}</b>.`,
      closeButtonText: 'Close',
    });
    return 'deleted';
  }

  async archiveContacts(locationId: LocationId, contacts: Contacts): Promise<boolean> {
    // A no to the question short-circuits, so nothing is sent. No success text is passed to
    // `send`, because a dialog tells of it below instead of a toast.
    const isArchived =
      (await this.confirm(
        plural('Archive Contact', contacts),
        'Archived contacts are hidden from your Conversation Queue and type ahead suggestions. They are not eligible for outgoing messages.',
      )) &&
      (await this.send(locationId, 'There was error archive contacts.', () =>
        this.api.archiveContacts(locationId, idsOf(contacts)),
      ));
    if (!isArchived) return false;
    await this.standardDialogService.mainDialog2Info({
      header: 'Archive Contacts',
      content: 'The selected contacts have been archived.',
      closeButtonText: 'Close',
    });
    // Answered after the dialog's promise has settled, so callers change their rows no earlier
    // than that.
    return true;
  }

  async unarchiveContacts(locationId: LocationId, contacts: Contacts): Promise<boolean> {
    const question =
      'Once a contact is unarchived, they will once again be visible in your conversation queue and type ahead suggestions, and eligible for outgoing messages.';
    if (!(await this.confirm(plural('Unarchive Contact', contacts), question))) return false;
    // Merely prepared here; `send` decides whether it is called at all.
    const request = () => this.api.unarchiveContacts(locationId, idsOf(contacts));
    return this.send(locationId, 'There was error unarchive contacts.', request, 'The contacts has been unarchived.');
  }

  async supressContacts(locationId: LocationId, contacts: Contacts): Promise<boolean> {
    const question =
      'When a contact is suppressed, they are not eligible for outgoing messages, but will still appear in your contact list.';
    if (!(await this.confirm(plural('Suppress Contact', contacts), question))) return false;
    const request = () => this.api.supressContacts(locationId, idsOf(contacts));
    return this.send(locationId, 'There was error supress contacts.', request, 'The contacts has been supressed.');
  }

  async unsupressContacts(locationId: LocationId, contacts: Contacts): Promise<boolean> {
    const question = 'Once a contact is unsuppressed, they will be eligible for outgoing messages once again.';
    if (!(await this.confirm(plural('Unsuppress Contact', contacts), question))) return false;
    const request = () => this.api.unsupressContacts(locationId, idsOf(contacts));
    return this.send(locationId, 'There was error unsupress contacts.', request, 'The contacts has been unsupressed.');
  }

  /**
   * Puts no question of its own, and differs from the mass variant just in the API method called.
   */
  addGroupsToContacts(locationId: LocationId, contacts: Contacts, groups: Named): Promise<boolean> {
    const request = () => this.api.addGroupsToContacts(locationId, idsOf(contacts), idsOf(groups));
    return this.addToGroups(locationId, groups, request);
  }

  addGroupsToContactsMass(locationId: LocationId, contacts: Contacts, groups: Named): Promise<boolean> {
    const request = () => this.api.addGroupsToContactsMass(locationId, idsOf(contacts), idsOf(groups));
    return this.addToGroups(locationId, groups, request);
  }

  async removeGroupsFromContacts(locationId: LocationId, contacts: Contacts, groups: Named): Promise<boolean> {
    const isRemoved = await this.send(
      locationId,
      'There was error remove contacts from groups.',
      () => this.api.removeGroupsFromContacts(locationId, idsOf(contacts), idsOf(groups)),
      'The contacts has been removed from groups.',
    );
    // Groups are told after success alone, since a failed request changed no membership.
    if (isRemoved) this.tellOf(groups);
    return isRemoved;
  }

  /** Takes one contact out of a group. A failure says nothing. */
  async deleteContactFromGroup(locationId: LocationId, contactId: ContactId, groupId: number): Promise<boolean> {
    // Both outcomes resolve to an object, so a failed request does not reach `acting` as a failure
    // and no toast is shown.
    const request = () =>
      this.api.deleteContactFromGroup(contactId, groupId).then(
        () => ({ isRemoved: true }),
        () => ({ isRemoved: false }),
      );
    const answer = await this.acting.run('', request, locationId, locationId);
    // The object is truthy even when the removal failed, so its field has to be read. If the
    // request was not run, `answer` is itself the negative result.
    const isRemoved = answer && answer.isRemoved;
    if (isRemoved) this.tellOf([{ id: groupId }]);
    return isRemoved;
  }

  /**
   * Tags leave membership as it was, so unlike the group operations this one does not end in
   * `tellOf`.
   */
  addTagsToContacts(locationId: LocationId, contacts: Contacts, tags: Named): Promise<boolean> {
    return this.send(
      locationId,
      'There was error apply tags to contacts.',
      () => this.api.addTagsToContacts(locationId, idsOf(contacts), idsOf(tags)),
      'The tags has been applied to contacts.',
    );
  }

  removeTagsFromContacts(locationId: LocationId, contacts: Contacts, tags: Named): Promise<boolean> {
    return this.send(
      locationId,
      'There was error remove tags from contacts.',
      () => this.api.removeTagsFromContacts(locationId, idsOf(contacts), idsOf(tags)),
      'The tags has been removed from contacts.',
    );
  }

  /**
   * The common end of both ways to add: the caller supplies the request, while the texts and the
   * news to the groups are the same.
   */
  private async addToGroups(locationId: LocationId, groups: Named, request: () => Promise<unknown>): Promise<boolean> {
    const isAdded = await this.send(
      locationId,
      'There was error add contacts to groups.',
      request,
      'The contacts has been added to groups.',
    );
    if (isAdded) this.tellOf(groups);
    return isAdded;
  }

  /**
   * One event for each group, holding nothing but its id: groups 7 and 8 make two calls.
   */
  private tellOf(groups: Named): void {
    for (const { id } of groups) this.groupsService.groupEdited({ id });
  }

  /**
   * The header doubles as the text of the submit button, so for two contacts both read 'Archive
   * Contacts'.
   */
  private confirm(header: string, preText: string): Promise<boolean> {
    return this.standardDialogService.showConfirm3Dialog({ header, preText, submitText: header });
  }

  /**
   * Callers put their question before this, so permission is judged when the request is due, not
   * when the dialog opened. The request is passed as a function for that reason: a promise would
   * already have been sent.
   */
  private async send(
    locationId: LocationId,
    failure: string,
    request: () => Promise<unknown>,
    success?: string,
  ): Promise<boolean> {
    // The API's answer is thrown away, so the result is a plain yes or no, and a request that
    // resolves to undefined still counts as done. The location's id keeps dashboards apart, so one
    // that is busy does not hold up another.
    const isDone = await this.acting.run(failure, async () => void (await request()), locationId, locationId);
    // Without a success text the caller has to tell of it itself, as `archiveContacts` does.
    if (isDone && success) this.vlmNotificationService.showSuccess(success);
    return isDone;
  }
}
