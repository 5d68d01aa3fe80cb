import { inject, Service, signal } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { VlmNotificationService } from '../../kit/dialogs/toasts/vlm-notification-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';

/** Counts the reviews of the current dashboard that nobody has read. */
@Service({ autoProvided: false })
export class UnreadReviewsService {
  private readonly permissionsApiService = inject(PermissionsApiService);
  private readonly vlmNotificationService = inject(VlmNotificationService);
  private readonly subscriptions = unsubscribeAll();
  readonly count = signal(0);
  private locationId?: LocationId;
  /** The latest request, while it runs. */
  private request?: Promise<number>;

  constructor() {
    const serverEventsService = inject(ServerEventsService);
    this.subscriptions['read'] = serverEventsService.subscribeOnReviewReadEvent(
      ({ locationId, unreadReviewsCount }) => {
        if (!locationId || locationId === this.locationId) this.apply(unreadReviewsCount);
      },
    );
    this.subscriptions['new'] = serverEventsService.subscribeOnNewReviewEvent(({ locationId }) => {
      if (!locationId || locationId === this.locationId) this.apply((this.count() || 0) + 1);
    });
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => void this.load());
  }

  /** The dashboard has changed: its reviews are not the other one's. */
  changeLocation(locationId: LocationId): void {
    if (locationId !== this.locationId) this.count.set(0);
    this.locationId = locationId;
    this.request = undefined;
  }

  async load(): Promise<void> {
    if (!this.locationId) return;
    const request = this.permissionsApiService.getUnreadReviewsCount(this.locationId);
    this.request = request;
    try {
      const count = await request;
      if (request === this.request) this.count.set(count);
    } catch (error) {
      if (request === this.request) {
        this.vlmNotificationService.showFailure('There was error get unread reviews count.', error);
      }
    } finally {
      if (request === this.request) this.request = undefined;
    }
  }

  private apply(count: number): void {
    this.count.set(count);
    // An answer under way may be older than the event.
    if (this.request) void this.load();
  }
}
