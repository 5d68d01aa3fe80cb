/*
 * Runs the actions of a contacts list on the rows that are selected in it. Each action takes the
 * rows when it begins, asks or loads what it needs, and hands them to the contacts service. Where
 * that reports success and the change can be seen in the list, the loaded rows are adjusted in
 * place instead of fetched again: status changes are marked on them, deleted or removed contacts
 * are dropped. Group and tag actions share one path that loads the choices, opens a picker and
 * then acts.
 */
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import type { ContactListItem } from '../../business/contacts/contact-list-item';
import { mapToLookup } from '../../business/contacts/contact-list-item';
import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { LookupApiService } from '../../business/lookups/lookup-api-service';
import { GroupMessagesService } from '../../composer/group-messages/group-messages-service';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import type { PagedList } from '../../kit/lists/paged-list';
import type { RowSelection } from '../../kit/lists/row-selection';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { Location } from '../../session/permissions/permissions';
import { ContactService } from '../contact-service';
import type { ContactGroupDetails } from '../groups/contact-group-details';
import { mapToContactGroup } from '../groups/contact-group-details';
import { GroupsService } from '../groups/groups-service';
import { ContactsService } from './contacts-service';

/** Does something to contacts with what a picker has given. */
type Act<T> = (locationId: LocationId, contacts: readonly ContactListItem[], chosen: T[]) => Promise<boolean>;

/** What can be done to the selected contacts of a list. */
@Component({
  selector: 'vlm-contacts-actions',
  imports: [VlmButton2, VlmButtonMenuPanel, VlmItemCancel, VlmItemsSlot],
  templateUrl: './contacts-actions.html',
  styles: `
    :host {
      display: contents;
    }

    // Small screens have room for one button less.
    @media (width <= 1024px) {
      .on-wide {
        display: none;
      }
    }

    @media (width > 1024px) {
      .on-narrow {
        display: none;
      }
    }
  `,
})
export class ContactsActions {
  /**
   * Read again after loading, to notice that the user has moved to another location.
   */
  readonly location = input.required<Location>();
  readonly list = input.required<PagedList<ContactListItem>>();
  /**
   * Holds whole rows, not only ids, since the dialogs and services are given the contacts
   * themselves.
   */
  readonly selection = input.required<RowSelection<ContactListItem>>();
  /** The group whose members are listed. */
  readonly group = input<ContactGroupDetails>();
  readonly canExport = input(false);
  /** The whole list is to be exported, as the other button for it does. */
  readonly onExport = output();

