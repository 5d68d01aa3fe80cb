import type { OnDestroy } from '@angular/core';
import { inject, Service } from '@angular/core';
import { catchError, distinctUntilChanged, EMPTY, filter, from, merge, pairwise, switchMap } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PageVisibilityState, ThrottlingService } from '../../core/platform/throttling-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/**
 * Brings the unread counts of the user's dashboards, and ends a count when its queue comes on the screen. It lives as
 * long as the portal's frame, so that a new frame never starts from old counts.
 */
@Service({ autoProvided: false })
export class UnreadCountsService implements OnDestroy {
  private readonly appBusService = inject(AppBusService);
  private readonly navigationService = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly permissionsApiService = inject(PermissionsApiService);
  private readonly subscriptions = unsubscribeAll();

  /** The dashboard whose queue is on the screen. */
  private shownId?: number;
  /** Texts have come to it that the server still takes for unread. */
  private hasNews = false;

  constructor() {
    const { onPermissions$, onLogout$ } = this.appBusService;
    // What came while the hub was down, nobody has counted here.
    const hubIsBack$ = inject(SignalRService).connectionStatedChanged.pipe(
      distinctUntilChanged(),
      pairwise(),
      filter(([, isConnected]) => isConnected),
    );
    // The user may have read some of the texts in another tab.
    const pageIsBack$ = inject(ThrottlingService).pageStateChange$.pipe(
      filter((state) => state === PageVisibilityState.VISIBLE),
    );
    this.subscriptions['counts'] = merge(onPermissions$, hubIsBack$, pageIsBack$)
      .pipe(switchMap(() => this.load()))
      .subscribe((counts) => this.appBusService.onBudgesLoaded(counts));

    this.subscriptions['messages'] = inject(ServerEventsService).subscribeNewMessageArrived((event) => {
      if (event.messageDirection === 'R' && event.locationId === this.shownId) this.hasNews = true;
    });
    // What is left to tell belongs to the user who has gone.
    this.subscriptions['logout'] = onLogout$.subscribe(() => (this.shownId = undefined));
    this.subscriptions['page'] = this.navigationService.subscribeNavigationEnd(() => this.followQueue());
    this.subscriptions['dashboard'] = this.permissionsService.subscribeLocationChanged(() => this.followQueue());
  }

  ngOnDestroy(): void {
    this.appBusService.onBudgesLoaded({});
  }

  private load() {
    return from(this.permissionsApiService.getUnreadCounts()).pipe(
      catchError((error: unknown) => {
        console.warn('The unread counts stay as they are.', error);
        return EMPTY;
      }),
    );
  }

  private followQueue(): void {
    const queue = this.navigationService.isUserInTheQueue() ? this.permissionsService.currentLocation : undefined;
    if (queue?.id === this.shownId) return;
    if (this.shownId && this.hasNews) this.tellSeen(this.shownId);
    this.shownId = queue?.id;
    this.hasNews = false;
    if (!queue) return;
    queue.arrivedMessagesCount = 0;
    this.tellSeen(queue.id);
  }

  private tellSeen(locationId: number): void {
    this.permissionsApiService.queueSeen(locationId).catch((error: unknown) => {
      console.warn('The server still takes texts for unread.', error);
    });
  }
}
