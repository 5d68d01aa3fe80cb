/*
 * Pairs each dashboard that the user can see with a Help Scout mailbox. The pairs live in one
 * signal that starts with the map from the caller; the rows are derived from it, and a selection
 * replaces it. Saving sends nothing to the server: the map goes back as the answer, and the caller
 * works out what has changed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { VlmDropdown } from '../../kit/inputs/dropdowns/vlm-dropdown';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { UnlinkBadge } from '../pattern/unlink-badge';
import type { HelpScoutMailbox } from './help-scout-dto';

/** The mailbox of each dashboard that has one. */
export type Mailboxes = ReadonlyMap<LocationId, number>;

export interface HelpScoutConversationData {
  mailboxes: readonly HelpScoutMailbox[];
  chosen: Mailboxes;
  unlink?: () => Promise<boolean>;
}

/**
 * The id 0 is falsy, which is how selectLocation tells this entry from a mailbox.
 */
const none = { id: 0, name: '(Don’t Sync)' };

/** Chooses the mailbox that gets the conversations of each dashboard; answers with all, or "unlinked". */
@Component({
  selector: 'vlm-help-scout-conversation-dialog',
  imports: [FormsModule, UnlinkBadge, VlmDropdown, dialogParts],
  templateUrl: './help-scout-conversation-dialog.html',
  styleUrl: './help-scout-conversation-dialog.scss',
})
export class HelpScoutConversationDialogComponent extends DialogBase<
  HelpScoutConversationData,
  Mailboxes | 'unlinked'
> {
  private readonly permissionsService = inject(PermissionsService);
  protected readonly mailboxes = [none, ...this.data.mailboxes];
  protected readonly chosen = signal(this.data.chosen);
  protected readonly isWarning = signal(false);
  /**
   * A dashboard without a pair, or whose mailbox isn't in the list, shows the "(Don’t Sync)"
   * entry. Pairs of dashboards that have no row here stay in the map untouched.
   */
  protected readonly rows = computed(() =>
    (this.permissionsService.permissions?.phoneNumbers ?? []).map(({ id, formattedPhoneNumber, description }) => ({
      id,
      formattedPhoneNumber,
      description,
      mailbox: this.mailboxes.find((mailbox) => mailbox.id === this.chosen().get(id)) ?? none,
    })),
  );

  protected selectLocation(locationId: LocationId, { id }: { id: number }): void {
    // A copy, because the signal notifies only for a new reference, and because data.chosen is
    // what the page later compares the answer with.
    const chosen = new Map(this.chosen());
    if (id) chosen.set(locationId, id);
    else chosen.delete(locationId);
    this.chosen.set(chosen);
  }

  protected submit(): void {
    // With no pair left the dialog stays open and warns. Pairs without a visible row count too.
    if (this.chosen().size) this.answer(this.chosen());
    else this.isWarning.set(true);
  }
}
