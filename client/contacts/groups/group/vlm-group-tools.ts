/*
 * Offers buttons to message the group, to import a list into it and to add a contact to it, the
 * last two for managers. The work is done by the services of those features, which are told the
 * group by its id. When a contact has been added, the groups service announces the edit, and
 * screens that follow it can update.
 */
import { Component, computed, inject, input } from '@angular/core';
import { GroupMessagesService } from '../../../composer/group-messages/group-messages-service';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { PermissionsService } from '../../../session/permissions/permissions-service';
import { ContactService } from '../../contact-service';
import { ContactsImportService } from '../../import/contacts-import-service';
import type { ContactGroupDetails } from '../contact-group-details';
import { GroupsService } from '../groups-service';

/** What can be done for a group's members as a whole, above their list. */
@Component({
  selector: 'vlm-group-tools',
  imports: [VlmButton2],
  template: `
    <vlm-button2 class="vlm-outline vlm-icon-on-phone" leftIcon="fas fa-paper-plane" (onClick)="sendGroupMessage()"
      >Message Group</vlm-button2
    >
    @if (isManager()) {
      <vlm-button2 class="vlm-outline vlm-icon-on-phone" leftIcon="fas fa-file-import" (onClick)="importList()"
        >Import List</vlm-button2
      >
      <vlm-button2 class="vlm-icon-on-phone" leftIcon="fas fa-plus" (onClick)="addContact()">Add Contact</vlm-button2>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
    }
  `,
})
export class VlmGroupTools {
  readonly group = input.required<ContactGroupDetails>();

  private readonly contactService = inject(ContactService);
  private readonly contactsImportService = inject(ContactsImportService);
  private readonly groupMessagesService = inject(GroupMessagesService);
  private readonly groupsService = inject(GroupsService);
  private readonly permissionsService = inject(PermissionsService);
  /**
   * Computed, so that the two manager buttons follow the permissions while the group stays open.
   */
  protected readonly isManager = computed(() => this.permissionsService.isManagerOf());

  /**
   * The id is read at the click, so the message goes to the group shown at that time.
   */
  protected sendGroupMessage(): Promise<void> {
    return this.groupMessagesService.composeGroupMessage({ groupId: this.group().id });
  }

  protected async addContact(): Promise<void> {
    const { id } = this.group();
    const { result } = await this.contactService.editContact({ addMode: true, addToGroup: { id } });
    // The id is enough, as neither name nor notes have changed; groupEdited adds the time of the
    // edit. A dialog closed without a result announces nothing.
    if (result) this.groupsService.groupEdited({ id });
  }

  /**
   * Not waited for, as nothing here depends on how the import ends.
   */
  protected importList(): void {
    const { id, name } = this.group();
    void this.contactsImportService.startImport(id, name);
  }
}