  private readonly contactService = inject(ContactService);
  private readonly contactsService = inject(ContactsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly groupsService = inject(GroupsService);
  private readonly lookupApiService = inject(LookupApiService);
  private readonly standardDialogService = inject(StandardDialogService);

  /**
   * Selected rows are turned into lookup entries first, as the composer takes these as recipients.
   */
  protected sendGroupMessage(): Promise<void> {
    const recipients = this.selection().rows().map(mapToLookup);
    return this.groupMessagesService.composeGroupMessage({
      locationId: this.location().id,
      recipients,
      startMode: 'contacts',
    });
  }

  /**
   * Archiving is shown as isActive false on the rows. They stay in the list, even if its filter
   * would no longer find them.
   */
  protected archive(): Promise<void> {
    return this.change({ isActive: false }, (id, contacts) => this.contactsService.archiveContacts(id, contacts));
  }

  protected unarchive(): Promise<void> {
    return this.change({ isActive: true }, (id, contacts) => this.contactsService.unarchiveContacts(id, contacts));
  }

  protected suppress(): Promise<void> {
    return this.change({ isSuppressed: true }, (id, contacts) => this.contactsService.supressContacts(id, contacts));
  }

  protected unsuppress(): Promise<void> {
    return this.change({ isSuppressed: false }, (id, contacts) => this.contactsService.unsupressContacts(id, contacts));
  }

  /**
   * Deletion has more than one good outcome. Contacts that were 'deleted' leave the list; those
   * that were 'archived' instead stay and become inactive. Any other outcome leaves the rows
   * alone.
   */
  protected async deleteContacts(): Promise<void> {
    const contacts = this.selection().rows();
    const outcome = await this.contactsService.deleteContacts(this.location(), contacts);
    if (outcome === 'deleted') this.drop(contacts);
    if (outcome === 'archived') this.mark(contacts, { isActive: false });
  }

  /**
   * Only the ids go to the new group, and the rows do not change.
   */
  protected async createGroup(): Promise<void> {
    const contactIds = this.selection()
      .rows()
      .map(({ id }) => id);
    await this.groupsService.createGroup(this.location().id, contactIds);
  }

  /**
   * Uses the mass variant of the service, not addGroupsToContacts.
   */
  protected addGroups(): Promise<void> {
    return this.chooseGroups((id, contacts, groups) =>
      this.contactsService.addGroupsToContactsMass(id, contacts, groups),
    );
  }

  protected addTags(): Promise<void> {
    return this.chooseTags((id, contacts, tags) => this.contactsService.addTagsToContacts(id, contacts, tags));
  }

  protected removeTags(): Promise<void> {
    return this.chooseTags(
      (id, contacts, tags) => this.contactsService.removeTagsFromContacts(id, contacts, tags),
      'Remove contact tags',
      'Remove',
    );
  }

  /**
   * In the list of one group there is nothing to pick: that group is meant, and the user only
   * confirms. Elsewhere a picker asks for the groups, and the rows stay, because membership does
   * not decide whether they are listed.
   */
  protected removeGroups(): Promise<void> {
    const group = this.group();
    if (group) return this.removeFromGroup(group);
    return this.chooseGroups(
      (id, contacts, groups) => this.contactsService.removeGroupsFromContacts(id, contacts, groups),
      'Remove from groups',
      'Remove',
    );
  }

  private async removeFromGroup(group: ContactGroupDetails): Promise<void> {
    const contacts = this.selection().rows();
    // Taken before the question is asked, so that the answer applies to the contacts and location
    // it was asked for.
    const { id } = this.location();
    // The group's name is escaped so that a name such as "A <b>" appears as written and is not
    // read as markup.
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Remove From Group',
      preText: 'Are you sure you would like to remove these contacts from the Group?',
      boldText: escapeMarkup(group.name),
      destructiveText: 'Remove From Group',
    });
    if (!isConfirmed) return;
    const groups = [mapToContactGroup(group)];
    // The contacts leave the list only after the service reports success, since they are then no
    // longer members.
    if (await this.contactsService.removeGroupsFromContacts(id, contacts, groups)) this.drop(contacts);
  }

  /**
   * Fits groups to the shared path: the list lies in the answer's data member, and the picker
   * starts with none chosen. Header and button text are left undefined for adding.
   */
  private chooseGroups(act: Act<ContactGroup>, header?: string, submitText?: string): Promise<void> {
    return this.choose(
      'There was error loading groups.',
      async (id) => (await this.lookupApiService.getContactGroups(id)).data,
      (groups) => this.contactService.showContactGroupsSelectorDialog(groups, [], header, submitText),
      act,
    );
  }

  /**
   * The counterpart for tags, whose lookup gives the array directly.
   */
  private chooseTags(act: Act<ContactTag>, header?: string, submitText?: string): Promise<void> {
    return this.choose(
      'There was error loading tags.',
      (id) => this.lookupApiService.getContactTags(id),
      (tags) => this.contactService.showContactTagsSelectorDialog(tags, [], header, submitText),
      act,
    );
  }

  /** The contacts are those that were selected when the picker was asked for. */
  private async choose<T>(
    failure: string,
    load: (locationId: LocationId) => Promise<T[]>,
    pick: (all: T[]) => Promise<T[] | undefined>,
    act: Act<T>,
  ): Promise<void> {
    // Rows and location are read before the first await. Ticking other rows while the choices load
    // does not change whom the action is for.
    const contacts = this.selection().rows();
    const { id } = this.location();
    // Loading runs under the service's shared acting, with the text to report if it fails. No
    // result means there is nothing to pick from, and the action ends.
    const all = await this.contactsService.acting.run(failure, () => load(id), id);
    // The user may have left these contacts meanwhile.
    if (!all || this.destroyRef.destroyed || this.location().id !== id) return;
    const chosen = await pick(all);
    // A closed picker gives undefined and an empty choice has length 0; neither sends a request.
    // The boolean from act is not used, as no row shows its groups or tags.
    if (chosen?.length) await act(id, contacts, chosen);
  }

  /** Does something to the selected contacts that changes their status. */
  private async change(
    changes: Partial<ContactListItem>,
    act: (locationId: LocationId, contacts: readonly ContactListItem[]) => Promise<boolean>,
  ): Promise<void> {
    // Kept from before the request, so that the rows marked afterwards are the ones that were
    // sent, whatever is selected by then.
    const contacts = this.selection().rows();
    if (await act(this.location().id, contacts)) this.mark(contacts, changes);
  }

  /**
   * Goes by id, because the list may hold new row objects by now. With the ids 1 and 3 and
   * isActive false, rows 1 and 3 are replaced by changed copies, while row 2 stays the same
   * object. Contacts that are no longer loaded are passed over.
   */
  private mark(contacts: readonly ContactListItem[], changes: Partial<ContactListItem>): void {
    const ids = new Set(contacts.map(({ id }) => id));
    this.list().change((rows) => rows.map((row) => (ids.has(row.id) ? { ...row, ...changes } : row)));
  }

  /**
   * Also matches by id, in a set, so that each row needs one lookup however many contacts are
   * dropped.
   */
  private drop(contacts: readonly ContactListItem[]): void {
    const ids = new Set(contacts.map(({ id }) => id));
    this.list().change((rows) => rows.filter(({ id }) => !ids.has(id)));
  }
}
