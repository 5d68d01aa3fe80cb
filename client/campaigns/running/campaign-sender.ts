import type { WritableSignal } from '@angular/core';
import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { sendingProblem } from '../../composer/sending/message-sender';
import { ApiResponse } from '../../core/api/api-messages';
import { HttpStatusCode } from '../../core/api/http-status-code';
import { inTime } from '../../core/api/in-time';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignRecipient } from '../campaign-records';

/** So many recipients are asked for at a time, and again when no more than the second number are left. */
const pageSize = 300;
const loadSize = 50;
/** So many stand together in the list. */
const blockSize = 25;
/** With more requests than these under way, each next one is waited for. */
const maxSendRequests = 20;
/** Milliseconds between two sends, and for which a texted recipient stays in sight. */
const pace = 50;
const farewell = 500;

export interface SendingRecipient extends P2pCampaignRecipient {
  /** The same for neighbours, also once some of them are gone. */
  readonly block: number;
  readonly state: WritableSignal<'waiting' | 'sending' | 'sent'>;
}

const pause = (duration: number) => new Promise<void>((resolve) => setTimeout(resolve, duration));

/** Texts the recipients of one campaign, one after the other for as long as its user wants it. */
@Service({ autoProvided: false })
export class CampaignSender {
  private readonly api = inject(P2pCampaignsApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly list = signal<readonly SendingRecipient[]>([]);
  readonly recipients = this.list.asReadonly();
  /** How many wait behind the last batch. */
  private readonly unlisted = signal<number | undefined>(undefined);
  /** Of the whole campaign; none before it is known. */
  readonly remaining = computed(() => {
    const unlisted = this.unlisted();
    return unlisted === undefined ? undefined : unlisted + this.list().filter(({ state }) => state() !== 'sent').length;
  });
  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  readonly isSending = signal(false);
  /** How many texts the server has refused, as it does once somebody has ended the campaign. */
  readonly refusals = signal(0);
  readonly isDone = computed(() => this.remaining() === 0 && !this.list().length);

  private campaignId?: number;
  /** Texted here: a batch that was written before still lists them. */
  private readonly texted = new Set<number>();
  private listed = 0;
  private underWay = 0;
  /** Changes when somebody lets go, so that an old loop never goes on beside a new one. */
  private round = 0;
  /**
   * Ends when the next text may go out. What has become of the others shows then too: drawing the page for each of them
   * by itself would take the time in which texts are sent.
   */
  private turn = Promise.resolve();

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.stop();
      this.campaignId = undefined;
    });
  }

  async open(campaignId: number): Promise<void> {
    this.campaignId = campaignId;
    await this.load();
  }

  /** Whoever has not asked for it hears of no failure. */
  async load(isSilent = false): Promise<void> {
    const { campaignId } = this;
    if (campaignId === undefined || this.isLoading()) return;
    this.isLoading.set(true);
    this.hasFailed.set(false);
    try {
      const { recipients, remainingToSent } = await this.api.getCampaignRecipients(campaignId, 0, pageSize);
      // It counts whom it lists, also those who were texted meanwhile.
      this.unlisted.set(Math.max(remainingToSent - recipients.length, 0));
      const known = new Set(this.list().map(({ id }) => id));
      const added = recipients.filter(({ id }) => !known.has(id) && !this.texted.has(id));
      const listed = added.map((each) => ({
        ...each,
        block: Math.floor(this.listed++ / blockSize),
        state: signal('waiting' as const),
      }));
      // Nobody who still waits here is to be texted once the campaign has ended.
      const isOpen = ({ state }: SendingRecipient) => remainingToSent > 0 || state() !== 'waiting';
      this.list.update((list) => [...list, ...listed].filter(isOpen));
    } catch (error) {
      if (this.campaignId === undefined || isSilent) return;
      this.hasFailed.set(true);
      this.vlmNotificationService.showFailure('There was error loading contacts.', error);
    } finally {
      this.isLoading.set(false);
    }
  }

  /** Sends until `stop` is called, a text fails or nobody is left. */
  async start(): Promise<void> {
    if (this.isSending() || !this.list().length) return;
    this.isSending.set(true);
    const round = ++this.round;
    while (round === this.round) {
      const next = this.list().find(({ state }) => state() === 'waiting');
      if (!next && (!this.remaining() || this.hasFailed())) return this.stop();
      this.turn = pause(pace);
      // More may be under way already, left by earlier presses.
      if (next && this.underWay <= maxSendRequests) {
        const sending = this.send(next);
        if (this.underWay > maxSendRequests) await sending;
      }
      await this.turn;
    }
  }

  stop(): void {
    this.round += 1;
    this.isSending.set(false);
  }

  async send(recipient: SendingRecipient): Promise<void> {
    if (recipient.state() !== 'waiting') return;
    recipient.state.set('sending');
    this.underWay += 1;
    try {
      // The server texts nobody twice when it is tried again.
      await inTime(this.api.sendMessage(recipient));
    } catch (error) {
      this.stop();
      // First in line for the next try.
      recipient.state.set('waiting');
      // Only the server's words are for the user.
      const reason = error instanceof ApiResponse ? error : undefined;
      this.vlmNotificationService.showError2('Error Sending Message', reason, sendingProblem);
      if (reason?.status === HttpStatusCode.conflict) {
        this.refusals.update((count) => count + 1);
        void this.load();
      }
      return;
    } finally {
      this.underWay -= 1;
    }
    this.texted.add(recipient.id);
    await this.turn;
    recipient.state.set('sent');
    void this.dismiss(recipient);
  }

  private async dismiss(recipient: SendingRecipient): Promise<void> {
    await pause(farewell);
    await this.turn;
    this.list.update((list) => list.filter((each) => each !== recipient));
    if (this.list().length <= loadSize && this.unlisted()) void this.load();
  }
}
