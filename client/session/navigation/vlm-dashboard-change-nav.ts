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
  private dashboardId?: number;

  constructor() {
    this.subscriptions['location'] = inject(PermissionsService).subscribeLocationChanged(({ id }) => {
      const isChange = this.dashboardId !== undefined && this.dashboardId !== id;
      this.dashboardId = id;
      if (isChange) this.openList();
    });
  }

  private openList(): void {
    const list = this.vlmDashboardChangeNav();
    if (list === 'p2pCampaigns') this.navigation.navigateToP2pCampigns();
    if (list === 'groupmessages') this.navigation.navigateToGroupMessages();
  }
}
