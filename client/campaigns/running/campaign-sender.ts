import type { WritableSignal } from '@angular/core';
import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignRecipient } from '../campaign-records';

/** So many recipients are asked for at a time, and again when no more than the second number are left. */
const pageSize = 300;
const loadSize = 50;
/** With more requests than these under way, each next one is waited for. */
const maxSendRequests = 20;
/** Milliseconds between two sends, and for which a texted recipient stays in sight. */
const pace = 50;
const farewell = 500;

export interface SendingRecipient extends P2pCampaignRecipient {
  readonly state: WritableSignal<'waiting' | 'sending' | 'sent'>;
}

const pause = (duration: number) => new Promise((resolve) => setTimeout(resolve, duration));

/** Texts the recipients of one campaign, one after the other for as long as its user wants it. */
@Service({ autoProvided: false })
export class CampaignSender {
  private readonly api = inject(P2pCampaignsApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);

  private readonly list = signal<readonly SendingRecipient[]>([]);
  readonly recipients = this.list.asReadonly();
  /** Of the whole campaign; none before it is known. */
  readonly remaining = signal<number | undefined>(undefined);
  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  readonly isSending = signal(false);
  readonly isDone = computed(() => this.remaining() === 0 && !this.list().length);

  private campaignId?: number;
  /** Texted here: a batch that was written before still lists them. */
  private readonly texted = new Set<number>();
  private underWay = 0;
  /** Changes when somebody lets go, so that an old loop never goes on beside a new one. */
  private round = 0;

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

  async load(): Promise<void> {
    const { campaignId } = this;
    if (campaignId === undefined || this.isLoading()) return;
    this.isLoading.set(true);
    this.hasFailed.set(false);
    const textedBefore = this.texted.size;
    try {
      const { recipients, remainingToSent } = await this.api.getCampaignRecipients(campaignId, 0, pageSize);
      const known = new Set(this.list().map(({ id }) => id));
      const added = recipients.filter(({ id }) => !known.has(id) && !this.texted.has(id));
      this.list.update((list) => [...list, ...added.map((each) => ({ ...each, state: signal('waiting' as const) }))]);
      // Those whose turn came while the batch was on its way may still be counted in it.
      this.remaining.set(Math.max(remainingToSent - (this.texted.size - textedBefore), this.waiting().length));
    } catch (error) {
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
      if (next) {
        const isCrowded = this.underWay >= maxSendRequests;
        const sending = this.send(next);
        if (isCrowded) await sending;
        await pause(pace);
      } else if (this.remaining() && !this.hasFailed()) await pause(2 * pace);
      else this.stop();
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
      await this.api.sendMessage(recipient);
    } catch (error) {
      this.stop();
      // First in line for the next try.
      recipient.state.set('waiting');
      const help = `Please try again. If this continues, you can text us about this problem at ${AppConfig.velmoraPhone}.`;
      this.vlmNotificationService.showError2('Error Sending Message', error, help);
      return;
    } finally {
      this.underWay -= 1;
    }
    recipient.state.set('sent');
    this.texted.add(recipient.id);
    this.remaining.update((count) => Math.max((count ?? 1) - 1, 0));
    setTimeout(() => this.dismiss(recipient), farewell);
  }

  private dismiss(recipient: SendingRecipient): void {
    this.list.update((list) => list.filter((each) => each !== recipient));
    const isShort = this.list().length <= loadSize && (this.remaining() ?? 0) > this.waiting().length;
    if (isShort && !this.hasFailed() && this.campaignId !== undefined) void this.load();
  }

  private waiting(): SendingRecipient[] {
    return this.list().filter(({ state }) => state() !== 'sent');
  }
}
