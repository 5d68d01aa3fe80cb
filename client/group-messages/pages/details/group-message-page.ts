/*
 * Loads one message by the id in the route and derives what the template shows from that single
 * record: the figures, the link counts and whether cancelling is on offer. The record is fetched
 * again at the polling interval, and the computed values follow it without further calls. A
 * confirmed cancel goes to the server first and is then written into the loaded record, so the
 * page shows it before the next poll. Since the route id can change while a request or dialog is
 * open, the cancel path compares ids before it writes.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { VlmComposeGroupMessageDialog } from '../../../composer/group-messages/group-message-dialog-directives';
import { MessageWithFields } from '../../../composer/messages/message-with-fields';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { NumberPipe } from '../../../core/text/pipes/number-pipe';
import { VlmContentSpinner } from '../../../kit/dialogs/spinners/vlm-content-spinner';
import { StandardDialogService } from '../../../kit/dialogs/standard/standard-dialog-service';
import { VlmLinkTracking } from '../../../kit/displays/vlm-link-tracking';
import { VlmProgressbar } from '../../../kit/displays/vlm-progressbar';
import { VlmButtonMenuPanel } from '../../../kit/popups/vlm-button-menu-panel';
import { VlmItemCancel } from '../../../kit/popups/vlm-item-cancel';
import { VlmItemsSlot } from '../../../kit/popups/vlm-items-slot';
import { attempt } from '../../../kit/requests/attempt';
import { loadedRecord } from '../../../kit/requests/loaded-record';
import { poll } from '../../../kit/requests/poll';
import { VlmLoadFailed } from '../../../kit/requests/vlm-load-failed';
import { VlmDashboardChangeNav } from '../../../session/navigation/vlm-dashboard-change-nav';
import { GroupMessagesApiService } from '../../api/group-messages-api-service';
import { EnhancedMessagesHeaderComponent } from '../../header/enhanced-messages-header';
import { pollingIntervalTime } from './polling-interval';
import { DetailsSection } from './details-section';
import { GroupMessageExcluded } from './group-message-excluded';
import type { Figure } from './group-message-figures';
import { GroupMessageFigures } from './group-message-figures';
import { GroupMessageRecipients } from './group-message-recipients';

/** One sent group message: how far it has come, and what its recipients did with it. */
@Component({
  selector: 'vlm-group-message-page',
  imports: [
    DetailsSection,
    EnhancedMessagesHeaderComponent,
    GroupMessageExcluded,
    GroupMessageFigures,
    GroupMessageRecipients,
    LocalDatePipe,
    MessageWithFields,
    NumberPipe,
    VlmButtonMenuPanel,
    VlmComposeGroupMessageDialog,
    VlmContentSpinner,
    VlmDashboardChangeNav,
    VlmItemCancel,
    VlmItemsSlot,
    VlmLinkTracking,
    VlmLoadFailed,
    VlmProgressbar,
  ],
  templateUrl: './group-message-page.html',
  styleUrl: './group-message-page.scss',
})
export class GroupMessagePageComponent {
  private readonly groupMessagesApiService = inject(GroupMessagesApiService);
  private readonly standardDialogService = inject(StandardDialogService);
  /**
   * The params of an activated route emit as soon as they are subscribed to, which requireSync
   * relies on: it would throw otherwise. In return the signal has no undefined state, and
   * groupMessageId can index it directly.
   */
  private readonly params = toSignal(inject(ActivatedRoute).params, { requireSync: true });

  /**
   * These five flags are independent of one another and begin as true. They live in the component
   * and not in the loaded record, so a poll does not touch them.
   */
  protected readonly isProgressCollapsed = signal(true);
  protected readonly isAnalyticsCollapsed = signal(true);
  protected readonly isLinkTrackingCollapsed = signal(true);
  protected readonly isRecipientsCollapsed = signal(true);
  protected readonly isExcludedRecipientsCollapsed = signal(true);

