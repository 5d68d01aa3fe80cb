/*
 * Shows whose conversation is open and lets the user resolve it or download its messages. The
 * contact is the one held by the conversation's shared service, so a change made here appears
 * wherever that service is read, and changes from elsewhere appear here. Resolving shows its
 * result before the server has confirmed it and takes it back on failure. Both actions report
 * errors as a notification instead of throwing them to the template.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { format } from 'date-fns';
import { MessagingApiService } from '../../business/messages/messaging-api-service';
import { TelPipe } from '../../core/text/pipes/tel-pipe';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmTagChips } from '../../kit/displays/vlm-tag-chips';
import { VlmSwitcher3 } from '../../kit/inputs/switches/vlm-switcher3';
import { VlmContactFace } from '../../kit/media/vlm-contact-face';
import { VlmPopperTooltip } from '../../kit/popups/vlm-popper-tooltip';
import { PublicReportsService } from '../../reports';
import { ConversationService } from './conversation-service';

/** Whose conversation it is, and what can be done with it as a whole. */
@Component({
  selector: 'vlm-thread-header',
  imports: [FormsModule, TelPipe, VlmContactFace, VlmPopperTooltip, VlmSwitcher3, VlmTagChips],
  templateUrl: './thread-header.html',
  styleUrl: './thread-header.scss',
})
export class ThreadHeaderComponent {
  readonly contactId = input.required<string>();
  /** Stands in the contact's place until the conversation has loaded. */
  readonly contactName = input<string>();
  readonly combinedMode = input(false);
  readonly onQueue = output();
  /** The user wants to see or change the contact. */
  readonly onEdit = output();

  private readonly conversationService = inject(ConversationService);
  private readonly messagingApiService = inject(MessagingApiService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  protected readonly contact = this.conversationService.customerDetails;
  protected readonly isDownloading = signal(false);
  /** None where it is not known who has resolved the conversation. */
  protected readonly resolver = computed(() => {
    // The empty object stands in before the conversation has loaded; isResolved is then undefined
    // and no text results.
    const { isResolved, lastResolvedByUserId, lastResolvedByUserName, lastResolvedUtc } = this.contact() ?? {};
    if (!isResolved || !lastResolvedByUserId) return undefined;
    // Without a time the text ends after the name, as in "Resolved by Dana Okafor".
    const time = lastResolvedUtc ? ` on ${format(lastResolvedUtc, "MMM d, y 'at' h:mm a")}` : '';
    return `Resolved by ${lastResolvedByUserName}${time}`;
  });

  async toggleContactResolved(isResolved: boolean): Promise<void> {
    // Dashboard and contact are read before the waiting starts, so the request names the ones the
    // user acted on. Until both are known nothing is changed or sent.
    const locationId = this.conversationService.locationId();
    const contact = this.contact();
    if (!contact || locationId === undefined) return;
    // The switch follows the user at once, without waiting for the answer.
    this.conversationService.changeContact({ isResolved });
    try {
      await this.messagingApiService.toggleContactResolved(locationId, contact.id, isResolved);
    } catch (error) {
      // Puts back the opposite of what was asked for: a failed change to true ends as false. Other
      // details that changed meanwhile are left alone, as just this one field is passed.
      this.conversationService.changeContact({ isResolved: !isResolved });
      this.vlmNotificationService.showError2('The conversation could not be changed', error);
    }
  }

  async downloadThread(): Promise<void> {
    const { customerId } = this.conversationService;
    if (customerId === undefined) return;
    // Set after the check above, so it is not raised when there is no customer to download for.
    this.isDownloading.set(true);
    try {
      await this.publicReportsService.downloadThreadMessagesReport(undefined, undefined, customerId);
    } catch (error) {
      this.vlmNotificationService.showError2('The conversation could not be downloaded', error);
    } finally {
      // Runs after success and failure alike; otherwise a failed download would leave the header
      // showing one under way.
      this.isDownloading.set(false);
    }
  }
}
