import { Directive, inject, input } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PermissionsService } from '../permissions/permissions-service';

/** Leaves a page that shows one record of a dashboard for that record's list when the dashboard changes. */
@Directive({ selector: '[vlmDashboardChangeNav]' })
export class VlmDashboardChangeNav {
  readonly vlmDashboardChangeNav = input<'p2pCampaigns' | 'groupmessages'>();
  readonly subscriptions = unsubscribeAll();

  private readonly navigation = inject(NavigationService);
  private readonly permissionsService = inject(PermissionsService);
  private dashboardId?: LocationId;

  constructor() {
    this.subscriptions['location'] = this.permissionsService.subscribeLocationChanged(({ id }) => {
      const isChange = this.dashboardId !== undefined && this.dashboardId !== id;
      this.dashboardId = id;
      if (isChange) this.openList();
    });
  }

  /** Makes the record's own dashboard current, for which nobody has to leave: a link can lead to any of them. */
  async showDashboard(id: LocationId): Promise<void> {
    this.dashboardId = id;
    await this.permissionsService.setCurrentLocationId(id);
  }

  private openList(): void {
    const list = this.vlmDashboardChangeNav();
    if (list === 'p2pCampaigns') this.navigation.navigateToP2pCampigns();
    if (list === 'groupmessages') this.navigation.navigateToGroupMessages();
  }
}
