import type { OnDestroy } from '@angular/core';
import { inject, Service } from '@angular/core';
import { catchError, defer, EMPTY, filter, map, merge, repeat, switchMap, timer } from 'rxjs';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PageVisibilityState, ThrottlingService } from '../../core/platform/throttling-service';
import { AppBusService } from '../../session/bus/app-bus-service';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Counts that were overtaken by texts are asked for again after this time. */
const recountDelay = 2000;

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
  private shownId?: LocationId;
  /** Texts have come to it that the server still takes for unread. */
  private hasNews = false;
  /** Dashboards to which texts have come since the server was asked: its answer may know of them or not. */
  private readonly overtaken = new Set<LocationId>();

  constructor() {
    const { onPermissions$, onLogout$ } = this.appBusService;
    // What came while the hub was down, nobody has counted here.
    const { listening$ } = inject(SignalRService);
    // The queue on the screen has caught up with texts that it did not hear of.
    this.subscriptions['listening'] = listening$.subscribe(() => (this.hasNews = true));
    // The user may have read some of the texts in another tab.
    const pageIsBack$ = inject(ThrottlingService).pageStateChange$.pipe(
      filter((state) => state === PageVisibilityState.VISIBLE),
    );
    this.subscriptions['counts'] = merge(onPermissions$, listening$, pageIsBack$)
      .pipe(switchMap(() => this.load()))
      .subscribe((counts) => this.appBusService.onBudgesLoaded(counts));

    this.subscriptions['messages'] = inject(ServerEventsService).subscribeNewMessageArrived(
      ({ messageDirection, locationId, contactId }) => {
        if (messageDirection !== 'R') return;
        this.overtaken.add(locationId);
        if (locationId === this.shownId) this.hasNews = true;
        else if (this.navigationService.isUserInTheThread(contactId)) this.tellSeen(locationId, contactId);
      },
    );
    // What is left to tell belongs to the user who has gone.
    this.subscriptions['logout'] = onLogout$.subscribe(() => (this.shownId = undefined));
    this.subscriptions['page'] = this.navigationService.subscribeNavigationEnd(() => this.followQueue());
    this.subscriptions['dashboard'] = this.permissionsService.subscribeLocationChanged(() => this.followQueue());
  }

  ngOnDestroy(): void {
    this.appBusService.onBudgesLoaded({});
  }

  private load() {
    const counts$ = defer(() => {
      this.overtaken.clear();
      return this.permissionsApiService.getUnreadCounts();
    });
    return counts$.pipe(
      map((counts) => Object.fromEntries(Object.entries(counts).filter(([id]) => !this.overtaken.has(Number(id))))),
      catchError((error: unknown) => {
        console.warn('The unread counts stay as they are.', error);
        return EMPTY;
      }),
      repeat({ delay: () => (this.overtaken.size ? timer(recountDelay) : EMPTY) }),
    );
  }

  private followQueue(): void {
    const queue = this.navigationService.isUserInTheQueue() ? this.permissionsService.currentLocation : undefined;
    if (queue?.id === this.shownId) return;
    if (this.shownId && this.hasNews) this.tellSeen(this.shownId);
    this.shownId = queue?.id;
    this.hasNews = false;
    if (!queue) return;
    this.permissionsService.changeLocation(queue.id, { arrivedMessagesCount: 0 });
    this.tellSeen(queue.id);
  }

  private tellSeen(locationId: LocationId, contactId?: ContactId): void {
    this.permissionsApiService.textsSeen(locationId, contactId).catch((error: unknown) => {
      console.warn('The server still takes texts for unread.', error);
    });
  }
}
