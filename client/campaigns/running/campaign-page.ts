import {
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { VlmButton2 } from '../../kit/dialogs/buttons/vlm-button2';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { VlmProgressbar } from '../../kit/displays/vlm-progressbar';
import { VlmFoldHeading } from '../../kit/lists/collapse/vlm-fold-heading';
import { attempt } from '../../kit/requests/attempt';
import { VlmLoadFailed } from '../../kit/requests/vlm-load-failed';
import { PublicReportsService } from '../../reports';
import { VlmDashboardChangeNav } from '../../session/navigation/vlm-dashboard-change-nav';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { P2pCampaignsApiService } from '../api/campaigns-api-service';
import type { P2pCampaignDetails } from '../campaign-records';
import { P2pCampaignService } from '../campaign-service';
import { CampaignAnalytics } from '../completed/campaign-analytics';
import { P2pCampaignsHeaderComponent } from '../header/campaigns-header';
import { P2pNotHighVolume } from '../lists/campaign-gate';
import { P2pCampaignMessageComponent } from './campaign-message';
import { P2pCampaignProgressComponent } from './campaign-progress';
import { P2pCampaignSendingComponent } from './campaign-sending';

const halfMinute = 30_000;
const fiveMinutes = 300_000;

/** One campaign: what it says, how far it is, and the texts that are still to be sent. */
@Component({
  selector: 'vlm-p2p-campaign',
  imports: [
    CampaignAnalytics,
    P2pCampaignMessageComponent,
    P2pCampaignProgressComponent,
    P2pCampaignSendingComponent,
    P2pCampaignsHeaderComponent,
    P2pNotHighVolume,
    VlmButton2,
    VlmContentSpinner,
    VlmDashboardChangeNav,
    VlmFoldHeading,
    VlmLoadFailed,
    VlmProgressbar,
  ],
  templateUrl: './campaign-page.html',
  styleUrl: './campaign-page.scss',
})
export class CampaignPage {
  private readonly api = inject(P2pCampaignsApiService);
  private readonly publicReportsService = inject(PublicReportsService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  protected readonly p2pCampaignService = inject(P2pCampaignService);
  private readonly permissionsService = inject(PermissionsService);

  private readonly route = inject(ActivatedRoute);
  private readonly parameters = toSignal(this.route.paramMap);
  protected readonly campaignId = computed(() => Number(this.parameters()?.get('campaignId')));
  protected readonly opening = attempt();
  protected readonly data = signal<P2pCampaignDetails | undefined>(undefined);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly isDetailsOpen = signal(true);
  protected readonly isMessageOpen = signal(true);
  /** Those in the list of completed ones can have been ended before everybody had their turn. */
  protected readonly isCompleted = computed(
    () => this.data()?.isCompleted || Boolean(this.route.snapshot.data['isCompleted']),
  );
  /** Before then the server sends none of its texts. */
  protected readonly startsAt = computed(() => {
    const time = this.data()?.scheduledFor;
    return time && time.getTime() > Date.now() ? time : undefined;
  });
  /** Nothing else is left to be looked at once all is sent. */
  protected readonly isProgressOpen = linkedSignal(() => this.isCompleted());
  protected readonly isAnalyticsOpen = linkedSignal(() => this.isCompleted());
  private readonly dashboardChange = viewChild.required(VlmDashboardChangeNav);
  private readonly sending = viewChild(P2pCampaignSendingComponent);
  private timer?: ReturnType<typeof setTimeout>;
  private pollingInterval = halfMinute;
  /** Counts the requests: only the answer to the last one is wanted. */
  private question = 0;

  constructor() {
    effect(() => {
      this.campaignId();
      untracked(() => {
        this.data.set(undefined);
        void this.load();
      });
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
      this.question += 1;
    });
  }

  protected async load(isSilent = false): Promise<void> {
    clearTimeout(this.timer);
    const question = ++this.question;
    const isWanted = () => question === this.question;
    const before = this.data();
    if (!isSilent) this.isLoading.set(true);
    this.hasFailed.set(false);
    try {
      const data = await this.api.getCampaignDetails(this.campaignId());
      if (!isWanted()) return;
      const { locationId } = data;
      if (locationId && locationId !== this.permissionsService.currentLocationId) {
        await this.dashboardChange().showDashboard(locationId);
        if (!isWanted()) return;
      }
      this.data.set(data);
      this.sending()?.refresh();
      // Much happens while a campaign is set up, and once its last texts are on their way.
      const isCalm = data.isInitialized && data.isCompleted === before?.isCompleted;
      this.pollingInterval = isCalm ? fiveMinutes : halfMinute;
    } catch (error) {
      if (!isWanted()) return;
      this.hasFailed.set(true);
      this.vlmNotificationService.showFailure('There was error loading campaign details.', error);
    }
    this.isLoading.set(false);
    const untilStart = (this.data()?.scheduledFor?.getTime() ?? 0) - Date.now();
    const startsSoon = untilStart > 0 && untilStart < this.pollingInterval;
    const interval = startsSoon ? untilStart : this.pollingInterval;
    if (this.data()) this.timer = setTimeout(() => void this.load(true), interval);
  }

  protected async openReport(): Promise<void> {
    await this.opening.run('There was error loading create invoice report.', () =>
      this.publicReportsService.getCampaignReport(this.campaignId()),
    );
  }
}
