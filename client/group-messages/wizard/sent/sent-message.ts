/*
 * Shows how a group message ended, in one of two wordings. A scheduled time in the request picks
 * the calendar wording, with a way to the scheduled messages; without one the screen reads the
 * sent time instead. Neither button closes the dialog itself: both send 'action:close-sent'
 * through the wizard service, and WizardBase answers the dialog with true when it hears it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { NavigationService } from '../../../core/navigation/navigation-service';
import { LocalDatePipe } from '../../../core/text/pipes/local-date-pipe';
import { LocalTimePipe } from '../../../core/text/pipes/local-time-pipe';
import { dialogParts } from '../../../kit/dialogs/frame/dialog-parts';
import { DashboardLocalDatePipe } from '../../../session/time/dashboard-local-date-pipe';
import { DashboardLocalTimePipe } from '../../../session/time/dashboard-local-time-pipe';
import type { GroupMessageRequest } from '../group-message-request';
import { GroupMessageWizardService } from '../group-message-wizard-service';

/** Tells that the server has the message. */
@Component({
  selector: 'vlm-gm-sent-message',
  imports: [DashboardLocalDatePipe, DashboardLocalTimePipe, LocalDatePipe, LocalTimePipe, dialogParts],
  template: `
    <vlm-dialog3-body role="status">
      @if (groupMessage().scheduledTime(); as time) {
        <i class="fas fa-calendar-check" aria-hidden="true"></i>
        <h3>Hooray, your {{ kind().title }} Message has been scheduled!</h3>
        <p>
          Your {{ kind().word }} message will be sent<br />
          {{ time | vlmDashboardLocalDate }} at {{ time | vlmDashboardLocalTime }}
        </p>
        <button type="button" class="vlm-link" (click)="viewScheduled()">
          View scheduled messages (&amp; cancel if needed)
        </button>
      } @else {
        <i class="fas fa-paper-plane" aria-hidden="true"></i>
        <h3>Hooray, your {{ kind().title }} Message has been sent!</h3>
        <p>
          Your {{ kind().word }} message was sent<br />
          {{ groupMessage().sentDateTime() | vlmLocalDate }} at {{ groupMessage().sentDateTime() | vlmLocalTime }}
        </p>
        @if (startMode() === 'contacts') {
          <p>Group Messages in the menu shows who received it and who replied.</p>
        } @else {
          <p>The list of group messages shows who received it and who replied.</p>
        }
      }
    </vlm-dialog3-body>
    <vlm-dialog3-footer [dismissiveText]="null" primaryText="Close window" (onSumbit)="close()" />
  `,
  styles: `
    :host {
      display: contents;
    }

    vlm-dialog3-body {
      text-align: center;
    }

    i {
      margin-block: var(--space-5) var(--space-4);
      color: var(--color-teal-05);
      font-size: var(--space-7);
    }

    h3 {
      font-size: var(--text-lg);
    }

    p {
      margin-block: var(--space-3);
      color: var(--text-muted);
    }
  `,
})
export class SentMessage {
  readonly groupMessage = input.required<GroupMessageRequest>();
  /**
   * Either 'contacts' or undefined. It changes only the hint below a message that was sent; a
   * scheduled one shows no such hint.
   */
  readonly startMode = input<'contacts'>();

  private readonly groupMessageWizardService = inject(GroupMessageWizardService);
  private readonly navigationService = inject(NavigationService);
  /**
   * The title goes into the heading and the word into the sentence below it, so a merge request
   * reads "your Custom Message has been sent" and then "Your custom message was sent".
   */
  protected readonly kind = computed(() =>
    this.groupMessage().isMerge ? { title: 'Custom', word: 'custom' } : { title: 'Group', word: 'group' },
  );

  protected close(): void {
    // Reaches the one wizard around this screen, since wizardProviders gives each wizard its own
    // service.
    this.groupMessageWizardService.notifyWizardState('action:close-sent');
  }

  protected viewScheduled(): void {
    // Ends the wizard before the page changes, with the same answer as the other button, so its
    // opener learns of the message on this way too.
    this.close();
    this.navigationService.navigateToScheduledGroupMessages();
  }
}
