/*
 * Collects the recipients of a group message in the shared request and leads on to the message
 * step once they are counted. Single numbers and groups go through `MessageRecipients`, which
 * changes the request; uploading and editing are handed to other views through the wizard service.
 * Picking a group may fail to count it without stopping the user, because `next` counts what is
 * missing before it lets them on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { ContactGroup } from '../../../business/contacts/contact-group';
import { OptOutNotice } from '../../../composer/group-messages/opt-out-notice';
import { runLater } from '../../../core/lifecycle/run-later';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { PluralPipe } from '../../../core/text/pipes/plural-pipe';
import { VlmButton2 } from '../../../kit/dialogs/buttons/vlm-button2';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { VlmNotificationService } from '../../../kit/dialogs/toasts/vlm-notification-service';
import { VlmDropdown } from '../../../kit/inputs/dropdowns/vlm-dropdown';
import { attempt } from '../../../kit/requests/attempt';
import type { PhoneSelection } from '../../../session/pickers/vlm-phone-selector';
import { VlmPhoneSelector } from '../../../session/pickers/vlm-phone-selector';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';
import { MessageRecipients } from '../message-recipients';
import type { WizardStep } from '../wizard-steps';

/** Asks who gets the message: single numbers, groups, or everybody. */
@Component({
  selector: 'vlm-gm-recipients',
  imports: [
    FormsModule,
    NgTemplateOutlet,
    NumberPipe,
    OptOutNotice,
    PluralPipe,
    VlmButton2,
    VlmDropdown,
    VlmPhoneSelector,
    dialogParts,
  ],
  templateUrl: './recipients-step.html',
  styleUrl: './recipients-step.scss',
})
export class RecipientsStep {
  readonly groupMessage = input.required<GroupMessageRequest>();
  readonly onStep = output<WizardStep>();

  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly messageRecipients = inject(MessageRecipients);
  protected readonly counting = attempt();

  protected readonly phoneNumberHasError = signal(false);
  protected readonly phoneNumberIsDuplicate = signal(false);
  protected readonly selectedGroup = signal<ContactGroup | undefined>(undefined);
  protected readonly isUnderstand = signal(false);
  protected readonly isSubmitted = signal(false);
  /**
   * Tells whether anything was picked, not how many people that makes: a group without members
   * counts here, too.
   */
  protected readonly hasRecipients = computed(() => {
    const { individualRecipients, selectedGroups } = this.groupMessage();
    return individualRecipients().length + selectedGroups().length > 0;
  });

  protected addNumber({ phoneNumber, contact, isError }: PhoneSelection): void {
    // An empty input is neither usable nor an error, so it clears both flags. A faulty number sets
    // only the first. A good number that `add` does not take, returning 0, sets only the second.
    const isUsable = phoneNumber !== '' && !isError;
    // A number without a known contact is added as a bare phone number.
    const isAdded = isUsable && this.messageRecipients.add(this.groupMessage(), [contact ?? { phoneNumber }]) > 0;
    this.phoneNumberHasError.set(phoneNumber !== '' && isError);
    this.phoneNumberIsDuplicate.set(isUsable && !isAdded);
  }

  protected async pickGroup(group: ContactGroup): Promise<void> {
    // Set first and cleared later, because setting and clearing in one go would leave the signal
    // unchanged for the picker.
    this.selectedGroup.set(group);
    // The picker is ready for the next one.
    runLater(() => this.selectedGroup.set(undefined));
    // For ordinary groups a failure stays silent here.
    try {
      await this.messageRecipients.pick(this.groupMessage(), group);
    } catch (error) {
      // Going on counts again, and tells when that fails, too.
      if (group.isAllContacts) {
        this.vlmNotificationService.showFailure('There was an error calculating eligible contacts count', error);
      }
    }
  }

  protected upload(): void {
    this.groupMessageWizardService.notifyWizardState('action:upload-recipients');
  }

  /**
   * Without a group, the single recipients are edited.
   */
  protected edit(group?: ContactGroup): void {
    this.groupMessageWizardService.notifyWizardState('action:edit-contacts', group);
  }

  protected async next(): Promise<void> {
    const request = this.groupMessage();
    // Set before the checks, so that it holds even when one of them stops the way on. A request
    // with a `stopMessage` needs `isUnderstand` as well.
    this.isSubmitted.set(true);
    // What was typed last is meant to get the message, too.
    if (this.phoneNumberHasError() || (request.stopMessage() && !this.isUnderstand())) return;
    // Nobody shall confirm two people and text a whole group.
    const isCounted = await this.counting.run('There was an error counting the recipients.', () =>
      this.messageRecipients.countMissing(request),
    );
    // A count that succeeds but comes to 0 keeps the user here, just as a failed one does.
    if (isCounted && request.totalRecipients()) this.onStep.emit('message');
  }
}
