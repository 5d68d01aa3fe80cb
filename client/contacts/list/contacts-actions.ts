import { Component, inject, input } from '@angular/core';
import { ContactListItem } from '../../business/contacts/contact-list-item';
import type { ContactGroup } from '../../business/contacts/contact-group';
import type { ContactTag } from '../../business/contacts/contact-tag';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { escapeMarkup } from '../../kit/dialogs/escape-markup';
import { StandardDialogService } from '../../kit/dialogs/standard/standard-dialog-service';
import type { PagedList } from '../../kit/lists/paged-list';
import type { RowSelection } from '../../kit/lists/row-selection';
import { VlmButtonMenuPanel } from '../../kit/popups/vlm-button-menu-panel';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import type { Location } from '../../session/permissions/permissions';
import { ContactService } from '../contact-service';
import { ContactGroupDetails } from '../groups/contact-group-details';
import { ContactsService } from './contacts-service';

type Act = (locationId: number, contacts: readonly ContactListItem[]) => Promise<boolean>;

/** What can be done to the selected contacts of a list. */
@Component({
  selector: 'vlm-contacts-actions',
  imports: [VlmButton2, VlmButtonMenuPanel, VlmItemsSlot],
  templateUrl: './contacts-actions.html',
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ContactsActions {
  readonly location = input.required<Location>();
  readonly list = input.required<PagedList<ContactListItem>>();
  readonly selection = input.required<RowSelection<ContactListItem>>();
  /** The group whose members are listed. */
  readonly group = input<ContactGroupDetails>();
  /** All groups and tags of the dashboard. */
  readonly groups = input<readonly ContactGroup[]>([]);
  readonly tags = input<readonly ContactTag[]>([]);

  private readonly contactService = inject(ContactService);
  private readonly contactsService = inject(ContactsService);
  private readonly standardDialogService = inject(StandardDialogService);

  protected archive(): Promise<void> {
    return this.mark({ isActive: false }, (id, contacts) => this.contactsService.archiveContacts(id, contacts));
  }

  protected unarchive(): Promise<void> {
    return this.mark({ isActive: true }, (id, contacts) => this.contactsService.unarchiveContacts(id, contacts));
  }

  protected suppress(): Promise<void> {
    return this.mark({ isSuppressed: true }, (id, contacts) => this.contactsService.supressContacts(id, contacts));
  }

  protected unsuppress(): Promise<void> {
    return this.mark({ isSuppressed: false }, (id, contacts) => this.contactsService.unsupressContacts(id, contacts));
  }

  protected async deleteContacts(): Promise<void> {
    const contacts = this.selection().rows();
    if (await this.contactsService.deleteContacts(this.location(), contacts)) this.drop(contacts);
  }

  protected async addGroups(): Promise<void> {
    await this.choose(this.contactService.showContactGroupsSelectorDialog(this.groups(), []), (id, contacts, groups) =>
      this.contactsService.addGroupsToContactsMass(id, contacts, groups),
    );
  }

  protected async addTags(): Promise<void> {
    await this.choose(this.contactService.showContactTagsSelectorDialog(this.tags(), []), (id, contacts, tags) =>
      this.contactsService.addTagsToContacts(id, contacts, tags),
    );
  }

  protected async removeTags(): Promise<void> {
    const chosen = this.contactService.showContactTagsSelectorDialog(this.tags(), [], 'Remove contact tags');
    await this.choose(chosen, (id, contacts, tags) => this.contactsService.removeTagsFromContacts(id, contacts, tags));
  }

  protected async removeGroups(): Promise<void> {
    const group = this.group();
    if (group) {
      await this.removeFromGroup(group);
      return;
    }
    const chosen = this.contactService.showContactGroupsSelectorDialog(this.groups(), [], 'Remove from groups');
    await this.choose(chosen, (id, contacts, groups) =>
      this.contactsService.removeGroupsFromContacts(id, contacts, groups),
    );
  }

  private async removeFromGroup(group: ContactGroupDetails): Promise<void> {
    const contacts = this.selection().rows();
    const { id } = this.location();
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Remove From Group',
      preText: 'Are you sure you would like to remove these contacts from the Group?',
      boldText: escapeMarkup(group.name),
      destructiveText: 'Remove From Group',
    });
    if (!isConfirmed) return;
    const groups = [ContactGroupDetails.mapToContactGroup(group)];
    if (await this.contactsService.removeGroupsFromContacts(id, contacts, groups)) this.drop(contacts);
  }

  /** Does something with what a picker has given; the contacts are those that were selected when it opened. */
  private async choose<T>(
    picked: Promise<T[] | undefined>,
    act: (locationId: number, contacts: readonly ContactListItem[], chosen: T[]) => Promise<boolean>,
  ): Promise<void> {
    const contacts = this.selection().rows();
    const { id } = this.location();
    const chosen = await picked;
    if (chosen?.length) await act(id, contacts, chosen);
  }

  /** Shows in the rows what an action has made of their contacts. */
  private async mark(changes: Partial<ContactListItem>, act: Act): Promise<void> {
    const contacts = this.selection().rows();
    if (!(await act(this.location().id, contacts))) return;
    const ids = new Set(contacts.map(({ id }) => id));
    const marked = (row: ContactListItem) =>
      ids.has(row.id) ? Object.assign(new ContactListItem(), row, changes) : row;
    this.list().change((rows) => rows.map(marked));
  }

  private drop(contacts: readonly ContactListItem[]): void {
    const ids = new Set(contacts.map(({ id }) => id));
    this.list().change((rows) => rows.filter(({ id }) => !ids.has(id)));
  }
}
