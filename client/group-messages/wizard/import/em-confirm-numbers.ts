/*
 * Copies the imported numbers out of the shared request into rows that the user can thin out, then
 * hands what is left to MessageRecipients. The rows are a private copy, so a removal changes
 * nothing in the request until add() runs. Both ways out pass through leave(), which empties the
 * import and sends the wizard back to composing.
 */
import type { OnInit } from '@angular/core';
import { Component, inject, input, signal } from '@angular/core';
import type { ContactLookup } from '../../../business/contacts/contact-lookup';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { MessageRecipients } from '../message-recipients';
import { RecipientRows } from '../recipients/recipient-rows';

/** Shows the numbers that were found in a list before they join the recipients. */
@Component({
  selector: 'vlm-em-confirm-numbers',
  imports: [NumberPipe, PluralPipe, RecipientRows, dialogParts],
  template: `
    @let count = recipients().length;
    <vlm-dialog3-body>
      <p>
        We found <b>{{ count | vlmNumber }}</b> {{ count | vlmPlural: 'phone number' }}. Remove those that you do not
        want to text. Rows without a valid 10-digit phone number are left out.
      </p>
      <vlm-recipient-rows [(recipients)]="recipients" />
    </vlm-dialog3-body>
    <vlm-dialog3-footer
      [dismissiveText]="null"
      secondaryText="CANCEL"
      primaryText="ADD RECIPIENTS"
      [primaryDisabled]="!count"
      (onSecondarySubmit)="leave()"
      (onSumbit)="add()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }

    p {
      margin-bottom: var(--space-3);
    }
  `,
})
export class EmConfirmNumbers implements OnInit {
  readonly groupMessage = input.required<GroupMessageRequest>();

  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  private readonly messageRecipients = inject(MessageRecipients);
  protected readonly recipients = signal<ContactLookup[]>([]);

  /**
   * A required input has no value yet in the constructor and throws when it is read there, so the
   * copy is made here. It is made once: numbers imported later would not reach the rows.
   */
  ngOnInit(): void {
    this.recipients.set(
      this.groupMessage()
        .importedPhoneNumbers()
        .map((phoneNumber) => ({ phoneNumber })),
    );
  }

  protected add(): void {
    // Numbers that are already among the single recipients are skipped without a notice, since the
    // count that comes back is not used.
    this.messageRecipients.add(this.groupMessage(), this.recipients());
    this.leave();
  }

  protected leave(): void {
    // This happens on cancelling as well, so that a list the user turned down does not stay in the
    // request.
    this.groupMessage().importedPhoneNumbers.set([]);
    this.groupMessageWizardService.notifyWizardState('action:compose');
  }
}
