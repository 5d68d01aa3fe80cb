import { Location } from '@angular/common';
import type { OnInit } from '@angular/core';
import { Component, inject } from '@angular/core';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { PermissionsService } from '../../session/permissions/permissions-service';

/** Answers for a page whose role the user lacks on the current dashboard; another dashboard leads back to it. */
@Component({
  selector: 'vlm-unauthorized',
  styleUrl: './notice.scss',
  template: `
    <div class="vlm-notice">
      <span class="vlm-notice__mark"><i class="fas fa-lock"></i></span>
      <h1>Permission Denied</h1>
      <p>You don't have sufficient privileges to access this page</p>
    </div>
  `,
})
export class UnauthorizedComponent implements OnInit {
  private readonly subscriptions = unsubscribeAll();
  private isInitialized = false;

  constructor() {
    const location = inject(Location);
    this.subscriptions['dashboard'] = inject(PermissionsService).subscribeLocationChanged(() => {
      // The first one is the dashboard on which the page was refused.
      if (this.isInitialized) location.back();
    });
  }

  ngOnInit(): void {
    this.isInitialized = true;
  }
}