  /**
   * Route params are strings, so '42' becomes 42 here. Being computed, the id follows a change of
   * the route while the component stays in place.
   */
  protected readonly groupMessageId = computed(() => Number(this.params()['id']));
  /**
   * The id from owner is handed to load as its argument. Everything derived below reads this
   * record's value, so it is the one place where the page's data enters.
   */
  protected readonly loading = loadedRecord({
    owner: this.groupMessageId,
    load: (id) => this.groupMessagesApiService.getGroupMessageDetails(id),
    failure: 'There was error loading group message details.',
  });
  protected readonly groupMessage = this.loading.value;
  protected readonly cancelling = attempt();
  /**
   * False until a record is there, then true only while the message is neither cancelled nor
   * completed. The copy written after a successful cancel sets isCancelled, which turns this false
   * at once.
   */
  protected readonly canCancel = computed(() => {
    const message = this.groupMessage();
    return !!message && !message.isCancelled && !message.completedDate;
  });

  /**
   * Empty until the record is loaded. The first three figures carry a share beside their count;
   * 'Not delivered' has a count alone.
   */
  protected readonly progress = computed<Figure[]>(() => {
    const message = this.groupMessage();
    if (!message) return [];
    return [
      { name: 'Processed', value: message.totalProcessed, share: message.processedPercentage },
      { name: 'Sent', value: message.messagesSent, share: message.sentPercentage },
      { name: 'Delivered', value: message.messagesDelivered, share: message.deliveredPercentage },
      { name: 'Not delivered', value: message.messagesErrored },
    ];
  });
  /**
   * Replaces each link's list of clicks by its length, so a link with three clicks reaches the
   * template with clicks equal to 3. A record without click data, or none loaded yet, gives an
   * empty list.
   */
  protected readonly links = computed(() =>
    (this.groupMessage()?.messageClickThrough?.urls ?? []).map((link) => ({ ...link, clicks: link.clicks.length })),
  );
  /**
   * Counts about the message as a whole. Only 'Responses' has a share, taken from
   * conversionPercentage.
   */
  protected readonly analytics = computed<Figure[]>(() => {
    const message = this.groupMessage();
    if (!message) return [];
    return [
      { name: 'Recipients', value: message.totalRecipients },
      { name: 'Responses', value: message.totalResponsesReceived, share: message.conversionPercentage },
      { name: 'Link clicks', value: message.totalLinkClicks },
      { name: 'Opt-outs', value: message.totalOptsOut },
      { name: 'Excluded contacts', value: message.contactsExcluded },
    ];
  });

  constructor() {
    // The interval is 120,000 ms, so an open page asks again every two minutes for numbers that
    // change while the message goes out.
    poll(pollingIntervalTime, this.loading);
  }

  protected async doCancelGroupMessage(): Promise<void> {
    // Taken before the first wait, so that the request cancels the message the user was looking at
    // when the dialog opened, even if the route has moved on by the time it is answered.
    const id = this.groupMessageId();
    const isConfirmed = await this.standardDialogService.showDestructiveDialog({
      header: 'Cancel Group Message?',
      preText: 'Whoever has not been texted yet will not get this message.',
      cancelText: 'Keep sending',
      destructiveText: 'Cancel Message',
    });
    // Declining ends here, before any request is made.
    if (!isConfirmed) return;
    const isCancelled = await this.cancelling.run('There was error cancel group messages.', () =>
      this.groupMessagesApiService.cancelGroupMessage(id),
    );
    // Read after the request and not before it: a poll may have brought newer counts meanwhile,
    // and the copy below should be built on those.
    const message = this.groupMessage();
    // The record is left alone if the cancel did not succeed, if nothing is loaded, or if the page
    // now shows another message. Without the last check, message 8 could be marked as cancelled
    // after message 7 was.
    if (!isCancelled || !message || id !== this.groupMessageId()) return;
    // Spreads the record into a new object instead of changing it in place, so the signals that
    // read it see a different value. The date is the browser's own until the next load replaces
    // it.
    this.loading.keep(id, { ...message, isCancelled: true, calcellationDate: new Date() });
  }
}
