import { Component, inject } from '@angular/core';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** What can be done in place of deleting contacts that have messages; answers true to archive them. */
@Component({
  selector: 'vlm-contacts-delete-history-dialog',
  imports: [VlmButton2, dialogParts],
  template: `
    <vlm-dialog3-header header="Cannot be deleted" />
    <vlm-dialog3-body>
      @if (isAdministrator) {
        <p>Contacts with message history cannot be mass deleted. Please try one of the following options:</p>
        <section>
          <h3>Option 1 – Delete Individually</h3>
          <p>Select Delete Contact within the contact’s details to delete a contact with message history.</p>
          <vlm-button2 class="vlm-outline" (onClick)="answer()">Go Back</vlm-button2>
        </section>
      } @else {
        <p>Contacts with message history cannot be deleted. Please try one of the following options:</p>
      }
      <section>
        <h3>Option {{ isAdministrator ? 2 : 1 }} – Archive</h3>
        <p>
          Archive selected contacts. This removes them from the message queue and any reports or groups they were in.
        </p>
        <vlm-button2 (onClick)="answer(true)">Archive Contacts</vlm-button2>
      </section>
      @if (!isAdministrator) {
        <section>
          <h3>Option 2 – Filter</h3>
          <p>Use Filter My List to view only contacts without message history, then try again.</p>
          <vlm-button2 class="vlm-outline" (onClick)="answer()">Go Back</vlm-button2>
        </section>
      }
    </vlm-dialog3-body>
  `,
  styles: `
    section {
      margin-top: var(--space-4);
      padding-top: var(--space-4);
      border-top: 1px solid var(--line);
    }

    section p {
      margin-block: var(--space-1) var(--space-3);
      color: var(--text-muted);
    }
  `,
})
export class ContactsDeleteHistoryDialogComponent extends DialogBase<undefined, true> {
  /** Only an administrator may delete a contact together with its messages. */
  protected readonly isAdministrator = inject(PermissionsService).isAdministrator;
}
