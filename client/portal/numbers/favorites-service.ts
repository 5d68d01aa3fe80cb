import { inject, Service } from '@angular/core';
import type { Answered } from '../../core/api/answered';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { whenIdle } from '../../core/lifecycle/when-idle';
import { PlatformService } from '../../core/platform/platform-service';
import type { FavoriteDashboards } from '../../session/events/server-event-records';
import { ServerEventsService } from '../../session/events/server-events-service';
import { SignalRService } from '../../session/hub/signal-r-service';
import { PermissionsApiService } from '../../session/permissions/permissions-api-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Marks the user's favorites among the dashboards, which the permissions do not tell. */
@Service({ autoProvided: false })
export class FavoritesService {
  private readonly permissionsApiService = inject(PermissionsApiService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly subscriptions = unsubscribeAll();

  constructor() {
    this.subscriptions['list'] = this.permissionsService.subscribeLocationListChanged(({ length }) => {
      if (length) void this.load();
    });
    this.subscriptions['changed'] = inject(ServerEventsService).subscribeOnUserFavoriteDashboardsChanged((favorites) =>
      this.apply(favorites),
    );
    this.subscriptions['hub'] = inject(SignalRService).listening$.subscribe(() => void this.load());
    this.subscriptions['appState'] = inject(PlatformService).subscribeAppState((isActive) => {
      if (isActive) void this.load();
    });
  }

  private async load(): Promise<void> {
    await whenIdle();
    try {
      this.apply(await this.permissionsApiService.reloadFavorite());
    } catch (error) {
      console.warn('The favorites stay as they are.', error);
    }
  }

  private apply({ dashboardIds }: Answered<FavoriteDashboards>): void {
    const ids = new Set(dashboardIds?.map(Number));
    for (const { id, isFavorite } of this.permissionsService.permissions?.phoneNumbers ?? []) {
      if (isFavorite !== ids.has(id)) this.permissionsService.changeLocation(id, { isFavorite: !isFavorite });
    }
  }
}
