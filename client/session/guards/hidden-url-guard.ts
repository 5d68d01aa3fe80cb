import { inject, Service } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, CanActivateChild, RouterStateSnapshot } from '@angular/router';
import { NavigationService } from '../../core/navigation/navigation-service';
import { PlatformService } from '../../core/platform/platform-service';

/** Keeps pages closed that the platform hides. */
@Service()
export class HiddenUrlGuard implements CanActivate, CanActivateChild {
  private readonly platformService = inject(PlatformService);
  private readonly navigationService = inject(NavigationService);

  async canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<boolean> {
    if (!this.platformService.isHiddenUrl(url)) return true;
    this.navigationService.navigateToRoot();
    return false;
  }

  canActivateChild(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Promise<boolean> {
    return this.canActivate(route, state);
  }
}
