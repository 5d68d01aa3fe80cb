import { Component, computed, DestroyRef, inject, linkedSignal, signal } from '@angular/core';
import { injectLate } from '../../core/lifecycle/inject-late';
import { AppConfig } from '../../core/config/app-config';
import { unsubscribeAll } from '../../core/lifecycle/unsubscribe-all';
import { NavigationService } from '../../core/navigation/navigation-service';
import { VlmButton } from '../../kit/dialogs/buttons/vlm-button';
import { VlmContentSpinner } from '../../kit/dialogs/spinners/vlm-content-spinner';
import { SignalRService } from '../../session/hub/signal-r-service';
import type { UserPermissions } from '../../session/permissions/permissions';
import { PermissionsService } from '../../session/permissions/permissions-service';
import { SignInFrame } from '../frame/sign-in-frame';
import { AccountLockedReason } from './account-locked-reason';

/** Tells a user why the account is locked, and opens the queue as soon as it is free. */
@Component({
  selector: 'vlm-locked-out',
  imports: [SignInFrame, VlmButton, VlmContentSpinner],
  templateUrl: './locked-out.html',
  styleUrl: './locked-out.scss',
})
export class LockedOutComponent {
  protected readonly permissionsService = inject(PermissionsService);
  private readonly navigationService = inject(NavigationService);
  /** Loaded when this page opens: the page itself is part of the client's first load, which is to stay small. */
  private readonly serverEventsService = injectLate(
    async () => (await import('../../session/events/server-events-service')).ServerEventsService,
  );
  private readonly destroyRef = inject(DestroyRef);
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
    void this.open();
    void this.followLock();
    // Whoever was unlocked before the client could hear of it would wait here in vain.
    this.subscriptions['listening'] = inject(SignalRService).listening$.subscribe(() => void this.checkAgain());
  }

  private async open(): Promise<void> {
    const permissions = await this.permissionsService.getPermissionsAsync();
    if (!permissions.isLockedOut) this.navigateToQueueIfHasDashboards(permissions);
  }

  private async checkAgain(): Promise<void> {
    const permissions = await this.permissionsService.reloadPermissions();
    if (permissions && !permissions.isLockedOut) this.navigateToQueueIfHasDashboards(permissions);
  }

  private async followLock(): Promise<void> {
    const serverEventsService = await this.serverEventsService();
    if (this.destroyRef.destroyed) return;
    this.subscriptions['accountLocked'] = serverEventsService.subscribeOnAccountLocked((reasonId) => {
      if (reasonId) this.accountLockedReasonId.set(reasonId);
      else void this.unlock();
    });
  }

  private async unlock(): Promise<void> {
    this.isLoading.set(true);
    const permissions = await this.permissionsService.reloadPermissions();
    this.isLoading.set(false);
    if (permissions) this.navigateToQueueIfHasDashboards(permissions);
  }

  private navigateToQueueIfHasDashboards({ phoneNumbers }: UserPermissions): void {
    // Two answers can tell of the same unlock, and by the second the user may be elsewhere.
    const isHere = !this.destroyRef.destroyed && !this.permissionsService.isInPortal;
    if (phoneNumbers.length && isHere) this.navigationService.navigateToQueue();
  }
}
