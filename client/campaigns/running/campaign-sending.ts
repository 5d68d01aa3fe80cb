import { LiveAnnouncer } from '@angular/cdk/a11y';
import type { OnInit } from '@angular/core';
import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { NumberPipe } from '../../core/text/pipes/number-pipe';
import { DialogService } from '../../kit/dialogs/dialog-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { DrawnWhenSeen } from '../../kit/lists/drawn-when-seen';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { DashboardDatePipe } from '../../session/time/dashboard-date-pipe';
import { CampaignRecipientRow } from './campaign-recipient-row';
import type { SendingRecipient } from './campaign-sender';
import { CampaignSender } from './campaign-sender';

/** What an Enter belongs to when the focus is on it. */
const controls = 'input, textarea, select, button, a, [contenteditable], [tabindex]:not([tabindex="-1"])';

/** The recipients who are still to be texted: holding Enter texts one after the other, a row's button that one. */
@Component({
  selector: 'vlm-p2p-campaign-sending',
  imports: [CampaignRecipientRow, DashboardDatePipe, DrawnWhenSeen, NumberPipe, VlmContentSpinner, VlmLoadFailed],
  template: `
    <header>
      <h3>Recipients: {{ summary() }}</h3>
      <p>
        Remaining:
        @if (sender.remaining() !== undefined) {
          {{ sender.remaining() | vlmNumber }}
        }
        / {{ total() | vlmNumber }}
      </p>
    </header>
    @if (sender.recipients().length) {
      <p class="hint" [class.sending]="sender.isSending()" role="status">
        <i class="fas fa-paper-plane" aria-hidden="true"></i>
        @if (sender.isSending()) {
          Sending… Let go of Enter to stop.
        } @else if (startsAt(); as time) {
          This campaign can be sent from {{ time | vlmDashboardDate: "M/d/yy 'at' h:mm a" }}.
        } @else {
          <span>Hold <kbd>Enter</kbd> to send one text after the other.</span>
        }
      </p>
      <div class="recipients">
        @for (block of blocks(); track block.id) {
          <ul #drawn="vlmDrawnWhenSeen" vlmDrawnWhenSeen>
            @if (drawn.isSeen()) {
              @for (recipient of block.recipients; track recipient.id) {
                <li #row vlmCampaignRecipient [recipient]="recipient" (send)="send(recipient, row.name())"></li>
              }
            }
          </ul>
        }
      </div>
    } @else if (sender.isDone()) {
      <p class="end"><i class="fas fa-circle-check" aria-hidden="true"></i> There are no more recipients.</p>
    } @else if (!sender.isLoading()) {
      <vlm-load-failed (onRetry)="sender.load()">The next recipients are not here yet.</vlm-load-failed>
    }
    <vlm-content-spinner local [show]="sender.isLoading() && !sender.recipients().length" />
  `,
  styleUrl: './campaign-sending.scss',
  providers: [CampaignSender],
  host: {
    '(document:keyup)': 'sender.stop()',
    // From then on nobody would tell that the key comes up.
    '(document:contextmenu)': 'sender.stop()',
    '(window:blur)': 'sender.stop()',
    '(document:visibilitychange)': 'sender.stop()',
    '(window:focus)': 'refresh()',
  },
})
export class P2pCampaignSendingComponent implements OnInit {
  readonly campaignId = input.required<number>();
  /** Its recipients in a line. */
  readonly summary = input.required<string>();
  readonly total = input.required<number>();
  /** None once the campaign can be sent. */
  readonly startsAt = input<Date>();
  /** The campaign seems to have come to its end. */
  readonly done = output();

  protected readonly sender = inject(CampaignSender);
  /** All rows move up with each text: those of a block out of sight as one, which takes far less time. */
  protected readonly blocks = computed(() => {
    const recipients = this.sender.recipients();
    const ids = new Set(recipients.map(({ block }) => block));
    return [...ids].map((id) => ({ id, recipients: recipients.filter(({ block }) => block === id) }));
  });
  private readonly dialogService = inject(DialogService);
  private readonly liveAnnouncer = inject(LiveAnnouncer);

  constructor() {
    // A listener of the host would have the page looked through at each repeat of the held key.
    fromEvent<KeyboardEvent>(document, 'keydown')
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.sendAtEnter(event));
    // Before the click takes effect, so that a dialog that it opens does not give the focus back later.
    fromEvent<MouseEvent>(document, 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.releaseFocus(event));
    effect(() => {
      if (this.sender.isDone() || this.sender.refusals()) untracked(() => this.done.emit());
    });
  }

  ngOnInit(): void {
    void this.sender.open(this.campaignId());
  }

  /** No event tells that somebody has ended the campaign. */
  refresh(): void {
    void this.sender.load(true);
  }

  protected async send(recipient: SendingRecipient, name: string): Promise<void> {
    await this.sender.send(recipient);
    if (recipient.state() === 'sent') await this.liveAnnouncer.announce(`Sent to ${name}`);
  }

  /** What the mouse has clicked on the page keeps no Enter from the texts. By keyboard a control keeps the focus. */
  private releaseFocus({ detail, target }: MouseEvent): void {
    const isByMouse = detail > 0;
    if (isByMouse && target instanceof Element) target.closest<HTMLElement>('.vlm-page :is(a, button)')?.blur();
  }

  /** Only a new press does something: a held key repeats itself, also one that went down in a dialog or on a control. */
  private sendAtEnter(event: KeyboardEvent): void {
    if (event.key !== 'Enter' || this.dialogService.isAnyDialogOpened()) return;
    const isElsewhere = event.target instanceof Element && event.target.closest(controls) !== null;
    if (isElsewhere && !event.repeat) return;
    event.preventDefault();
    if (!event.repeat) void this.sender.start();
  }
}
