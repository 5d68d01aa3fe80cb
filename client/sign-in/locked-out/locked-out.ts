import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { AppConfig } from '../../core/config/app-config';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { ServerEventsService } from '../../session/events/server-events-service';
import type { UserPermissions } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { SignInFrame } from '../frame/sign-in-frame';
import { AccountLockedReason } from './account-locked-reason';

/** Tells a user why the account is locked, and opens the queue as soon as it is free. */
@Component({
  selector: 'vlm-locked-out',
  imports: [SignInFrame, VlmContentSpinner],
  templateUrl: './locked-out.html',
  styleUrl: './locked-out.scss',
})
export class LockedOutComponent {
  private readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  private readonly subscriptions = unsubscribeAll();

  protected readonly accountLockedReason = AccountLockedReason;
  protected readonly isKnown = computed(() => this.permissionsService.permissions !== undefined);
  /** As the permissions say, until an event says otherwise. */
  protected readonly accountLockedReasonId = linkedSignal(
    () => this.permissionsService.permissions?.accountLockedReasonId,
  );
  protected readonly isLoading = signal(false);
  protected readonly phone = AppConfig.velmoraPhone;
  protected readonly mail = AppConfig.velmoraMail;

  constructor() {
    this.subscriptions['accountLocked'] = inject(ServerEventsService).subscribeOnAccountLocked((reasonId) => {
      if (reasonId) this.accountLockedReasonId.set(reasonId);
      else void this.unlock();
    });
    void this.open();
  }

  private async open(): Promise<void> {
    const permissions = await this.permissionsService.getPermissionsAsync();
    if (!permissions.isLockedOut) this.navigateToQueueIfHasDashboards(permissions);
  }

  private async unlock(): Promise<void> {
    this.isLoading.set(true);
    const permissions = await this.permissionsService.reloadPermissions();
    this.isLoading.set(false);
    if (permissions) this.navigateToQueueIfHasDashboards(permissions);
  }

  private navigateToQueueIfHasDashboards({ phoneNumbers }: UserPermissions): void {
    if (phoneNumbers.length) this.navigationService.navigateToQueue();
  }
}
