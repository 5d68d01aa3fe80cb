/*
 * Holds the editable details of a contact and the sections for custom fields, tags, groups and
 * notes. Edits do not go to the server from here: they replace the contact in the two-way bound
 * model, and the parent decides about saving. Deleting and closing are likewise only announced
 * through outputs. Writing a message is the exception, as it may switch the current dashboard
 * first and then opens the composer.
 */
import { Component, computed, inject, input, model, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactDetail } from '../../business/contacts/contact-detail';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmDropdownExpander } from '../../kit/inputs/expanders/vlm-dropdown-expander';
import { VlmHeaderSlot } from '../../kit/inputs/expanders/vlm-header-slot';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmMdAreaInput } from '../../kit/inputs/text/vlm-md-area-input';
import { VlmMdInput } from '../../kit/inputs/text/vlm-md-input';
import { VlmItemsSlot } from '../../kit/popups/vlm-items-slot';
import { MessagingService } from '../../messaging';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { VlmContactEditCustomFields } from './vlm-contact-edit-custom-fields';
import { VlmContactEditGroups } from './vlm-contact-edit-groups';
import { VlmContactEditTags } from './vlm-contact-edit-tags';

const notesMaxLength = 2000;

/** All that can be changed of a contact, and the ways from there to its conversation. */
@Component({
  selector: 'vlm-contact-edit-details',
  imports: [
    FormsModule,
    NumberPipe,
    VlmButton2,
    VlmContactEditCustomFields,
    VlmContactEditGroups,
    VlmContactEditTags,
    VlmDropdownExpander,
    VlmHeaderSlot,
    VlmItemsSlot,
    VlmMdAreaInput,
    VlmMdInput,
    VlmSwitcher3,
  ],
  templateUrl: './vlm-contact-edit-details.html',
  styleUrl: './vlm-contact-edit-details.scss',
})
export class VlmContactEditDetails {
  readonly contact = model.required<ContactDetail>();
  readonly locationId = input.required<LocationId>();
  /** The form stands beside the contact's conversation. */
  readonly slideMode = input(false);
  readonly onDelete = output();
  /** The conversation is to take the place of the form. */
  readonly onClose = output();

  private readonly messagingService = inject(MessagingService);
  private readonly permissionsService = inject(PermissionsService);

  protected readonly isCustomFields = signal(false);
  protected readonly isTagsExpanded = signal(false);
  protected readonly isGroupsExpanded = signal(false);
  protected readonly isNotesExpanded = signal(false);
  protected readonly isExpandAll = signal(false);
  protected readonly notesMaxLength = notesMaxLength;
  /**
   * Without notes all 2000 characters remain; notes of 150 characters leave 1850.
   */
  protected readonly charsRemaining = computed(() => notesMaxLength - (this.contact().notes?.length ?? 0));

  /**
   * Goes through update and with, so the model gets a new contact and the properties not named in
   * the changes are kept.
   */
  protected change(changes: Partial<ContactDetail>): void {
    this.contact.update((contact) => contact.with(changes));
  }

  /**
   * Follows its own flag and not the state of the sections. If one section was opened by hand, the
   * first press still opens all four and the next one closes them.
   */
  protected expandAll(): void {
    this.isExpandAll.update((isExpanded) => !isExpanded);
    for (const section of [this.isCustomFields, this.isTagsExpanded, this.isGroupsExpanded, this.isNotesExpanded]) {
      // The flag has been flipped already, so this reads the new state, the same for each section.
      section.set(this.isExpandAll());
    }
  }

  /**
   * Only asks the parent to make room for the conversation; nothing is navigated here.
   */
  protected goToThread(): void {
    this.onClose.emit();
  }

  protected async sendMessage(): Promise<void> {
    // Read before the wait below, so the message is addressed to the contact shown at the click
    // even if another takes its place meanwhile.
    const { id, phoneNumber } = this.contact();
    // A message goes out from the current dashboard, and that may have changed under the form.
    const isHere = this.permissionsService.currentLocationId === this.locationId();
    // The switch has to finish before the message is composed. If it is refused, nothing is
    // composed; if the dashboard is current already, no switch is requested.
    if (!isHere && !(await this.permissionsService.setCurrentLocationId(this.locationId()))) return;
    await this.messagingService.composeMessage({ contactId: id, phoneNumber });
  }
}
