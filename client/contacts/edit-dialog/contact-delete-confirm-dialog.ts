/*
 * Asks for confirmation before a contact is deleted and answers true when the destructive button
 * is pressed; the deletion itself is left to the caller. With no messages the paragraph about the
 * conversation is left out, one gives "message", and two or more give "messages".
 */
import { Component } from '@angular/core';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogBase } from '../../kit/dialogs/dialog-base';
import { dialogParts } from '../../kit/dialogs/frame/dialog-parts';

export interface ContactDeleteConfirmData {
  /**
   * Shown through Angular's interpolation, so characters such as < appear as plain text and the
   * caller must not escape them first.
   */
  contactName: string;
  dashboardName: string;
  /** Texts to and from the contact, which go as well. */
  messagesNumber: number;
}

@Component({
  selector: 'vlm-contact-delete-confirm-dialog',
  imports: [NumberPipe, dialogParts],
  template: `
    <vlm-dialog3-header header="Delete Contact?" />
    <vlm-dialog3-body>
      <p>
        This will permanently delete <b>{{ data.contactName }}</b> and all associated data from the dashboard
        <b>{{ data.dashboardName }}</b>.
      </p>
      @if (data.messagesNumber) {
        <p>
          The conversation of <b>{{ data.messagesNumber | vlmNumber }}</b>
          {{ data.messagesNumber === 1 ? 'message' : 'messages' }} will be deleted, too.
        </p>
      }
    </vlm-dialog3-body>
    <vlm-dialog3-destructive-footer destructiveText="Delete Contact" (onSumbit)="answer(true)" />
  `,
  styles: `
    p {
      overflow-wrap: anywhere;
    }

    p + p {
      margin-top: var(--space-2);
    }
  `,
})
export class ContactDeleteConfirmDialogComponent extends DialogBase<ContactDeleteConfirmData, true> {}
