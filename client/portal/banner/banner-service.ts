import { inject, Service, signal } from '@angular/core';
import { ReplaySubject } from 'rxjs';
import { subscriberOf } from '../../core/lifecycle/subscriber-of';
import { AppBusService } from '../../session/bus/app-bus-service';
import { PermissionsService } from '../../session/permissions/permissions-service';

export interface BannerEvent {
  /** A bar is due on wide screens. */
  showDesktopBanner: boolean;
  showMobileBanner: boolean;
}

/** Decides whether the account has to be told about its registration for texting. */
@Service()
export class BannerService {
  private readonly permissionsService = inject(PermissionsService);
  readonly bannerEvent$ = new ReplaySubject<BannerEvent>(1);
  readonly subscribeBannerEvent = subscriberOf(this.bannerEvent$);
  readonly showTenDlcBanner = signal(false);

  constructor() {
    this.permissionsService.subscribeLocationChanged(() => this.emitBannerEvent());
    inject(AppBusService).onPermissions$.subscribe(() => void this.update());
  }

  emitBannerEvent(): void {
    const isDue = this.showTenDlcBanner();
    this.bannerEvent$.next({ showDesktopBanner: isDue, showMobileBanner: isDue });
  }

  private async update(): Promise<void> {
    const { isTenDLCExpertMode, showTenDLCNagBar, isTenDlcRejected } =
      await this.permissionsService.getPermissionsAsync();
    this.showTenDlcBanner.set(!isTenDLCExpertMode && (showTenDLCNagBar || isTenDlcRejected));
    this.emitBannerEvent();
  }
}
